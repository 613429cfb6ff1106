/*
 * Defines the codes for taking a page down and the reasons for reporting one, with types derived
 * from the lists.
 */
import { parseOption } from '../stored.ts'

/** The automatic check of links sets "link_flagged". Operators choose among the others. */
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

/**
 * Turns an unrecognized stored value into "other", so that a text can always be found for it.
 */
export const normalizeTakedownCode = (code: unknown): TakedownCode =>
  parseOption(code, takedownCodes) ?? 'other'

export const MAX_TAKEDOWN_NOTE_LENGTH = 500

/**
 * Each reason is also a takedown code.
 */
export const REPORT_REASONS = ['phishing', 'scam', 'impersonation', 'spam', 'hate', 'other'] as const
export type ReportReason = (typeof REPORT_REASONS)[number]
