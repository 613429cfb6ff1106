/** In milliseconds. */
export const HOUR_MS = 3_600_000
/**
 * 86,400,000.
 */
export const DAY_MS = 24 * HOUR_MS
/**
 * 604,800,000, whatever a clock change does to the local week.
 */
export const WEEK_MS = 7 * DAY_MS
