/*
 * Supplies the German texts for the list of emails, the checklist before a first send, and the
 * status labels an email can carry. The strings are looked up by key and hold no logic; only the
 * group label has a gap to fill, {name}. Other files in this folder use the mail. prefix too, so
 * check them before adding a key.
 */
import type { campaigns as campaignsEn } from '../../../en/mail/messages/campaigns.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The part after mail.status. is an identifier and stays English, while the label may be worded
 * freely: review reads "Wartet auf Brindlemark", and failed reads "Nicht gesendet". The paused
 * help says "sie" for the email, so it needs to stand where that is clear.
 */
export const campaigns: LanguagePackTexts<typeof campaignsEn> = {
  'mail.campaigns.title': 'E-Mail',
  'mail.campaigns.subtitle': 'Deine Entwürfe und die E-Mails, die du gesendet hast.',
  'mail.campaigns.new': 'Neue E-Mail',
  'mail.campaigns.emptyTitle': 'Noch keine E-Mails',
  'mail.campaigns.emptyText': 'Fang mit einer Vorlage, einer früheren E-Mail oder einer leeren Seite an.',
  'mail.campaigns.open': 'Öffnen',
  'mail.campaigns.delete': 'Entwurf löschen',
  'mail.campaigns.deleteConfirm': 'Diesen Entwurf löschen? Das kann nicht rückgängig gemacht werden.',
  'mail.firstRun.title': 'Bevor du senden kannst',
  'mail.firstRun.sender': 'Absendereinstellungen hinzufügen',
  'mail.firstRun.brand': 'Logo und Farben von deiner Website holen',
  'mail.firstRun.contacts': 'Einen Kontakt gewinnen, der E-Mails bekommen darf',
  'mail.firstRun.imported':
    'Jemand hat schon Ja gesagt und bekommt E-Mails, sobald Brindlemark deinen Import geprüft hat, meist innerhalb eines Werktags.',
  'mail.firstRun.go': 'Los',
  'mail.firstRun.createFirst': 'Deine erste E-Mail erstellen',
  'mail.firstRun.createFirstCta': 'Erste E-Mail erstellen',
  'mail.status.draft': 'Entwurf',
  'mail.status.scheduled': 'Geplant',
  'mail.status.review': 'Wartet auf Brindlemark',
  'mail.status.preparing': 'Wird vorbereitet',
  'mail.status.sending': 'Wird gesendet',
  'mail.status.paused': 'Pausiert',
  'mail.status.sent': 'Gesendet',
  'mail.status.cancelled': 'Abgebrochen',
  'mail.status.failed': 'Nicht gesendet',
  'mail.status.segment': 'Gruppe: {name}',
  'mail.status.pausedHelp':
    'Bis das geklärt ist, bekommt sie sonst niemand. Wer sie schon hat, merkt davon nichts.',
}
