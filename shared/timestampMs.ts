const ISO_TIME = /^\d{4}-\d\d-\d\d/
const MAX_MS = 8.64e15

/** Returns milliseconds since the epoch, or 0 for a value that is not a time. */
export function timestampMs(value: unknown): number {
  const milliseconds = readMilliseconds(value)
  return typeof milliseconds === 'number' && Math.abs(milliseconds) <= MAX_MS ? Math.trunc(milliseconds) : 0
}

function readMilliseconds(value: unknown): unknown {
  if (typeof value === 'string') return ISO_TIME.test(value) ? Date.parse(value) : Number(value)
  if (!value || typeof value !== 'object') return value
  if (value instanceof Date) return value.getTime()
  // A Firestore timestamp, or one that was converted to JSON.
  const time = value as { toMillis?: () => number; seconds?: unknown; _seconds?: unknown }
  if (typeof time.toMillis === 'function') return time.toMillis()
  const seconds = time.seconds ?? time._seconds
  return typeof seconds === 'object' ? 0 : Number(seconds) * 1000
}
