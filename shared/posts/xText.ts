/** X counts some characters as two, and each link as 23. */

const LINK_WEIGHT = 23

/** X counts a character in these ranges of code points as one, and any other as two. */
const X_NARROW_RANGES = [
  [0x0000, 0x10ff],
  [0x2000, 0x200d],
  [0x2010, 0x201f],
  [0x2032, 0x2037],
] as const

/** Symbols up to this code point, such as ©, are emoji only if U+FE0F follows. */
const LAST_ALPHABETIC = 0x10ff

/** Top-level domains that make X turn a name without "https://", such as "salong.se", into a link. */
const X_URL_TLDS = (
  'com org net io co ai app dev me info biz xyz shop store online site blog studio fit yoga club life live link page ' +
  'us uk ca au nz ie se no dk fi is de at ch nl be fr es pt it eu pl br mx in jp'
).split(' ')

/** Of all letters, only Latin ones belong to a link. So it ends where Chinese text follows without a space. */
const ALPHANUMERIC = '\\p{Script=Latin}0-9'
const URL_CHARACTER = `[${ALPHANUMERIC}\\-._~:/?#[\\]@!$&'()*+,;=%]`
const LABEL = `[${ALPHANUMERIC}](?:[${ALPHANUMERIC}-]*[${ALPHANUMERIC}])?`

const URL_PATTERN = new RegExp(
  `(?:https?://|www\\.)${URL_CHARACTER}+` +
    `|(?<![@${ALPHANUMERIC}_.-])(?:${LABEL}\\.)+(?:${X_URL_TLDS.join('|')})(?![@${ALPHANUMERIC}_-])` +
    `(?:/${URL_CHARACTER}*)?`,
  'giu',
)

const segmenter = 'Segmenter' in Intl ? new Intl.Segmenter('en', { granularity: 'grapheme' }) : null

/** Long texts are split into pieces of this length, because `Intl.Segmenter` is very slow on them. */
const PIECE_LENGTH = 4096

export function graphemes(text: string): string[] {
  if (!segmenter) return [...text]
  const found: string[] = []
  for (let start = 0; start < text.length; ) {
    const segments = Array.from(
      segmenter.segment(text.slice(start, start + PIECE_LENGTH)),
      ({ segment }) => segment,
    )
    // The last character may continue in the next piece.
    if (start + PIECE_LENGTH < text.length && segments.length > 1) segments.pop()
    for (const segment of segments) {
      found.push(segment)
      start += segment.length
    }
  }
  return found
}

/**
 * How many characters X counts in a text without links. The test in the first line only saves time, because
 * `Intl.Segmenter` is slow.
 */
export function xWeight(text: string): number {
  if (!/[^\0-\u10ff]/.test(text)) return text.length
  return graphemes(text).reduce((sum, grapheme) => sum + graphemeWeight(grapheme), 0)
}

function graphemeWeight(grapheme: string): number {
  const points = Array.from(grapheme, (character) => character.codePointAt(0) as number)
  const isPictorial = /[\p{Extended_Pictographic}\p{Regional_Indicator}]/u.test(grapheme)
  if (isPictorial && ((points[0] as number) > LAST_ALPHABETIC || grapheme.includes('\ufe0f'))) return 2
  return points.reduce((sum, point) => sum + (isNarrow(point) ? 1 : 2), 0)
}

const isNarrow = (point: number) => X_NARROW_RANGES.some(([first, last]) => point >= first && point <= last)

interface FoundUrl {
  start: number
  end: number
  url: string
}

export function findUrls(text: string): FoundUrl[] {
  return Array.from(text.matchAll(URL_PATTERN))
    .map(({ index, 0: match }) => ({ start: index, url: trimUrl(match) }))
    .filter(({ url }) => url.length >= 4)
    .map(({ start, url }) => ({ start, end: start + url.length, url }))
}

/** Removes trailing punctuation and unmatched closing brackets. */
function trimUrl(match: string): string {
  const count = (brackets: RegExp) => match.match(brackets)?.length ?? 0
  let surplus = count(/[)\]]/g) - count(/[([]/g)
  let end = match.length
  while (end > 0) {
    const last = match[end - 1] as string
    const isSurplus = surplus > 0 && ')]'.includes(last)
    if (!isSurplus && !'.,!?:;\'"}'.includes(last)) break
    if (isSurplus) surplus--
    end--
  }
  return match.slice(0, end)
}

export function xLength(text: string | null | undefined): number {
  const normal = (text ?? '').normalize('NFC')
  let length = 0
  let position = 0
  for (const { start, end } of findUrls(normal)) {
    length += xWeight(normal.slice(position, start)) + LINK_WEIGHT
    position = end
  }
  return length + xWeight(normal.slice(position))
}

export function withLink(text: string, link: string): string {
  const [body, url] = [text.trim(), link.trim()]
  if (!url || body.includes(url)) return body
  return body ? `${body}\n\n${url}` : url
}
