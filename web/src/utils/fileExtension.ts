/** What follows the last dot, in lower case; empty without one. */
export const fileExtension = (name: string): string => /\.([^.]*)$/.exec(name)?.[1]?.toLowerCase() ?? ''
