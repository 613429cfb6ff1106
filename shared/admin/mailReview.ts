import type { ImportConsent } from './itemText.ts'

/** How a workspace stands with its e-mails, as the operator looks through them. */
export interface MailReviewWorkspace {
  wsId: string
  name: string
  suspended: boolean
  sending: boolean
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
  /** When it was last paused or held, to name it in a decision. */
  waitsSince: number
  /** Why it waits for somebody to look at it. */
  review: string[]
  mailable?: number
  estimate?: number
  counts?: { total?: number; hard?: number; complained?: number; unsubs?: number }
}

export interface MailReviewImport {
  id: string
  listName?: string
  from?: string
  counts?: { subscribed?: number; total?: number }
  /** Missing while it waits. */
  decision?: string
  /** How the first e-mail to its people was received. */
  gate?: string
  status?: string
  csv?: ImportConsent
}

export interface MailReview {
  workspaces: MailReviewWorkspace[]
}

/** An automation that Brindlemark has paused by itself. */
export interface PausedAutomation {
  wsId: string
  sequenceId: string
  name: string
  reason: string
  /** Why many were paused at once. */
  systemic?: { why: string }
}
