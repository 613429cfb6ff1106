/*
 * Holds the preset styles and turns stored theme settings into the colours that a page is drawn
 * with. `normalizeTheme` fills the gaps in a stored theme from its preset, and `themeFromBrandKit`
 * builds such a theme from a brand's colours. `resolveTheme` normalises its input itself, then
 * derives the remaining colours and swaps those that lack contrast. Its result is for display: it
 * has replaced "auto" and `surface` with computed colours, so it isn't the theme to store.
 */
import type { BrandKit } from '../../brand/kit.ts'
import { bestTextColor, contrastRatio, mixColors, normalizeMailColor } from '../../colors.ts'
import { isRecord, toRecord } from '../../stored.ts'

interface PageStyleSpec {
  label: string
  bg: string
  surface: string
  text: string
  muted: string
  accent: string
  display: PageFont
  body: PageFont
  radius: PageRadius
  /** Whether landing pages in this style are narrow. Link-in-bio pages always are. */
  narrow: boolean
}

/** Pages load no fonts, so each stack lists several that a device may have. */
export const pageFonts = {
  system: {
    label: 'Modern',
    stack: 'system-ui, -apple-system, "Segoe UI", Roboto, "Helvetica Neue", Arial, sans-serif',
  },
  grotesk: { label: 'Swiss', stack: '"Helvetica Neue", Helvetica, "Nimbus Sans", Arial, sans-serif' },
  geometric: {
    label: 'Geometric',
    stack:
      'Futura, "Futura PT", "Century Gothic", "URW Gothic", "Avenir Next", Avenir, Montserrat, sans-serif',
  },
  humanist: {
    label: 'Friendly',
    stack:
      '"Avenir Next", Avenir, Seravek, "Gill Sans Nova", Ubuntu, Calibri, "Segoe UI", Roboto, sans-serif',
  },
  classical: { label: 'Calm', stack: 'Optima, Candara, "Noto Sans", "Segoe UI", Roboto, sans-serif' },
  condensed: {
    label: 'Condensed',
    stack:
      '"DIN Condensed", "Avenir Next Condensed", Bahnschrift, "Roboto Condensed", "Arial Narrow", sans-serif-condensed, Impact, sans-serif',
  },
  didone: {
    label: 'Fashion serif',
    stack: 'Didot, "Bodoni 72", "Bodoni MT", "Noto Serif Display", "Playfair Display", Georgia, serif',
  },
  oldstyle: {
    label: 'Book serif',
    stack:
      '"Iowan Old Style", "Palatino Linotype", Palatino, "URW Palladio L", P052, "Book Antiqua", Georgia, serif',
  },
  transitional: {
    label: 'Classic serif',
    stack: 'Charter, "Bitstream Charter", "Sitka Text", Cambria, Georgia, serif',
  },
  slab: {
    label: 'Slab',
    stack: 'Rockwell, "Rockwell Nova", "Roboto Slab", "DejaVu Serif", "Sitka Small", Georgia, serif',
  },
  rounded: {
    label: 'Rounded',
    stack:
      'ui-rounded, "SF Pro Rounded", "Arial Rounded MT Bold", "Hiragino Maru Gothic ProN", Quicksand, Nunito, Calibri, sans-serif',
  },
  mono: {
    label: 'Typewriter',
    stack: 'ui-monospace, "SF Mono", Menlo, "Cascadia Code", Consolas, "Roboto Mono", monospace',
  },
} as const
export type PageFont = keyof typeof pageFonts

/** The corner radii of boxes, buttons and inputs, in pixels. */
export const cornerRadii = {
  square: [0, 0, 0],
  soft: [10, 10, 10],
  round: [20, 16, 14],
  pill: [24, 999, 999],
} as const
export type PageRadius = keyof typeof cornerRadii

/**
 * `colors` lists background, surface, text, muted and accent in that order, separated by single
 * spaces. `fonts` gives the display font and then the body font. Only the font names are checked
 * by the compiler.
 */
const style = (
  label: string,
  colors: string,
  fonts: `${PageFont} ${PageFont}`,
  radius: PageRadius,
  narrow = false,
): PageStyleSpec => {
  const [bg = '', surface = '', text = '', muted = '', accent = ''] = colors.split(' ')
  const [display, body] = fonts.split(' ') as [PageFont, PageFont]
  return { label, bg, surface, text, muted, accent, display, body, radius, narrow }
}

/**
 * Stored themes refer to these keys, so a page whose key is renamed or removed falls back to
 * "minimal". The labels can change freely.
 */
