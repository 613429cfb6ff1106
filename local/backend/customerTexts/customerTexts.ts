import type { EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import type { ReportReason } from '../../../shared/pages/takedown.ts'

/** Beside the answers: somebody gets e-mails and may want no more, is about to report one, or has reported it. */
export type ConsentStanding = EmailConsentStatus | 'reading' | 'reporting' | 'reported'

interface AskingMail {
  subject(name: string): string
  text(name: string): string
  link: string
}

interface Gone {
  title: string
  text: string
}

/** What the services' own pages and mails say to a business's customers, and to others outside it. */
export interface CustomerTexts {
  /** Around a sign-up form, beside the words that are the form's own. */
  form: {
    closed: string
    noAddress: string
    /** Too many have signed up from where somebody is, or altogether. */
    fullNetwork: string
    fullToday: string
    /** Their address has got as many of these mails as it can in a day, from whatever business. */
    fullMailbox: string
    whatNext: string
    sent: string
    again: string
    back: string
    mail: AskingMail
    reward(name: string): string
  }
  /** Where a business asks whether it may send e-mails. */
  consent: {
    mail: AskingMail
    /** Where a chat has given the address, whose writer may be somebody else. */
    chat: { from(platform: string): string; notMe: string; thanks: string }
    title(name: string): string
    gone: string
    /** Where the address itself is not known any more. */
    yourAddress: string
    /** How things stand, and what the person can still say. */
    answers: Record<
      ConsentStanding,
      { standing(name: string, email: string): string; yes?: string; no?: string }
    >
  }
  /** Where visitors tell us of a page. */
  report: {
    title: string
    intro: string
    what: string
    reasons: Record<ReportReason, string>
    details: string
    email: string
    send: string
    noReason: string
    noAddress: string
    tooMany: string
    thanks: string
    next: string
    back: string
  }
  /** For whoever looks after the domain that a business wants to send from. */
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
  /** Where an address leads nowhere. */
  gone: { missing: Gone; closed: Gone; link: string }
}
