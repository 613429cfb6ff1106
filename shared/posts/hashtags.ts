/** Hashtags are stored as words. One that was stored with its sign is not given another. */
export const withSign = (hashtag: string): string => (hashtag.startsWith('#') ? hashtag : `#${hashtag}`)

export const hashtagLine = (hashtags: readonly string[] | null | undefined): string =>
  (hashtags ?? []).map(withSign).join(' ')

/** Reads what somebody typed: words between blanks and commas, with or without their sign. */
export function parseHashtags(text: string | null | undefined): string[] {
  return (text ?? '')
    .split(/[\s,]+/)
    .map((piece) => piece.replace(/^#/, '').trim())
    .filter(Boolean)
}
