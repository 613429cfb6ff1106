import { intlLocale } from '../i18n/intlLocale.ts'
import { serverOperation } from '../services/serverOperation.ts'

/** What the backend does for an account before there is a workspace. */

export const requestAccess = serverOperation<{
  name: string
  company: string
  website: string
  reason: string
}>('requestAccess')

const askForVerification = serverOperation<{ onlyIfNeverSent?: boolean; locale: string }>(
  'sendVerificationEmail',
)

/** Mails come in the language of the screen that they are asked for on. */
export const sendVerificationEmail = (argument: { onlyIfNeverSent?: boolean } = {}) =>
  askForVerification({ ...argument, locale: intlLocale() })

export const confirmEmail = serverOperation<{ uid: string | null; token: string | null }>('confirmEmail')

const askForReset = serverOperation<{ email: string; locale: string }>('requestPasswordReset')

export const requestPasswordReset = (email: string) => askForReset({ email, locale: intlLocale() })

export const completePasswordReset = serverOperation<
  { uid: string; token: string; password: string },
  { email: string }
>('completePasswordReset')

export const claimReferral = serverOperation<{ code: string }, { reason?: string }>('claimReferral')

export interface Referral {
  code: string
  /** How many people have signed up through the link. */
  signups: number
}

export const myReferral = serverOperation<void, Referral>('myReferral')

/** Refused while a workspace would be left without an owner. */
export const deleteMyAccount = serverOperation('deleteMyAccount')
