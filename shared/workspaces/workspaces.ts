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
