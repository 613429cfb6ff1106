import type { EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import type { ReportReason } from '../../../shared/pages/takedown.ts'

/**
 * `reading` lets the reader of an e-mail unsubscribe, `reporting` lets them report abuse, and `reported` thanks them
 * for the report.
 */
export type ConsentPageState = EmailConsentStatus | 'reading' | 'reporting' | 'reported'

interface ConsentMail {
  subject(name: string): string
  text(name: string): string
  button: string
}

interface UnavailableText {
  title: string
  text: string
}

export interface CustomerTexts {
  /** The texts of a sign-up form that the business can't change. */
  form: {
    closed: string
    noAddress: string
    /**
     * `fullNetwork`: too many sign-ups from the visitor's network. `fullToday`: too many at all businesses of the same
     * owner.
     */
    fullNetwork: string
    fullToday: string
    /** The address was signed up too often. */
    fullMailbox: string
    confirmationHint: string
    sent: string
    noMailHint: string
    back: string
    mail: ConsentMail
    reward(name: string): string
  }
  consent: {
    mail: ConsentMail
    /** Used when the address was given in a chat, possibly by somebody other than its owner. */
    chat: { from(platform: string): string; notMe: string; thanks: string }
    title(name: string): string
    invalidLink: string
    /** Replaces the e-mail address in a sentence if it is no longer stored: "your address". */
    yourAddress: string
    answers: Record<
      ConsentPageState,
      { sentence(name: string, email: string): string; yes?: string; no?: string }
    >
  }
  /** The form with which visitors report a published page. */
  report: {
    title: string
    intro: string
    reasonLabel: string
    reasons: Record<ReportReason, string>
    details: string
    email: string
    send: string
    noReason: string
    noAddress: string
    tooMany: string
    thanks: string
    received: string
    back: string
  }
  /** The e-mail with DNS records for the person who manages a business's domain. */
  domainSteps: Record<
    | 'open'
    | 'add'
    | 'noProxy'
    | 'done'
    | 'needed'
    | 'optional'
    | 'dmarc'
    | 'type'
    | 'name'
    | 'short'
    | 'value'
    | 'priority'
    | 'end',
    string
  > & { subject(domain: string): string; intro(domain: string): string }
  /** For URLs without a page, for pages that were taken offline, and for links that no longer work. */
  gone: { missing: UnavailableText; closed: UnavailableText; link: string }
}
