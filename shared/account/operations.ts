import type { Locale } from '../locales.ts'

export interface AccountOperations {
  requestAccess(argument: { name: string; company: string; website: string; reason: string }): void

  sendVerificationEmail(argument: InLanguage & { onlyIfNeverSent?: boolean }): void
  confirmEmail(argument: { uid: string; token: string }): void
  requestPasswordReset(argument: InLanguage & { email: string }): void
  completePasswordReset(argument: { uid: string; token: string; password: string }): { email: string }

  myReferral(): Referral
  /**
   * Without a `reason`, the sign-up counts for the owner of the code. `counted`: the person has already used a code.
   * `not_ready`: their e-mail address isn't verified yet, so a later call may succeed.
   */
  claimReferral(argument: { code: string }): {
    reason?: 'unknown' | 'own' | 'counted' | 'not_new' | 'not_ready'
  }

  /** Fails while a workspace would be left without an owner. */
  deleteMyAccount(): void
}

interface InLanguage {
  /** The language of the screen from which the e-mail is requested. */
  locale?: Locale
}

export interface Referral {
  code: string
  signups: number
}
