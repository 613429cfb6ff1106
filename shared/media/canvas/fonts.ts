import type { TextLayer } from './layers.ts'

interface GraphicFont {
  family: string
  style: string
}

/** In the `font` of a text layer, these families have the prefix "g:", as in "g:Lora". */
export const GRAPHIC_FONTS: readonly GraphicFont[] = [
  { family: 'Inter', style: 'clean sans' },
  { family: 'Montserrat', style: 'geometric sans' },
  { family: 'Poppins', style: 'friendly sans' },
  { family: 'Raleway', style: 'elegant sans' },
  { family: 'Nunito', style: 'rounded sans' },
  { family: 'Oswald', style: 'condensed' },
  { family: 'Bebas Neue', style: 'bold display' },
  { family: 'Anton', style: 'heavy display' },
  { family: 'Playfair Display', style: 'serif display' },
  { family: 'Lora', style: 'serif' },
  { family: 'Merriweather', style: 'serif' },
  { family: 'DM Serif Display', style: 'serif display' },
  { family: 'Dancing Script', style: 'script' },
  { family: 'Pacifico', style: 'script' },
  { family: 'Caveat', style: 'handwriting' },
  { family: 'Space Grotesk', style: 'techy sans' },
]

/** The font that is drawn for each generic name, so that a picture looks the same on every device. */
const SYSTEM_FONTS = { 'sans-serif': 'Open Sans', serif: 'Source Serif 4' } as const

type SystemFont = keyof typeof SYSTEM_FONTS

export const isSystemFont = (font: string): font is SystemFont => Object.hasOwn(SYSTEM_FONTS, font)

export const isLibraryFont = (font: string): boolean =>
  GRAPHIC_FONTS.some(({ family }) => font === `g:${family}`)

const FONT_STYLES = { 400: '400Regular', 600: '600SemiBold', 700: '700Bold', 800: '800ExtraBold' } as const

type FontWeight = keyof typeof FONT_STYLES

export const FONT_WEIGHTS = [400, 600, 700, 800] as const satisfies FontWeight[]

const nearestFontWeight = (weight: number): FontWeight => FONT_WEIGHTS.findLast((one) => one <= weight) ?? 400

/** Of a library font, only the regular and the bold file are used. */
export const libraryWeight = (weight: number): 400 | 700 => (weight >= 600 ? 700 : 400)

/**
 * Identifies the font file that a text layer needs. For an uploaded font, weight and style make no difference, because
 * it has only one file.
 */
export function glyphFontKey({
  font,
  weight,
  italic,
}: Pick<TextLayer, 'font' | 'weight' | 'italic'>): string {
  if (isLibraryFont(font)) return `${font}:${libraryWeight(weight)}`
  return isSystemFont(font) ? `${font}:${nearestFontWeight(weight)}${italic ? ':italic' : ''}` : font
}

/** Path of a family's font file in node_modules. */
export function fontFile(family: string, weight: FontWeight, isItalic = false): string {
  const cut = `${FONT_STYLES[weight]}${isItalic ? '_Italic' : ''}`
  const folder = family.toLowerCase().replaceAll(' ', '-')
  return `@expo-google-fonts/${folder}/${cut}/${family.replaceAll(' ', '')}_${cut}.ttf`
}

export const systemFontFile = (font: SystemFont, weight: number, isItalic: boolean): string =>
  fontFile(SYSTEM_FONTS[font], nearestFontWeight(weight), isItalic)