export const pageStyles = {
  minimal: style('Minimal', '#f6f4ef #ffffff #1c1b19 #6d6a63 #1c1b19', 'system system', 'round'),
  photo: style('Bold photo', '#111111 #1d1d1c #f5f2ea #a8a298 #ff5a36', 'condensed system', 'pill'),
  studio: style('Studio', '#efe7dc #f8f3ec #2b2420 #665a50 #b0502c', 'oldstyle humanist', 'round'),
  editorial: style('Editorial', '#fbfaf5 #ffffff #14231f #56635d #1f4d3f', 'didone transitional', 'square'),
  launch: style('Launch', '#0c0d12 #15171f #f3f4f8 #9aa0b3 #6a4ff0', 'geometric system', 'soft'),
  calm: style('Calm', '#f1eee8 #fbfaf7 #1e2a3a #5d6978 #1e2a3a', 'classical system', 'pill'),
  sport: style('Sport', '#121212 #1d1d1d #ffffff #b0b0b0 #d7ff3a', 'condensed system', 'square'),
  menu: style('Café', '#f7efe0 #fffaf1 #3a2519 #7b6252 #c4402a', 'slab transitional', 'soft'),
  letter: style(
    'Letter',
    '#fffdf7 #ffffff #1b1b1b #62605b #2744c4',
    'transitional transitional',
    'soft',
    true,
  ),
  night: style('Night', '#0b1016 #131b25 #f1ece2 #97a1ac #e3b56b', 'didone geometric', 'pill', true),
}
export type PageStyle = keyof typeof pageStyles

/**
 * The colours that a preset supplies. `onAccent`, `box` and `link` are left out because they have
 * no preset value.
 */
const COLORS = ['bg', 'surface', 'text', 'muted', 'accent'] as const

export type PageTheme = Record<(typeof COLORS)[number], string> & {
  style: PageStyle
  /** The colour of text on the accent colour, or "auto" for a readable one. */
  onAccent: string
  /** A custom background for boxes such as forms and cards. */
  box?: string
  /** A custom colour for featured link buttons. */
  link?: string
  display: PageFont
  body: PageFont
  radius: PageRadius
}

/**
 * `Object.hasOwn` keeps inherited names such as "constructor" from passing as keys, which the `in`
 * operator would let through.
 */
const parseKey = <Table extends object>(value: unknown, table: Table, fallback: keyof Table): keyof Table =>
  typeof value === 'string' && Object.hasOwn(table, value) ? (value as keyof Table) : fallback

/**
 * Has no fallback of its own, so that callers can tell an invalid colour from a valid one and
 * choose the replacement with `??`.
 */
const colorOf = (value: unknown) => normalizeMailColor(value, undefined)

export function normalizeTheme(value: unknown): PageTheme {
  const stored = toRecord(value)
  // The style has to be known first, because its preset supplies the fallback for the colours,
  // fonts and radius below.
  const style = parseKey(stored.style, pageStyles, 'minimal')
  const preset = pageStyles[style]
  const colors = Object.fromEntries(COLORS.map((name) => [name, colorOf(stored[name]) ?? preset[name]]))
  const box = colorOf(stored.box)
  const link = colorOf(stored.link)
  return {
    style,
    ...(colors as Record<(typeof COLORS)[number], string>),
    onAccent: colorOf(stored.onAccent) ?? 'auto',
    ...(box && { box }),
    ...(link && { link }),
    display: parseKey(stored.display, pageFonts, preset.display),
    body: parseKey(stored.body, pageFonts, preset.body),
    radius: parseKey(stored.radius, cornerRadii, preset.radius),
  }
}

export const themeForStyle = (style: unknown): PageTheme => normalizeTheme({ style })

/** A `share` of 0 gives `a`, and 1 gives `b`. */
export const mixToward = (a: string, b: string, share: number): string => mixColors(b, a, share)

/**
 * Expects the form "#rrggbb", which it reads two digits at a time from positions 1, 3 and 5. A
 * short form such as "#abc" would give wrong channels.
 */
export function rgbaOf(color: string, alpha: number): string {
  const channels = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16))
  return `rgba(${[...channels, alpha].join()})`
}

