/*
 * Portuguese texts for the form that sets a new password.
 */
import type { resetPassword as resetPasswordEn } from '../../en/account/resetPassword.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The minimum of 6 characters is also written out in 'account.err.weak-password' and
 * 'auth.err.weak-password', so a new limit means changing all three sentences.
 */
export const resetPassword: LanguagePackTexts<typeof resetPasswordEn> = {
  'resetPassword.title': 'Escolha uma nova senha',
  'resetPassword.text': 'Para sua conta Brindlemark, com pelo menos 6 caracteres.',
  'resetPassword.new': 'Nova senha',
  'resetPassword.repeat': 'Repita a nova senha',
  'resetPassword.mismatch': 'As duas senhas não são iguais.',
  'resetPassword.save': 'Salvar e entrar',
  'resetPassword.again': 'Receber um link novo por e-mail',
  'resetPassword.back': 'Voltar para o login',
}
