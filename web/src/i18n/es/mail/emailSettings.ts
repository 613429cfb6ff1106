import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const emailSettings: LanguagePackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Ajustes del email',
  'emailSettings.subtitle': 'De parte de quién llegan tus emails, y tus formularios de suscripción.',
}
