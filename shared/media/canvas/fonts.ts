import { GRAPHIC_FONTS } from './graphicFonts.ts'
import type { TextLayer } from './layers.ts'

/** What stands for these two in a picture, so that everybody sees the same. */
export const SYSTEM_FONTS = { 'sans-serif': 'Open Sans', serif: 'Source Serif 4' } as const

export type SystemFont = keyof typeof SYSTEM_FONTS

export const isSystemFont = (font: string): font is SystemFont => Object.hasOwn(SYSTEM_FONTS, font)

/** Any other font is the id of one that the workspace has uploaded. */
export const isLibraryFont = (font: string): boolean =>
  GRAPHIC_FONTS.some(({ family }) => font === `g:${family}`)

const CUTS = { 400: '400Regular', 600: '600SemiBold', 700: '700Bold', 800: '800ExtraBold' } as const

export type FontWeight = keyof typeof CUTS

export const FONT_WEIGHTS = [400, 600, 700, 800] as const satisfies FontWeight[]

/** The next lighter weight that fonts are drawn in. */
const drawnWeight = (weight: number): FontWeight => FONT_WEIGHTS.findLast((one) => one <= weight) ?? 400

/** Names the file that a text is drawn from. The library has regular and bold; an uploaded font is one file. */
export function glyphFontKey({
  font,
  weight,
  italic,
}: Pick<TextLayer, 'font' | 'weight' | 'italic'>): string {
  if (isLibraryFont(font)) return `${font}:${weight >= 600 ? 700 : 400}`
  return isSystemFont(font) ? `${font}:${drawnWeight(weight)}${italic ? ':italic' : ''}` : font
}

/** Where a family's file lies among the packages. */
export function fontFile(family: string, weight: FontWeight, isItalic = false): string {
  const cut = `${CUTS[weight]}${isItalic ? '_Italic' : ''}`
  const folder = family.toLowerCase().replaceAll(' ', '-')
  return `@expo-google-fonts/${folder}/${cut}/${family.replaceAll(' ', '')}_${cut}.ttf`
}

/** The file of a text in one of the two fonts that every picture can use. */
export const systemFontFile = (font: SystemFont, weight: number, isItalic: boolean): string =>
  fontFile(SYSTEM_FONTS[font], drawnWeight(weight), isItalic)
