/** A regular expression that matches any of these. */
export const oneOf = (...patterns: string[]): string => `(?:${patterns.join('|')})`
