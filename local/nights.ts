const DAY_MS = 24 * 3_600_000
/** Two o'clock in UTC, when most of our customers sleep. */
const NIGHT_MS = 2 * 3_600_000

/** The first night after a time: the backend's nightly work is due then. */
export const nightAfter = (time: number): number =>
  Math.floor((time - NIGHT_MS) / DAY_MS + 1) * DAY_MS + NIGHT_MS
