/*
 * Binds account requests to named server operations. Those for the verification e-mail and the
 * password reset are wrapped, so that the person's locale goes along with the request.
 */
import { intlLocale } from '../i18n/intlLocale.ts'
import { serverOperation } from '../services/serverOperation.ts'

export const requestAccess = serverOperation('requestAccess')

const sendVerification = serverOperation('sendVerificationEmail')

/**
 * The locale is read at each call, so a language changed in the meantime counts.
 */
export const sendVerificationEmail = (argument: { onlyIfNeverSent?: boolean } = {}) =>
  sendVerification({ ...argument, locale: intlLocale() })

export const confirmEmail = serverOperation('confirmEmail')

const sendPasswordReset = serverOperation('requestPasswordReset')

export const requestPasswordReset = (email: string) => sendPasswordReset({ email, locale: intlLocale() })

export const completePasswordReset = serverOperation('completePasswordReset')
export const claimReferral = serverOperation('claimReferral')
export const myReferral = serverOperation('myReferral')
export const deleteMyAccount = serverOperation('deleteMyAccount')
