import type { Locale } from '../locales.ts'

export interface AccountOperations {
  requestAccess(argument: { name: string; company: string; website: string; reason: string }): void

  sendVerificationEmail(argument: InLanguage & { onlyIfNeverSent?: boolean }): void
  confirmEmail(argument: { uid: string; token: string }): void
  requestPasswordReset(argument: InLanguage & { email: string }): void
  completePasswordReset(argument: { uid: string; token: string; password: string }): { email: string }

  myReferral(): Referral
  /** `reason`: why the code does not count. After "not_ready" it may count later. */
  claimReferral(argument: { code: string }): {
    reason?: 'unknown' | 'own' | 'counted' | 'not_new' | 'not_ready'
  }

  /** Refused while a workspace would be left without an owner. */
  deleteMyAccount(): void
}

interface InLanguage {
  /** The language of the mail: that of the screen on which somebody asks for it. */
  locale?: Locale
}

export interface Referral {
  code: string
  /** How many people have signed up through the link. */
  signups: number
}
