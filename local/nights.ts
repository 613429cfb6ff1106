import { DAY_MS, HOUR_MS } from '../shared/durations.ts'

/** Two o'clock in UTC, when most of our customers sleep. */
const NIGHT_MS = 2 * HOUR_MS

/** The first night after a time: the backend's nightly work is due then. */
export const nightAfter = (time: number): number =>
  Math.floor((time - NIGHT_MS) / DAY_MS + 1) * DAY_MS + NIGHT_MS
