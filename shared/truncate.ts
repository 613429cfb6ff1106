/** Never cuts between the two halves of a surrogate pair. */
export const truncate = (text: string, max: number): string =>
  text.length <= max ? text : text.slice(0, max).replace(/\p{Surrogate}$/u, '')

export function truncateAtWord(text: string, max: number): string {
  if (text.length <= max) return text
  const end = text.lastIndexOf(' ', max - 1)
  return `${truncate(text, end > 0 ? end : max - 1).trimEnd()}…`
}
