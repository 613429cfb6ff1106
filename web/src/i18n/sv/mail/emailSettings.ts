/*
 * Swedish title for the email settings, keyed like its English counterpart.
 */
import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'

export const emailSettings: Record<keyof typeof emailSettingsEn, string> = {
  'emailSettings.title': 'E-postinställningar',
}
