/*
 * Gives the German title and subtitle of the email settings; the subtitle is repeated word for
 * word in email.ts.
 */
import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const emailSettings: PackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'E-Mail-Einstellungen',
  'emailSettings.subtitle': 'Von wem deine E-Mails kommen, und deine Anmeldeformulare.',
}
