import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const emailSettings: PackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Ajustes del email',
  'emailSettings.subtitle': 'De parte de quién llegan tus emails, y tus formularios de suscripción.',
}
