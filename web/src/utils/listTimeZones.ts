/*
 * Lists the saved zone first and the device's own last, without duplicates.
 */
import { TIMEZONES } from '../../../shared/workspaces/workspaces.ts'

export const listTimeZones = (saved: string): string[] => [
  ...new Set([saved, ...TIMEZONES, new Intl.DateTimeFormat().resolvedOptions().timeZone]),
]
