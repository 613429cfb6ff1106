/*
 * Spanish texts for choosing a new password after following a link, or asking for another link.
 */
import type { resetPassword as resetPasswordEn } from '../../en/account/resetPassword.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The 6 characters in 'resetPassword.text' must agree with the weak-password errors in auth.ts and
 * account.ts.
 */
export const resetPassword: LanguagePackTexts<typeof resetPasswordEn> = {
  'resetPassword.title': 'Elige una contraseña nueva',
  'resetPassword.text': 'Para tu cuenta de Brindlemark, con al menos 6 caracteres.',
  'resetPassword.new': 'Contraseña nueva',
  'resetPassword.repeat': 'Repite la contraseña nueva',
  'resetPassword.mismatch': 'Las dos contraseñas no coinciden.',
  'resetPassword.save': 'Guardar e iniciar sesión',
  'resetPassword.again': 'Envíame un enlace nuevo',
  'resetPassword.back': 'Volver a iniciar sesión',
}
