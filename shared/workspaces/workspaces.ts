import {
  createDocumentNormalizer,
  createNormalizer,
  parseBoolean,
  parseDate,
  parseInteger,
  parseNumber,
  parseText,
  parseTexts,
} from '../stored.ts'
import { truncate } from '../truncate.ts'

export interface Workspace {
  name?: string
  timezone?: string
  locale?: string
  ownerUid?: string
  /** Parts of the product that the navigation hides, such as `brindlechat` (the inbox and auto-replies). */
  hiddenParts?: string[]
  /** Feature flags: `brindlemail` allows writing e-mails, `brindlemailSending` allows sending them. */
  brindlemail?: boolean
  brindlemailSending?: boolean
  /**
   * Who sets `brindlemailSending`: the backend (`auto`) or an operator (`admin`). The backend doesn't change an
   * operator's choice.
   */
  sendingSetBy?: string
  pages?: boolean
  /** The workspace's name in the URLs of its pages. */
  pagesHandle?: string
  suspended?: boolean
  storageBytes?: number
  /** When the checklist for new workspaces was closed. */
  onboardingHiddenAt?: unknown
  inbox?: { pauseMinutes?: number }
}

export const normalizeWorkspace = createDocumentNormalizer<Workspace & { id: string }>({
  name: readShortName,
  timezone: readTimezone,
  locale: parseText,
  ownerUid: parseText,
  hiddenParts: parseTexts,
  brindlemail: parseBoolean,
  brindlemailSending: parseBoolean,
  sendingSetBy: parseText,
  pages: parseBoolean,
  pagesHandle: parseText,
  suspended: parseBoolean,
  storageBytes: parseNumber,
  onboardingHiddenAt: parseDate,
  inbox: createNormalizer({ pauseMinutes: parseNumber }),
})

/** Limits the length, because clients write the name and many screens and e-mails show it. */
function readShortName(value: unknown): string | undefined {
  const name = parseText(value)
  return name && truncate(name, 200)
}

/** Caches valid time zones, because the check by `Intl` is slow. */
const validZones = new Set<string>()
const MAX_CACHED_ZONES = 1000

/** Undefined for an unknown time zone, with which `Intl` would throw. */
function readTimezone(value: unknown): string | undefined {
  const timezone = parseText(value)
  if (!timezone) return undefined
  if (validZones.has(timezone)) return timezone
  try {
    new Intl.DateTimeFormat('en', { timeZone: timezone })
  } catch {
    return undefined
  }
  if (validZones.size < MAX_CACHED_ZONES) validZones.add(timezone)
  return timezone
}

const DEFAULT_PAUSE_MINUTES = 30
const YEAR_MINUTES = 525_600

/** For how many minutes auto-replies pause in a conversation after a member has answered. 0 means no pause. */
export const pauseMinutesOf = (inbox: Workspace['inbox']): number =>
  parseInteger(inbox?.pauseMinutes, 0, YEAR_MINUTES, DEFAULT_PAUSE_MINUTES)

/** Common time zones, the default first. */
export const TIMEZONES = [
  'Europe/Stockholm',
  'Europe/Oslo',
  'Europe/Copenhagen',
  'Europe/Helsinki',
  'Europe/London',
  'Europe/Berlin',
  'America/New_York',
  'UTC',
] as const

export const DEFAULT_TIMEZONE = TIMEZONES[0]

export const zoneOf = (workspace: { timezone?: string } | null | undefined): string =>
  workspace?.timezone || DEFAULT_TIMEZONE

export const WORKSPACE_NAME_LENGTH = { min: 2, max: 60 }

export function cleanWorkspaceName(value: unknown): string | null {
  const name = typeof value === 'string' ? value.trim() : ''
  return name.length >= WORKSPACE_NAME_LENGTH.min && name.length <= WORKSPACE_NAME_LENGTH.max ? name : null
}

/**
 * Also true if the backend itself has switched the sending off, for example during a review of the sender. Members can
 * then schedule e-mails, which wait until the review is over.
 */
export const isSendingOpen = (workspace: Partial<Workspace> | null | undefined): boolean =>
  workspace?.brindlemail === true &&
  (workspace.brindlemailSending === true || workspace.sendingSetBy === 'auto')
