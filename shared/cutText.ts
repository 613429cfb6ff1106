/** The first characters of a text. An emoji that only half fits is left out: half a one is no text. */
export const startOf = (text: string, max: number): string =>
  text.length <= max ? text : text.slice(0, max).replace(/\p{Surrogate}$/u, '')

/** As many whole words as fit. */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text
  const end = text.lastIndexOf(' ', max - 1)
  return `${startOf(text, end > 0 ? end : max - 1).trimEnd()}…`
}
