import type { ImportConsent } from './itemText.ts'

export interface MailReviewWorkspace {
  wsId: string
  name: string
  suspended: boolean
  /** Whether the workspace may send e-mails. */
  sending: boolean
  /** Whether the workspace's e-mails count how often they are opened. */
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
  /** When the e-mail was last paused or held. A decision sends this time back as `at`, and fails if it is outdated. */
  waitsSince: number
  /** Codes of the reasons for the review, such as "first_large". */
  review: string[]
  /** The number of recipients. Until they have been counted, there is only an `estimate`. */
  mailable?: number
  estimate?: number
  counts?: { total?: number; hard?: number; complained?: number; unsubs?: number }
}

export interface MailReviewImport {
  id: string
  listName?: string
  from?: string
  counts?: { subscribed?: number; total?: number }
  /** Missing while a decision is pending. */
  decision?: string
  /** The result of the first, small sending to the imported contacts. */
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
  /** Set if one cause paused many automations at once. */
  systemic?: { why: string }
}
