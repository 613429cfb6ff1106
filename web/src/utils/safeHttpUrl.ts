/** An address that a link may lead to; what others have written may hold any. */
export const safeHttpUrl = (value: unknown): string | null =>
  typeof value === 'string' && /^https?:\/\//i.test(value) ? value : null
