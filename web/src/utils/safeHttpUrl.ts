/** Returns a URL only if it is safe as a link. URLs that other people enter may contain a script. */
export const safeHttpUrl = (value: unknown): string | null =>
  typeof value === 'string' && /^https?:\/\//i.test(value) ? value : null
