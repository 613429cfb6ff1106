import { startOf } from '../cutText.ts'
import {
  documentNormalizer,
  flagOf,
  normalizer,
  numberOf,
  textOf,
  textsOf,
  timeOf,
  wholeNumberOf,
} from '../stored.ts'

/** A workspace's own record. The backend creates it; the client writes the name, the zone and some settings. */
export interface Workspace {
  name?: string
  /** What it was called before, the latest first, until an owner has settled that. */
  formerNames?: string[]
  timezone?: string
  locale?: string
  ownerUid?: string
  hiddenParts?: string[]
  /** Feature flags, as `pages` is: whether it has e-mails, and may send them off. */
  brindlemail?: boolean
  brindlemailSending?: boolean
  /** "auto" where sending opened by itself, and closes and opens again by itself. */
  sendingSetBy?: string
  pages?: boolean
  pagesHandle?: string
  suspended?: boolean
  storageBytes?: number
  onboardingHiddenAt?: unknown
  inbox?: { pauseMinutes?: number }
}

export const normalizeWorkspace = documentNormalizer<Workspace & { id: string }>({
  name: shortNameOf,
  formerNames: textsOf,
  timezone: timezoneOf,
  locale: textOf,
  ownerUid: textOf,
  hiddenParts: textsOf,
  brindlemail: flagOf,
  brindlemailSending: flagOf,
  sendingSetBy: textOf,
  pages: flagOf,
  pagesHandle: textOf,
  suspended: flagOf,
  storageBytes: numberOf,
  onboardingHiddenAt: timeOf,
  inbox: normalizer({ pauseMinutes: numberOf }),
})

/** Clients write it, and it is read wherever the workspace is named. */
function shortNameOf(value: unknown): string | undefined {
  const name = textOf(value)
  return name && startOf(name, 200)
}

/** Asking the clocks takes longer than all else that is read of a workspace. */
const knownZones = new Set<string>()
const MOST_KNOWN = 1000

/** A zone that the clocks of this machine know; no time can be told in another. */
function timezoneOf(value: unknown): string | undefined {
  const timezone = textOf(value)
  if (!timezone) return undefined
  if (knownZones.has(timezone)) return timezone
  try {
    new Intl.DateTimeFormat('en', { timeZone: timezone })
  } catch {
    return undefined
  }
  if (knownZones.size < MOST_KNOWN) knownZones.add(timezone)
  return timezone
}

const USUAL_PAUSE_MINUTES = 30
const YEAR_MINUTES = 525_600

/** How long auto-replies wait in a conversation that a member has answered. 0: not at all. */
export const pauseMinutesOf = (inbox: Workspace['inbox']): number =>
  wholeNumberOf(inbox?.pauseMinutes, 0, YEAR_MINUTES, USUAL_PAUSE_MINUTES)

/** The time zones that a workspace is offered, the usual one first. */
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

/** Every date and time of a workspace is told by its own clock, wherever somebody looks from. */
export const zoneOf = (workspace: { timezone?: string } | null | undefined): string =>
  workspace?.timezone || DEFAULT_TIMEZONE

export const WORKSPACE_NAME_LENGTH = { min: 2, max: 60 }

/** The name as it is stored, or null when it can't be one. */
export function cleanWorkspaceName(value: unknown): string | null {
  const name = typeof value === 'string' ? value.trim() : ''
  return name.length >= WORKSPACE_NAME_LENGTH.min && name.length <= WORKSPACE_NAME_LENGTH.max ? name : null
}

const MOST_FORMER_NAMES = 5

/** What is remembered of its names once it has a new one. */
export const namesBefore = ({ name, formerNames = [] }: Partial<Workspace>, newName: string): string[] =>
  [...new Set([name ?? '', ...formerNames])]
    .filter((one) => one && one !== newName)
    .slice(0, MOST_FORMER_NAMES)

/**
 * Whether members may send e-mails off. Where sending has closed by itself, it opens by itself again, and what they
 * have sent waits until then.
 */
export const isSendingOpen = (workspace: Partial<Workspace> | null | undefined): boolean =>
  workspace?.brindlemail === true &&
  (workspace.brindlemailSending === true || workspace.sendingSetBy === 'auto')
