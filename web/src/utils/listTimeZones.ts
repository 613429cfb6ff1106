import { TIMEZONES } from '../../../shared/workspaces/workspaces.ts'

/** The time zones to choose from: the saved one, the common ones, and the device's own if it is not among them. */
export const listTimeZones = (saved: string): string[] => [
  ...new Set([saved, ...TIMEZONES, new Intl.DateTimeFormat().resolvedOptions().timeZone]),
]
