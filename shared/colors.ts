const COLOR = /^#[0-9a-f]{6}$/i

const DARK_TEXT = '#1d2a33'

export const parseColor = (value: unknown): string | undefined =>
  typeof value === 'string' && COLOR.test(value) ? value : undefined

export const normalizeMailColor = <Fallback>(value: unknown, fallback: Fallback): string | Fallback =>
  parseColor(typeof value === 'string' ? value.trim() : value)?.toLowerCase() ?? fallback

type Channels = [red: number, green: number, blue: number]

const parseChannels = (color: string): Channels =>
  [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16)) as Channels

/** The relative luminance, as WCAG defines it: from 0 for black to 1 for white. */
export function computeLuminance(color: unknown): number {
  const [red, green, blue] = parseChannels(normalizeMailColor(color, '#000000')).map((channel) => {
    const share = channel / 255
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
  }) as Channels
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** The contrast ratio, as WCAG defines it: from 1 to 21. An invalid colour counts as black. */
export function contrastRatio(one: unknown, other: unknown): number {
  const [darker = 0, lighter = 0] = [computeLuminance(one), computeLuminance(other)].sort((a, b) => a - b)
  return (lighter + 0.05) / (darker + 0.05)
}

export const bestTextColor = (background: unknown, dark = DARK_TEXT): string =>
  contrastRatio(background, '#ffffff') >= contrastRatio(background, dark) ? '#ffffff' : dark

/** Mixes a into b: `weight` 1 gives a, 0 gives b. */
export function mixColors(a: unknown, b: unknown, weight: number): string {
  const from = parseChannels(normalizeMailColor(a, '#000000'))
  const into = parseChannels(normalizeMailColor(b, '#ffffff'))
  const mixed = into.map((channel, index) =>
    Math.round(channel + ((from[index] as number) - channel) * weight)
      .toString(16)
      .padStart(2, '0'),
  )
  return `#${mixed.join('')}`
}
