/*
 * Swedish text for the list of mails, the checklist shown before a first mail can be sent, and the
 * labels for a mail's status. Lookup is by flat dotted key, and the English map supplies the set
 * of keys through a type-only import.
 */
import type { campaigns as campaignsEn } from '../../../en/mail/messages/campaigns.ts'

/**
 * Status labels agree with the neuter noun "mejl", hence "Schemalagt", "Pausat" and "Skickat"; a
 * new status needs the same form. The cancelled state is worded "Stoppat" and failed is "Inte
 * skickat", so the two stay distinct for the reader. The paused help text makes two promises, that
 * nobody more receives the mail for now and that those who already got it are unaffected, and both
 * should survive a rewording. {name} in the segment label is the list's name.
 */
export const campaigns: Record<keyof typeof campaignsEn, string> = {
  'mail.campaigns.title': 'Mejl',
  'mail.campaigns.subtitle': 'Dina utkast och de mejl du har skickat.',
  'mail.campaigns.new': 'Nytt mejl',
  'mail.campaigns.emptyTitle': 'Inga mejl än',
  'mail.campaigns.emptyText': 'Utgå från en mall, ett tidigare mejl eller en tom sida.',
  'mail.campaigns.open': 'Öppna',
  'mail.campaigns.delete': 'Ta bort utkastet',
  'mail.campaigns.deleteConfirm': 'Vill du ta bort utkastet? Det går inte att ångra.',
  'mail.firstRun.title': 'Innan du kan skicka',
  'mail.firstRun.sender': 'Fyll i vem mejlen kommer från',
  'mail.firstRun.brand': 'Hämta logga och färger från din webbplats',
  'mail.firstRun.contacts': 'Få någon att tacka ja till dina mejl',
  'mail.firstRun.imported':
    'Någon har redan tackat ja, men kan få mejl först när Brindlemark har gått igenom din import, oftast inom en arbetsdag.',
  'mail.firstRun.go': 'Öppna',
  'mail.firstRun.createFirst': 'Skapa ditt första mejl',
  'mail.firstRun.createFirstCta': 'Skapa ditt första mejl',
  'mail.status.draft': 'Utkast',
  'mail.status.scheduled': 'Schemalagt',
  'mail.status.review': 'Väntar på Brindlemark',
  'mail.status.preparing': 'Förbereds',
  'mail.status.sending': 'Skickas',
  'mail.status.paused': 'Pausat',
  'mail.status.sent': 'Skickat',
  'mail.status.cancelled': 'Stoppat',
  'mail.status.failed': 'Inte skickat',
  'mail.status.segment': 'Lista: {name}',
  'mail.status.pausedHelp':
    'Ingen fler får det förrän det här är löst. De som redan har fått det påverkas inte.',
}