export function normalizeHexColor(value: unknown): string | null {
  const digits = typeof value === 'string' ? value.trim().replace(/^#/, '').toLowerCase() : ''
  // `$&` stands for the matched digit, so each one is doubled: "abc" becomes "aabbcc".
  if (/^[0-9a-f]{3}$/.test(digits)) return `#${digits.replace(/./g, '$&$&')}`
  return /^[0-9a-f]{6}$/.test(digits) ? `#${digits}` : null
}

/**
 * A background is dark if white stands out more on it than black does. The grey #808080 counts as
 * light: black reaches about 5.3 on it and white about 3.9.
 */
const isDark = (background: string): boolean =>
  contrastRatio(background, '#000000') < contrastRatio(background, '#ffffff')

/**
 * The surface is the background moved slightly towards the text colour, twice as far on a dark
 * background as on a light one. The muted colour is the text moved 40% towards the background.
 */
export function deriveSurfaceAndMuted(bg: unknown, text: unknown): { surface: string; muted: string } {
  const background = normalizeMailColor(bg, '#ffffff')
  const letters = normalizeMailColor(text, '#111111')
  return {
    surface: mixToward(background, letters, isDark(background) ? 0.07 : 0.035),
    muted: mixToward(letters, background, 0.4),
  }
}

export function themeFromBrandKit(kit: BrandKit | null | undefined, style: unknown): PageTheme {
  const theme = themeForStyle(style)
  const { palette, accent } = toRecord(kit)
  // The accent comes from the palette if it has a valid one, then from the kit, then from the
  // style.
  const accentColor = colorOf(accent) ?? theme.accent
  if (!isRecord(palette)) return { ...theme, accent: accentColor }
  const bg = colorOf(palette.background) ?? theme.bg
  const text = colorOf(palette.text) ?? theme.text
  const derived = deriveSurfaceAndMuted(bg, text)
  // Normalising again checks the values taken straight from the palette: an invalid `onAccent`
  // becomes "auto" and an invalid `box` is left out. The style's fonts and radius pass through
  // unchanged.
  return normalizeTheme({
    ...theme,
    bg,
    text,
    surface: derived.surface,
    muted: colorOf(palette.muted) ?? derived.muted,
    accent: colorOf(palette.accent) ?? accentColor,
    onAccent: palette.onAccent,
    box: palette.surface,
  })
}

export interface ResolvedPageTheme extends PageTheme {
  /** The accent colour, or the text colour if the accent has too little contrast with the background. */
  accentText: string
  /**
   * Always set here, unlike in `PageTheme`: without a custom link colour it is the accent.
   */
  link: string
  onLink: string
  /** The text colour of boxes, whose background is `surface`. */
  onBox: string
  /** The colours of muted text and of accents in boxes. */
  boxMuted: string
  boxAccent: string
  dark: boolean
  /** The colour of faint lines. */
  line: string
  /** The colour of stronger lines. */
  line2: string
  /** The colour of tinted backgrounds. */
  tint: string
  /** The colours of the drawing that stands in for a missing photo. */
  ph0: string
  ph1: string
  ph2: string
  ph3: string
}

/** The minimum contrast ratio of small text, from WCAG. */
const READABLE = 4.5
/** The minimum contrast ratio of large text and graphics, from WCAG. */
const VISIBLE = 3

/**
 * Takes the first candidate that is readable, not the one with the most contrast, so callers list
 * the colours they prefer first.
 */
const firstReadable = (candidates: string[], background: string): string | undefined =>
  candidates.find((color) => contrastRatio(color, background) >= READABLE)

/**
 * Needs at least one candidate, since `reduce` without an initial value throws on an empty list.
 * On a tie the earlier colour wins.
 */
const mostReadable = (candidates: string[], background: string): string =>
  candidates.reduce((best, color) =>
    contrastRatio(color, background) > contrastRatio(best, background) ? color : best,
  )

export function resolveTheme(value: unknown): ResolvedPageTheme {
  const theme = normalizeTheme(value)
  const { bg, text, muted, accent, box } = theme
  // From here on, `surface` is the background that boxes really have, so the contrast checks below
  // must use it and not `theme.surface`.
  const surface = box ?? theme.surface
  const candidates = [text, bg, '#ffffff', '#111111']
  // The page's own colours are tried before white and #111111. The second step is needed for
  // mid-tones: on #7a7a7a, white reaches about 4.3 and #111111 about 4.4, so neither is readable
  // by this measure and the better one is used. A custom colour is kept without a check.
  const onAccent =
    theme.onAccent === 'auto'
      ? (firstReadable(candidates, accent) ?? mostReadable(candidates, accent))
      : theme.onAccent
  const link = theme.link ?? accent
  // Without a custom link colour, links have the accent as their background, so they share its
  // text colour, even a custom one.
  const onLink = theme.link ? (firstReadable(candidates, link) ?? bestTextColor(link, '#000000')) : onAccent

  // Uses pure black where the list above has #111111. On any background either black or white
  // reaches about 4.58 or more, so text in boxes can meet the 4.5 limit.
  const onBox = firstReadable([text, bg, '#ffffff', '#000000'], surface) ?? bestTextColor(surface, '#000000')
  // The muted colour belongs with the page's text colour. If the box needs another text colour, a
  // muted one is mixed from that instead, 30% towards the box.
  const isMutedReadable = onBox === text && contrastRatio(muted, surface) >= READABLE
  const mutedOnBox = isMutedReadable ? muted : mixToward(onBox, surface, 0.3)

  const dark = isDark(bg)
  // The computed values must come after `...theme`, or the stored `surface`, `onAccent` and `link`
  // would overwrite them. `boxMuted` is checked once more, because mixing towards the box lowers
  // the contrast. If it is too low, muted text gets the full text colour.
  return {
    ...theme,
    surface,
    onAccent,
    accentText: contrastRatio(accent, bg) >= VISIBLE ? accent : text,
    link,
    onLink,
    onBox,
    boxMuted: contrastRatio(mutedOnBox, surface) >= READABLE ? mutedOnBox : onBox,
    boxAccent: contrastRatio(accent, surface) >= VISIBLE ? accent : onBox,
    dark,
    line: rgbaOf(text, dark ? 0.16 : 0.12),
    line2: rgbaOf(text, dark ? 0.3 : 0.26),
    tint: rgbaOf(text, dark ? 0.08 : 0.055),
    ph0: mixToward(surface, accent, 0.1),
    ph1: mixToward(surface, accent, 0.32),
    ph2: mixToward(surface, accent, 0.55),
    ph3: mixToward(text, accent, 0.35),
  }
}
