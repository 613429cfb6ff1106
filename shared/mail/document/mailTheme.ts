import type { BrandKit } from '../../brand/kit.ts'
import { bestTextColor, contrastRatio, mixColors, normalizeMailColor } from '../../colors.ts'
import { type Html, html } from '../../html.ts'
import { GRAPHIC_FONTS } from '../../media/canvas/fonts.ts'
import { isRecord, parseTextOrEmpty, toRecord } from '../../stored.ts'
import {
  AUTO_COLOR,
  DEFAULT_MAIL_THEME,
  type HeadingBlock,
  type MailBlock,
  type MailFont,
  type MailTheme,
  type TextBlock,
  type TextStyle,
} from './mailDocument.ts'
import { normalizeMailTheme } from './normalizeMail.ts'

/** A theme whose "auto" colours have been replaced by real ones. */
export interface ResolvedMailTheme extends MailTheme {
  /** The colour of text on the background `band`. `resolveMailTheme` recognises resolved themes by this field. */
  onBand: string
  /** The theme of the whole e-mail, if this one was adapted to another background by `mailThemeOnBackground`. */
  root?: ResolvedMailTheme
}

export const MIN_TEXT_CONTRAST = 4.5

const MIN_SHAPE_CONTRAST = 1.6

const isReadable = (one: string, other: string) => contrastRatio(one, other) >= MIN_TEXT_CONTRAST
export const isVisible = (one: string, other: string) => contrastRatio(one, other) >= MIN_SHAPE_CONTRAST

/**
 * White or the theme's text colour, whichever has more contrast with the background. If neither is readable, the
 * default text colour may be better: in a dark theme, white and the text colour are both light.
 */
function chooseTextColor(background: string, text: string): string {
  const best = bestTextColor(background, text)
  const alternative = bestTextColor(background, DEFAULT_MAIL_THEME.text)
  const isBetter = contrastRatio(alternative, background) > contrastRatio(best, background)
  return !isReadable(best, background) && isBetter ? alternative : best
}

/**
 * A theme that has `onBand` counts as resolved and is returned as it is. Pass a theme from outside through
 * `normalizeMailTheme` first, which removes that field.
 */
export function resolveMailTheme(value: unknown): ResolvedMailTheme {
  if (isRecord(value) && 'onBand' in value) return value as unknown as ResolvedMailTheme
  const theme = normalizeMailTheme(value)
  const { card, text, band, accent } = theme
  return {
    ...theme,
    onAccent: theme.onAccent === AUTO_COLOR ? chooseTextColor(accent, text) : theme.onAccent,
    link:
      theme.link === AUTO_COLOR ? ([accent, band].find((one) => isReadable(one, card)) ?? text) : theme.link,
    onBand: chooseTextColor(band, text),
  }
}

const variantCache = new WeakMap<ResolvedMailTheme, Map<string, ResolvedMailTheme>>()

export function mailThemeOnBackground(
  theme: MailTheme | ResolvedMailTheme,
  background: unknown,
): ResolvedMailTheme {
  const resolved = resolveMailTheme(theme)
  const base = resolved.root ?? resolved
  const card = normalizeMailColor(background, base.card)
  if (card === base.card) return base
  const variants = variantCache.get(base) ?? new Map<string, ResolvedMailTheme>()
  const variant = variants.get(card) ?? buildVariant(card, base)
  variantCache.set(base, variants.set(card, variant))
  return variant
}

function buildVariant(card: string, base: ResolvedMailTheme): ResolvedMailTheme {
  const [first, ...others] = ['#ffffff', base.text, DEFAULT_MAIL_THEME.text] as [string, ...string[]]
  const candidate = others.reduce(
    (best, one) => (contrastRatio(one, card) > contrastRatio(best, card) ? one : best),
    first,
  )
  const readable = (...colours: string[]) => colours.find((one) => isReadable(one, card))
  const text = readable(base.text) ?? candidate
  const isAccentInvisible = !isVisible(base.accent, card)
  return {
    ...base,
    card,
    text,
    muted: readable(base.muted, mixColors(text, card, 0.8)) ?? text,
    link: readable(base.link, base.accent) ?? text,
    accent: isAccentInvisible ? text : base.accent,
    onAccent: isAccentInvisible ? card : base.onAccent,
    root: base,
  }
}

export const MAIL_FONT_STACKS: Record<MailFont, Html> = {
  sans: html`Helvetica, Arial, sans-serif`,
  serif: html`Georgia, 'Times New Roman', Times, serif`,
}

interface TypeMetrics {
  size: number
  /** The line height as a multiple of the font size. */
  line: number
}

