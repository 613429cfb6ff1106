import type { ImportConsent } from './itemText.ts'

export interface MailReviewWorkspace {
  wsId: string
  name: string
  suspended: boolean
  /** Whether the workspace may send e-mails. */
  sending: boolean
  /** Whether opens of the workspace's e-mails are counted. */
  opens: boolean
  sender?: { status: string; statusReason?: string; changedAt: number }
  campaigns: MailReviewCampaign[]
  imports: MailReviewImport[]
}

export interface MailReviewCampaign {
  id: string
  name: string
  status: string
  pauseReason?: string
  /**
   * When the e-mail was last paused or put in review. An operator's decision sends this time back as `at`, and is
   * refused if the time has changed since.
   */
  waitsSince: number
  /** Codes of the reasons for the review, such as "first_large". */
  review: string[]
  /** The number of recipients. While it is unknown, `estimate` is shown. */
  mailable?: number
  estimate?: number
  counts?: { total?: number; hard?: number; complained?: number; unsubs?: number }
}

export interface MailReviewImport {
  id: string
  listName?: string
  from?: string
  counts?: { subscribed?: number; total?: number }
  /** Whether the imported contacts may get e-mails: "approved" or "rejected". Missing until that is decided. */
  decision?: string
  /** The result of the first, small sending to the imported contacts, such as "passed" or "failed". */
  gate?: string
  status?: string
  csv?: ImportConsent
}

export interface MailReview {
  workspaces: MailReviewWorkspace[]
}

/** An automation that only an operator can resume. */
export interface PausedAutomation {
  wsId: string
  sequenceId: string
  name: string
  reason: string
  systemic?: { why: string }
}
