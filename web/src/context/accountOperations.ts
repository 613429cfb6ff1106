import { serverOperation } from '../services/serverOperation.ts'

/** What the backend does for an account before there is a workspace. */

export const requestAccess = serverOperation<{
  name: string
  company: string
  website: string
  reason: string
}>('requestAccess')

export const sendVerificationEmail = serverOperation<{ onlyIfNeverSent?: boolean }>('sendVerificationEmail')

export const confirmEmail = serverOperation<{ uid: string | null; token: string | null }>('confirmEmail')

export const requestPasswordReset = serverOperation<{ email: string }>('requestPasswordReset')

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