interface HeadingMetrics extends TypeMetrics {
  spacing?: number
  /** The size and line height on a phone, in pixels. */
  phone?: { size: number; line: number }
}

export const HEADING_METRICS = {
  xl: { size: 42, line: 1.1, spacing: -0.5, phone: { size: 34, line: 38 } },
  xxl: { size: 60, line: 1.1, spacing: -1.5, phone: { size: 44, line: 48 } },
  1: { size: 30, line: 1.25 },
  2: { size: 22, line: 1.25 },
} as const satisfies Record<string, HeadingMetrics>

export const headingMetricsOf = ({ size, level }: HeadingBlock): HeadingMetrics =>
  HEADING_METRICS[size ?? level]

interface TextMetrics extends TypeMetrics {
  weight: number
  /** The space between paragraphs, in pixels. */
  gap: number
  isItalic?: boolean
  isCaps?: boolean
}

const TEXT_STYLE_METRICS: Record<TextStyle | 'body', TextMetrics> = {
  body: { size: 16, line: 1.5, weight: 400, gap: 16 },
  lead: { size: 19, line: 1.5, weight: 400, gap: 16 },
  small: { size: 13, line: 1.55, weight: 400, gap: 10 },
  eyebrow: { size: 12, line: 1.5, weight: 700, gap: 8, isCaps: true },
  quote: { size: 22, line: 1.4, weight: 400, gap: 12, isItalic: true },
}

export const textMetricsOf = ({ style }: TextBlock): TextMetrics => TEXT_STYLE_METRICS[style ?? 'body']

export function mailTextColor(block: MailBlock, theme: ResolvedMailTheme): string {
  const style = block.type === 'text' && block.style
  return style === 'small' ? theme.muted : style === 'eyebrow' ? theme.link : theme.text
}

/** The style for a text in the editor, so that it looks as it will in the e-mail. */
export function mailTextStyle(block: HeadingBlock | TextBlock, theme: MailTheme | ResolvedMailTheme) {
  const resolved = resolveMailTheme(theme)
  const common = {
    fontFamily: MAIL_FONT_STACKS[block.font ?? resolved.font].markup,
    color: mailTextColor(block, resolved),
  }
  if (block.type === 'heading') {
    const { size, line, spacing } = headingMetricsOf(block)
    return {
      ...common,
      fontSize: size,
      lineHeight: `${Math.round(size * line)}px`,
      fontWeight: 700,
      letterSpacing: spacing ?? 'normal',
    }
  }
  const { size, line, weight, isItalic, isCaps } = textMetricsOf(block)
  return {
    ...common,
    fontSize: size,
    lineHeight: `${Math.round(size * line)}px`,
    fontWeight: weight,
    letterSpacing: isCaps ? 2 : 'normal',
    fontStyle: isItalic ? 'italic' : 'normal',
    textTransform: isCaps ? 'uppercase' : 'none',
  }
}

/** `font` is "serif", "sans-serif", a library font such as "g:Lora", or an uploaded font's id, which gives `sans`. */
function chooseMailFont(font: string): MailFont {
  const words = (GRAPHIC_FONTS.find(({ family }) => font === `g:${family}`)?.style ?? font).toLowerCase()
  return words.includes('serif') && !words.includes('sans') ? 'serif' : 'sans'
}

export function mailThemeFromKit(value: BrandKit | null | undefined): MailTheme {
  const kit: BrandKit = toRecord(value)
  const accent = normalizeMailColor(kit.accent, DEFAULT_MAIL_THEME.accent)
  const font = chooseMailFont(parseTextOrEmpty(kit.font))
  if (!isRecord(kit.palette)) {
    return { ...DEFAULT_MAIL_THEME, band: normalizeMailColor(kit.bg, DEFAULT_MAIL_THEME.band), accent, font }
  }
  const { palette } = kit
  const page = normalizeMailColor(palette.background, DEFAULT_MAIL_THEME.page)
  return {
    page,
    card: normalizeMailColor(palette.surface, page),
    text: normalizeMailColor(palette.text, DEFAULT_MAIL_THEME.text),
    muted: normalizeMailColor(palette.muted, normalizeMailColor(palette.text, DEFAULT_MAIL_THEME.muted)),
    band: normalizeMailColor(kit.logoBg, page),
    accent: normalizeMailColor(palette.accent, accent),
    onAccent: normalizeMailColor(palette.onAccent, AUTO_COLOR),
    link: AUTO_COLOR,
    font,
    radius: kit.radius === 'pill' ? 24 : kit.radius === 'square' ? 0 : DEFAULT_MAIL_THEME.radius,
  }
}
