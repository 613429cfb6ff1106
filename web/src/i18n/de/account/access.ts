/*
 * Holds the German texts for people who cannot use the app yet: those who must confirm their
 * address, ask for early access, wait for their turn or have been turned down. The key's second
 * part names the stage.
 */
import { config } from '../../../config.ts'
import type { access as accessEn } from '../../en/account/access.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `access.verify.text` quotes the button "Meine E-Mail bestätigen", whose label is
 * `verifyEmail.confirm`, so a new label must be changed here too. `{email}` stays a placeholder
 * until the text is shown, whereas the site name and support address come from the config as the
 * module loads. The two optional questions say so in their labels, which must stay true to what
 * the form requires.
 */
export const access: LanguagePackTexts<typeof accessEn> = {
  'access.otherAccount': 'Anderes Konto nutzen',
  'access.verify.title': 'Bestätige deine E-Mail-Adresse',
  'access.verify.text':
    'Wir haben einen Link an {email} geschickt. Öffne ihn und tippe auf Meine E-Mail bestätigen. Falls du gefragt wirst, melde dich erst mit diesem Konto an. Komm danach hierher zurück.',
  'access.verify.hint':
    'Nach ein paar Minuten noch keine E-Mail? Schau im Spam-Ordner nach oder schick den Link noch einmal.',
  'access.verify.done': 'Ich habe meine E-Mail bestätigt',
  'access.verify.resend': 'Link noch einmal schicken',
  'access.verify.notYet': 'Die Adresse ist noch nicht bestätigt. Öffne zuerst den Link in der E-Mail.',
  'access.verify.sent': 'Ein neuer Link ist unterwegs an {email}.',
  'access.request.title': 'Early Access anfragen',
  'access.request.text':
    'Brindlemark ist im Early Access, während wir die letzten Teile fertig bauen. Erzähl uns kurz etwas über dich, dann lassen wir dich so bald wie möglich rein.',
  'access.request.name': 'Dein Name',
  'access.request.company': 'Marke oder Firma',
  'access.request.website': 'Website oder Instagram (optional)',
  'access.request.reason': 'Wofür möchtest du Brindlemark nutzen? (optional)',
  'access.request.send': 'Zugang anfragen',
  'access.pending.title': 'Du stehst auf der Liste',
  'access.pending.text':
    'Danke für dein Interesse. Wir lassen immer ein paar neue Konten auf einmal rein und schreiben an {email}, sobald deins dran ist.',
  'access.pending.site': `Mehr dazu auf ${config.siteName}`,
  'access.rejected.title': 'Für dieses Konto noch nicht offen',
  'access.rejected.text': `Wir können Brindlemark für dieses Konto gerade nicht öffnen. Fragen? Schreib an ${config.supportEmail}.`,
}
