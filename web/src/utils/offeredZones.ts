import { TIMEZONES } from '../../../shared/workspaces/workspaces.ts'

/** The usual zones after the chosen one, and the device's own: not everybody lives in a usual one. */
export const offeredZones = (chosen: string): string[] => [
  ...new Set([chosen, ...TIMEZONES, new Intl.DateTimeFormat().resolvedOptions().timeZone]),
]
