/*
 * Defines the look of a brand as it is stored, and derives values from it that can be shown.
 * `normalizeKit` drops what is invalid in stored data, so its result may lack any field. The gaps
 * are filled later and separately: `withBrandDefaults` completes the basic style,
 * `normalizePalette` gives a colour for each role, and `brandPaletteColors` lists the distinct
 * valid colours.
 */
import { bestTextColor, parseColor } from '../colors.ts'
import { GRAPHIC_FONTS } from '../media/canvas/fonts.ts'
import {
  createNormalizer,
  isRecord,
  parseId,
  parseList,
  parseOption,
  parseText,
  toRecord,
} from '../stored.ts'

/** In the order in which the colours are shown. */
export const PALETTE_ROLES = ['background', 'surface', 'text', 'muted', 'accent', 'onAccent'] as const

export type PaletteRole = (typeof PALETTE_ROLES)[number]

export const MAX_EXTRA_COLORS = 8

export interface BrandPalette extends Partial<Record<PaletteRole, string>> {
  /** Brand colours without a role. */
  extras: string[]
}

export type FullPalette = Record<PaletteRole, string> & { extras: string[] }

/**
 * A new key here also extends `ButtonRadius` and `BUTTON_RADII`, and through them the values that
 * `normalizeKit` accepts.
 */
export const BUTTON_RADIUS_PX = { pill: 999, rounded: 8, square: 0 } as const

export type ButtonRadius = keyof typeof BUTTON_RADIUS_PX

export const BUTTON_RADII = Object.keys(BUTTON_RADIUS_PX) as ButtonRadius[]

export interface BrandKit {
  bg?: string
  accent?: string
  text?: string
  /** "sans-serif", "serif", "g:" and a font family such as "g:Lora", or the id of an uploaded font. */
  font?: string
  logoMediaId?: string | null
  /** The colour behind a logo that is hard to see on the background. */
  logoBg?: string | null
  palette?: BrandPalette
  radius?: ButtonRadius
  scannedAt?: string
}

export const DEFAULT_BRAND_STYLE = {
  bg: '#0f2a3a',
  accent: '#f4b860',
  text: '#ffffff',
  font: 'sans-serif',
  logoMediaId: null,
} as const

/**
 * Spreading null or undefined adds nothing, so a missing kit gives the plain defaults. A key that
 * is present but null or undefined still replaces its default.
 */
export const withBrandDefaults = (kit: BrandKit | null | undefined) => ({ ...DEFAULT_BRAND_STYLE, ...kit })

export type BrandStyle = ReturnType<typeof withBrandDefaults>

const normalizeStoredPalette = createNormalizer<BrandPalette>({
  background: parseColor,
  surface: parseColor,
  text: parseColor,
  muted: parseColor,
  accent: parseColor,
  onAccent: parseColor,
  // The cut comes after parsing: 1000 valid colours end up as 8.
  extras: (value) => parseList(value, parseColor).slice(0, MAX_EXTRA_COLORS),
})

export const normalizeKit = createNormalizer<BrandKit>({
  bg: parseColor,
  accent: parseColor,
  text: parseColor,
  font: parseId,
  logoMediaId: parseId,
  logoBg: parseColor,
  palette: (value) => (isRecord(value) ? normalizeStoredPalette(value) : undefined),
  radius: (value) => parseOption(value, BUTTON_RADII),
  scannedAt: parseText,
})

/**
 * A role's own colour comes first, then the kit's basic one, then a related role. With only `bg`
 * #0f2a3a, the surface becomes #0f2a3a too. `onAccent` is computed instead: #1d2a33 for the accent
 * #f4b860. Because of `||`, an empty string falls through like a missing value.
 */
export function normalizePalette(kit: BrandKit): FullPalette {
  const stored = toRecord(kit.palette) as Partial<BrandPalette>
  const background = stored.background || kit.bg || ''
  const text = stored.text || kit.text || ''
  const accent = stored.accent || kit.accent || ''
  return {
    background,
    surface: stored.surface || background,
    text,
    muted: stored.muted || text,
    accent,
    onAccent: stored.onAccent || bestTextColor(accent),
    extras: Array.isArray(stored.extras) ? stored.extras : [],
  }
}

export function brandPaletteColors(kit: BrandKit | null | undefined): string[] {
  const { bg, accent, text, palette } = kit ?? {}
  const extras = Array.isArray(palette?.extras) ? palette.extras : []
  // An invalid or missing colour becomes an empty array, which `flatMap` flattens away.
  const colors = [bg, accent, text, palette?.surface, palette?.muted, ...extras].flatMap(
    (color) => parseColor(color) ?? [],
  )
  const spellings = colors.map((color) => color.toLowerCase())
  // Keeps a colour only where its lower-case spelling occurs first, so #f4b860 followed by #F4B860
  // leaves #f4b860. The order of the list above decides whose spelling stays.
  return colors.filter((color, index) => spellings.indexOf(color.toLowerCase()) === index)
}

const SANS = 'Helvetica, Arial, sans-serif'

/** Consists of system fonts, so that a preview needn't load the kit's font. */
export function previewFontStack(font: string | undefined): string {
  if (font === 'serif') return 'Georgia, "Times New Roman", serif'
  // A font that isn't listed, such as an uploaded one, gets no style and so the sans-serif stack.
  const style = GRAPHIC_FONTS.find(({ family }) => font === `g:${family}`)?.style ?? ''
  // "sans-serif" contains "serif" too, hence the second check.
  return style.includes('serif') && !style.includes('sans') ? 'Georgia, serif' : SANS
}
