import type { EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import type { ReportReason } from '../../../shared/pages/takedown.ts'

/**
 * The states of the page where people say whether they want a business's e-mails. `reading` has a button to
 * unsubscribe, `reporting` has one to report abuse, and `reported` thanks for the report.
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
  /**
   * The texts of forms in which visitors sign up for a business's e-mails, except those that the business writes
   * itself.
   */
  form: {
    closed: string
    noAddress: string
    /** The refusal if the address has got too many e-mails about sign-ups today. */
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
  /** `missing`: no page has this URL. `closed`: the page was taken offline. `link`: a link no longer works. */
  gone: { missing: UnavailableText; closed: UnavailableText; link: string }
}
