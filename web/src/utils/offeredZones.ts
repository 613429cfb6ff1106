import { TIMEZONES } from '../../../shared/workspaces/workspaces.ts'

/** The usual zones after the saved one, and the device's own: not everybody lives in a usual one. */
export const offeredZones = (saved: string): string[] => [
  ...new Set([saved, ...TIMEZONES, new Intl.DateTimeFormat().resolvedOptions().timeZone]),
]
