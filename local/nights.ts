import { DAY_MS, HOUR_MS } from '../shared/durations.ts'

/** The nightly jobs are due at 2:00 UTC. */
const NIGHT_MS = 2 * HOUR_MS

export const findNextNight = (time: number): number =>
  Math.floor((time - NIGHT_MS) / DAY_MS + 1) * DAY_MS + NIGHT_MS
