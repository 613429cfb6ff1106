/*
 * Spanish texts for a page that explains links it does not carry out: one pair for passwords, one
 * for confirming an address, and one for any other kind.
 */
import { config } from '../../../config.ts'
import type { authAction as authActionEn } from '../../en/account/authAction.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'authAction.nothingChanged' is a promise to the reader, so it stays true only while opening such
 * a link has no effect on the account.
 */
export const authAction: LanguagePackTexts<typeof authActionEn> = {
  'authAction.resetTitle': 'Crea una contraseña nueva',
  'authAction.resetText':
    'Brindlemark envía sus propios correos para la contraseña. Abre la página de inicio de sesión, escribe tu correo y pulsa "¿Has olvidado la contraseña?". Te enviaremos un enlace para crear una nueva.',
  'authAction.verifyTitle': 'Confirma tu correo en Brindlemark',
  'authAction.verifyText':
    'Brindlemark confirma las direcciones con su propio correo. Inicia sesión y, si la tuya aún está sin confirmar, la app te enviará un enlace.',
  'authAction.otherTitle': 'Este enlace no sirve aquí',
  'authAction.otherText': `Brindlemark no usa este tipo de enlaces. Si no esperabas el correo, puedes ignorarlo. ¿Tienes dudas? Escribe a ${config.supportEmail}.`,
  'authAction.nothingChanged': 'Al abrir este enlace no ha cambiado nada en tu cuenta.',
  'authAction.signIn': 'Ir a iniciar sesión',
}
