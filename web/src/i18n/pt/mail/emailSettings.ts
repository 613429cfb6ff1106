/*
 * Gives the Portuguese title and subtitle for the e-mail settings, typed from the matching English
 * pack.
 */
import type { emailSettings as emailSettingsEn } from '../../en/mail/emailSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The subtitle repeats the one in email.ts under the same key, so a change belongs in both.
 */
export const emailSettings: LanguagePackTexts<typeof emailSettingsEn> = {
  'emailSettings.title': 'Configurações de e-mail',
  'emailSettings.subtitle': 'O remetente dos seus e-mails e seus formulários de cadastro.',
}
