import { oneOf } from '../stored.ts'

/** Why a page is taken down. The nightly check of the links has "link_flagged"; the operator chooses among the others. */
export const takedownCodes = [
  'phishing',
  'malware',
  'scam',
  'impersonation',
  'illegal',
  'copyright',
  'adult',
  'hate',
  'spam',
  'link_flagged',
  'other',
] as const
export type TakedownCode = (typeof takedownCodes)[number]

export const normalizeTakedownCode = (code: unknown): TakedownCode => oneOf(code, takedownCodes) ?? 'other'

/** What the operator tells the owners beside that, in letters at most. */
export const LONGEST_TAKEDOWN_NOTE = 500

/** What a visitor can say of a page. */
export const REPORT_REASONS = ['phishing', 'scam', 'impersonation', 'spam', 'hate', 'other'] as const
export type ReportReason = (typeof REPORT_REASONS)[number]
