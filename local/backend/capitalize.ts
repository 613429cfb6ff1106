/**
 * Uppercases only the first UTF-16 unit; empty text stays empty.
 */
export const capitalize = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1)
