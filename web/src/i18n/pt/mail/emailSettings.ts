import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const emailSettings: PackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Configurações de e-mail',
  'emailSettings.subtitle': 'O remetente dos seus e-mails e seus formulários de cadastro.',
}
