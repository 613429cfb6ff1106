import { intlLocale } from '../i18n/intlLocale.ts'
import { serverOperation } from '../services/serverOperation.ts'

export const requestAccess = serverOperation('requestAccess')

const askForVerification = serverOperation('sendVerificationEmail')

export const sendVerificationEmail = (argument: { onlyIfNeverSent?: boolean } = {}) =>
  askForVerification({ ...argument, locale: intlLocale() })

export const confirmEmail = serverOperation('confirmEmail')

const askForReset = serverOperation('requestPasswordReset')

export const requestPasswordReset = (email: string) => askForReset({ email, locale: intlLocale() })

export const completePasswordReset = serverOperation('completePasswordReset')
export const claimReferral = serverOperation('claimReferral')
export const myReferral = serverOperation('myReferral')
export const deleteMyAccount = serverOperation('deleteMyAccount')
