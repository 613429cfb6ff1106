/** Null for all but HTTP URLs, because other people may enter URLs that run a script, such as `javascript:…`. */
export const safeHttpUrl = (value: unknown): string | null =>
  typeof value === 'string' && /^https?:\/\//i.test(value) ? value : null
