import { parseOption } from '../stored.ts'

/**
 * Why a page was taken down. The nightly check of links sets "link_flagged", and the operator chooses among the others.
 */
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

export const normalizeTakedownCode = (code: unknown): TakedownCode =>
  parseOption(code, takedownCodes) ?? 'other'

/** The maximum length of the operator's note to the owners, in characters. */
export const MAX_TAKEDOWN_NOTE_LENGTH = 500

/** The reasons that a visitor can choose when reporting a page. */
export const REPORT_REASONS = ['phishing', 'scam', 'impersonation', 'spam', 'hate', 'other'] as const
export type ReportReason = (typeof REPORT_REASONS)[number]
