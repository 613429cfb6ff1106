import { NO_GOOGLE } from '../../../context/googleSignIn.ts'
import { errorText } from '../../../i18n/errorText.ts'
import type { T } from '../../../i18n/useT.ts'

const AUTH_ERROR_CODES = [
  'invalid-credential',
  'user-not-found',
  'wrong-password',
  'email-already-in-use',
  'weak-password',
  'invalid-email',
  'popup-closed-by-user',
  'popup-blocked',
  'user-disabled',
] as const

export function authErrorText(error: unknown, t: T, isSignUp = false): string {
  const { code } = (error ?? {}) as { code?: string }
  // The general text for this error suggests a new password, but during sign-up there is no account yet.
  if (isSignUp && code === 'auth/too-many-requests') return t('auth.err.tooManySignUps')
  if (code === NO_GOOGLE) return t(isSignUp ? 'auth.err.googleSignUp' : 'auth.err.google')
  const known = AUTH_ERROR_CODES.find((name) => code === `auth/${name}`)
  return known ? t(`auth.err.${known}`) : errorText(t, error) || t('auth.err.generic')
}
