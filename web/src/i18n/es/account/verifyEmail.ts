/*
 * Spanish texts for the page behind the confirmation link. It asks for a press on a button, and
 * has separate texts for a visitor who is signed out, signed in with another account, done, or
 * holding a link that failed.
 */
import type { verifyEmail as verifyEmailEn } from '../../en/account/verifyEmail.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'verifyEmail.confirm' is quoted in 'verifyEmail.signInText' and in 'access.verify.text', so the
 * three must change together. The two hints for a failed link differ: deadHint offers a new link
 * on this page, failedHint sends people to the app for it.
 */
export const verifyEmail: LanguagePackTexts<typeof verifyEmailEn> = {
  'verifyEmail.askTitle': 'Confirma tu correo',
  'verifyEmail.askText':
    'Pulsa el botón para confirmar que esta dirección es tuya. Hazlo solo si has creado una cuenta de Brindlemark con ella.',
  'verifyEmail.confirm': 'Confirmar mi correo',
  'verifyEmail.signInTitle': 'Inicia sesión para confirmar',
  'verifyEmail.signInText':
    'Inicia sesión con la cuenta a la que llegó este correo y pulsa Confirmar mi correo. Así solo tú puedes confirmar tu dirección.',
  'verifyEmail.signIn': 'Iniciar sesión',
  'verifyEmail.cannotSignIn':
    '¿No puedes entrar? En la página de inicio de sesión, pulsa "¿Has olvidado la contraseña?". El enlace que te enviamos también confirma tu dirección.',
  'verifyEmail.otherTitle': 'Este enlace es de otra cuenta',
  'verifyEmail.otherText':
    'Has iniciado sesión como {email}. Cierra sesión y entra con la cuenta a la que llegó este correo.',
  'verifyEmail.signOut': 'Cerrar sesión y cambiar de cuenta',
  'verifyEmail.doneTitle': 'Correo confirmado',
  'verifyEmail.doneText': 'Gracias. Sigue en Brindlemark para terminar la configuración.',
  'verifyEmail.continue': 'Continuar',
  'verifyEmail.failedTitle': 'El enlace no ha funcionado',
  'verifyEmail.deadHint': 'Abre el correo más reciente de Brindlemark o pide aquí un enlace nuevo.',
  'verifyEmail.failedHint':
    'Abre el correo más reciente de Brindlemark o envía un enlace nuevo desde la app.',
}
