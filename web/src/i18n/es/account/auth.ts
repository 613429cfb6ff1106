/*
 * Spanish texts for signing in and signing up, including the errors of both. Most error keys end
 * in a Firebase Auth code without its auth/ prefix, and the camelCase ones and generic stand for
 * cases with a name of the app's own. Only the text for a closed account reads the config, for the
 * support address.
 */
import { config } from '../../../config.ts'
import type { auth as authEn } from '../../en/account/auth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'auth.err.simplePassword' is the text that errorText picks for
 * auth/password-does-not-meet-requirements, a different case from weak-password, which is only
 * about the length of 6. The label in 'auth.forgot' is quoted word for word in 'auth.err.google',
 * in authAction.ts and in verifyEmail.ts, so a new wording has to go into all of them. The two
 * Google errors differ in the way out: the first sends people to a password link, the second to
 * signing up by email.
 */
export const auth: LanguagePackTexts<typeof authEn> = {
  'auth.tagline1': 'Dilo',
  'auth.tagline2': 'y sale publicado.',
  'auth.signIn': 'Iniciar sesión',
  'auth.signUp': 'Crear cuenta',
  'auth.name': 'Nombre',
  'auth.email': 'Correo electrónico',
  'auth.password': 'Contraseña',
  'auth.earlyAccess':
    'Brindlemark está en acceso anticipado. Crea una cuenta: entras enseguida o te escribimos en cuanto te toque.',
  'auth.continueGoogle': 'Continuar con Google',
  'auth.haveAccount': '¿Ya tienes cuenta? Inicia sesión',
  'auth.noAccount': 'Crear una cuenta',
  'auth.forgot': '¿Has olvidado la contraseña?',
  'auth.fillEmail': 'Escribe primero tu correo.',
  'auth.resetSent': 'Te hemos enviado a tu correo un enlace para restablecer la contraseña.',
  'auth.signInInstead': 'Iniciar sesión con este correo',
  'auth.agree': 'Al continuar aceptas las condiciones y la política de privacidad.',
  'auth.privacy': 'Política de privacidad',
  'auth.terms': 'Condiciones',
  'auth.err.invalid-credential': 'El correo o la contraseña no son correctos.',
  'auth.err.user-not-found': 'No hay ninguna cuenta con ese correo.',
  'auth.err.wrong-password': 'La contraseña no es correcta.',
  'auth.err.email-already-in-use': 'Ese correo ya tiene cuenta. Inicia sesión.',
  'auth.err.weak-password': 'La contraseña debe tener al menos 6 caracteres.',
  'auth.err.simplePassword':
    'Esta contraseña es demasiado sencilla. Elige una más larga, con mayúsculas, números y símbolos.',
  'auth.err.invalid-email': 'Esa dirección de correo no es válida.',
  'auth.err.popup-closed-by-user': 'Has cancelado el inicio de sesión.',
  'auth.err.popup-blocked':
    'Tu navegador ha bloqueado la ventana de Google. Pulsa otra vez el botón o permite las ventanas emergentes en esta página.',
  'auth.err.google':
    'El inicio de sesión de Google no se abre. Puede ser por tu conexión o por un bloqueador de anuncios. Inicia sesión con tu correo. ¿Aún no tienes contraseña? Pulsa "¿Has olvidado la contraseña?".',
  'auth.err.googleSignUp':
    'El inicio de sesión de Google no se abre. Puede ser por tu conexión o por un bloqueador de anuncios. Crea tu cuenta con tu correo.',
  'auth.err.user-disabled': `Esta cuenta está cerrada. Si crees que es un error, escribe a ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'Se están registrando tantas personas que ahora mismo no podemos aceptar más. Inténtalo de nuevo en unos minutos, cambia entre wifi y datos móviles, o vuelve mañana.',
  'auth.err.generic': 'Algo ha salido mal.',
}
