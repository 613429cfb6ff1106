/**
 * Joins hashtags into one line with a sign on each, and splits typed text into names, dropping one
 * sign per piece.
 */
const addHashSign = (hashtag: string): string => (hashtag.startsWith('#') ? hashtag : `#${hashtag}`)

export const formatHashtags = (hashtags: readonly string[] | null | undefined): string =>
  (hashtags ?? []).map(addHashSign).join(' ')

export function parseHashtags(text: string | null | undefined): string[] {
  return (text ?? '')
    .split(/[\s,]+/)
    .map((piece) => piece.replace(/^#/, '').trim())
    .filter(Boolean)
}
