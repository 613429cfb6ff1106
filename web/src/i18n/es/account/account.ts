/*
 * Spanish texts for the account page: profile, password change and the choice of which emails to
 * receive. An account that signs in with Google has no password to change, so it has its own
 * explanation and a link to create one.
 */
import type { account as accountEn } from '../../en/account/account.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The part after 'account.err.' equals a Firebase Auth code without its auth/ prefix, except for
 * mismatch, which is about the two typed passwords. Don't translate or tidy these keys.
 * invalid-credential and wrong-password share one sentence, because both mean here that the
 * current password is wrong. The minimum of 6 characters is also written in auth.ts and
 * resetPassword.ts. Each 'account.pref.' label has a partner that ends in Hint.
 */
export const account: LanguagePackTexts<typeof accountEn> = {
  'account.title': 'Cuenta',
  'account.profile': 'Perfil',
  'account.email': 'Correo electrónico',
  'account.emailHint': 'Con este correo inicias sesión. Si quieres cambiarlo, escríbenos.',
  'account.password': 'Contraseña',
  'account.currentPassword': 'Contraseña actual',
  'account.newPassword': 'Contraseña nueva',
  'account.newPasswordAgain': 'Repite la contraseña nueva',
  'account.changePassword': 'Cambiar contraseña',
  'account.passwordChanged': 'Contraseña cambiada',
  'account.forgotInstead': '¿La has olvidado? Envíame un enlace para cambiarla',
  'account.googleOnly':
    'Inicias sesión con Google, así que no hay contraseña que cambiar. Si quieres una, envíate un enlace para crearla.',
  'account.sendSetLink': 'Envíame un enlace para crear una contraseña',
  'account.err.mismatch': 'Las dos contraseñas nuevas no coinciden.',
  'account.err.invalid-credential': 'La contraseña actual no es correcta.',
  'account.err.wrong-password': 'La contraseña actual no es correcta.',
  'account.err.weak-password': 'La contraseña nueva debe tener al menos 6 caracteres.',
  'account.err.requires-recent-login': 'Cierra sesión, vuelve a entrar e inténtalo de nuevo.',
  'account.emails': 'Correos de Brindlemark',
  'account.emailsText': 'Los correos de inicio de sesión y seguridad se envían siempre. Estos los eliges tú.',
  'account.pref.inbox': 'Bandeja de entrada',
  'account.pref.inboxHint': 'Conversaciones que nadie ha cogido y conversaciones que te asignan.',
  'account.pref.productUpdates': 'Novedades de Brindlemark',
  'account.pref.productUpdatesHint': 'Funciones nuevas y cambios, como mucho un par de veces al mes.',
  'account.pref.weeklySummary': 'Resumen semanal',
  'account.pref.weeklySummaryHint': 'Qué se publicó y cómo funcionó, todos los lunes.',
  'account.pref.publishFailures': 'Problemas al publicar',
  'account.pref.publishFailuresHint':
    'Cuando falla una publicación programada o hay que volver a conectar un canal.',
}
