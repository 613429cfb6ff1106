/*
 * French title and subtitle of the mail settings; email.ts holds the same subtitle key, word for
 * word.
 */
import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const emailSettings: PackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Paramètres e-mail',
  'emailSettings.subtitle': 'L’expéditeur de vos e-mails et vos formulaires d’inscription.',
}
