/*
 * Holds only the Spanish title of the email settings page; the matching subtitle is in email.ts.
 */
import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const emailSettings: LanguagePackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Ajustes del email',
}
