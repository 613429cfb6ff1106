/** Milliseconds since the epoch of a time in any of the forms it is stored or sent in; 0 for anything else. */
export function timestampMs(value: unknown): number {
  if (typeof value === 'number') return Number.isFinite(value) ? value : 0
  if (!value || typeof value !== 'object') return 0
  const time = value as { toMillis?: () => number; seconds?: unknown; _seconds?: unknown }
  if (typeof time.toMillis === 'function') return time.toMillis()
  if (value instanceof Date) return value.getTime() || 0
  if (typeof time.seconds === 'number') return time.seconds * 1000
  return typeof time._seconds === 'number' ? time._seconds * 1000 : 0
}
