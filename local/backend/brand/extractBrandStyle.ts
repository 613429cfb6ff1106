/*
 * Derives a brand's colours, button shape and fonts from the styles of a web page. `rankColors`
 * finds the accent, the surface and the muted colour one after another, each time excluding some
 * colours that already have a role, so the order of the steps matters. Buttons, recognised by
 * their background colour, decide the corner radius and, if there are any, the accent. Fonts are
 * read as CSS lists and then mapped to names that the kit can use.
 */
import {
  type BrandKit,
  type BrandPalette,
  type ButtonRadius,
  MAX_EXTRA_COLORS,
} from '../../../shared/brand/kit.ts'
import { GRAPHIC_FONTS } from '../../../shared/media/canvas/fonts.ts'
import { readFromClosest, type WebPage } from './loadWebPage.ts'

interface ExtractedBrandStyle {
  kit: BrandKit
  /** `exact` is true if `kit.font` is the heading font itself, not just a similar one. */
  fonts: { heading: string; body: string; exact: boolean }
}

/**
 * The colour may be undefined, so that callers can pass on what `colorOf` returns; `rankColors`
 * skips such uses.
 */
type ColorUse = [color: string | undefined, weight: number]

export function extractBrandStyle(page: WebPage): ExtractedBrandStyle {
  const palette = extractPalette(page)
  const { background: bg, text, accent } = palette
  const headingFonts = findFontFamily(page, 'h1, h2, h3')
  const bodyFonts = findFontFamily(page, 'p, body')
  const heading = findNamedFont(headingFonts)
  // The body fonts stand in only when no heading font was found. `heading` is then empty, which
  // makes `exact` false.
  const font = findClosestFont(headingFonts || bodyFonts)
  return {
    kit: { bg, text, accent, palette, radius: extractButtonRadius(page), font },
    fonts: { heading, body: findNamedFont(bodyFonts), exact: heading !== '' && font === `g:${heading}` },
  }
}

function extractPalette(page: WebPage): BrandPalette {
  const { document, colorOf } = page
  const { body, documentElement } = document
  const elements = [...body.querySelectorAll('*')]
  const background = colorOf(body, 'background-color') ?? colorOf(documentElement, 'background-color')
  const text = colorOf(body, 'color') ?? colorOf(documentElement, 'color')

  const buttons = findButtons(page)
  // The text colour is excluded, so a page with black text, two black buttons and a red one gets
  // red as its accent. Link colours count only on a page without buttons.
  const [accent] = rankColors(
    buttons.length > 0
      ? buttons.map((button) => [colorOf(button, 'background-color'), 1])
      : [...document.links].map((link) => [colorOf(link, 'color'), 1]),
    [text],
  )
  // If the accent came from links or wasn't found, no button matches it and `onAccent` stays
  // undefined.
  const button = buttons.find((one) => colorOf(one, 'background-color') === accent)
  const onAccent = button && colorOf(button, 'color')

  const contentElements = elements.filter(
    (element) => !element.closest('header, footer, nav') && !buttons.includes(element),
  )
  const [surface] = rankColors(
    contentElements.map((element) => [
      colorOf(element, 'background-color'),
      element.textContent?.length ?? 0,
    ]),
    [background],
  )
  // Unlike for the surface, elements in the footer count here.
  const textElements = elements.filter(
    (element) => !element.closest('header, nav') && !buttons.includes(element),
  )
  // Needs `accent` and `surface` first, because the muted colour must differ from both.
  // `textContent` includes nested text, so the colour of a large container weighs more than that
  // of a single word.
  const [muted] = rankColors(
    textElements.map((element) => [colorOf(element, 'color'), element.textContent?.length ?? 0]),
    [text, accent, background, surface],
  )

  const roles = { background, surface, text, muted, accent, onAccent }
  // An element adds one use per property, so a colour that is both its text and its top border
  // counts twice.
  const allUses = elements.flatMap((element) =>
    COLOR_PROPERTIES.map((property): ColorUse => [colorOf(element, property), 1]),
  )
  return { ...roles, extras: rankColors(allUses, Object.values(roles)).slice(0, MAX_EXTRA_COLORS) }
}

const COLOR_PROPERTIES = ['background-color', 'color', 'border-top-color', 'border-left-color']

function rankColors(uses: ColorUse[], excluded: (string | undefined)[]): string[] {
  const weights = new Map<string, number>()
  for (const [color, weight] of uses) {
    if (color && !excluded.includes(color)) weights.set(color, (weights.get(color) ?? 0) + weight)
  }
  return [...weights].sort(([, a], [, b]) => b - a).map(([color]) => color)
}

const findButtons = ({ document, colorOf }: WebPage): Element[] =>
  [...document.querySelectorAll('a, button, input[type="submit"]')].filter((element) =>
    colorOf(element, 'background-color'),
  )

function extractButtonRadius(page: WebPage): ButtonRadius | undefined {
  const [button] = findButtons(page)
  if (!button) return undefined
  const radius = page.styleOf(button, 'border-radius') ?? '0'
  const size = Number.parseFloat(radius)
  // Catches zero and also `NaN`, which `parseFloat` gives for a value that doesn't begin with a
  // number.
  if (!size) return 'square'
  // Takes one em or rem as 16 pixels: "1.5rem" becomes 24 and a pill, "1rem" becomes 16 and
  // rounded.
  const pixels = /\dr?em/.test(radius) ? size * 16 : size
  // A percentage above zero is a pill whatever its size, even "10%".
  return pixels >= 24 || radius.endsWith('%') ? 'pill' : 'rounded'
}

/**
 * `querySelector` follows document order, so an h2 above the h1 is the one that is read.
 */
const findFontFamily = ({ document, styleOf }: WebPage, selector: string): string =>
  readFromClosest(document.querySelector(selector), (element) => styleOf(element, 'font-family')) ?? ''

const GENERIC_FONT =
  /^(?:serif|sans-serif|monospace|cursive|fantasy|system-ui|ui-.*|-apple-system|BlinkMacSystemFont)$/

/**
 * The quotation marks must go, or the names wouldn't equal those in `GRAPHIC_FONTS`.
 */
const splitFontFamily = (fonts: string): string[] =>
  fonts.split(',').map((name) => name.trim().replace(/^["']|["']$/g, ''))

const findNamedFont = (fonts: string): string =>
  splitFontFamily(fonts).find((name) => name && !GENERIC_FONT.test(name)) ?? ''

function findClosestFont(fonts: string): string | undefined {
  if (!fonts) return undefined
  const family = findNamedFont(fonts)
  if (GRAPHIC_FONTS.some((font) => font.family === family)) return `g:${family}`
  // Compares whole names, so "Georgia, serif" gives serif while "Arial, sans-serif" doesn't.
  return splitFontFamily(fonts).includes('serif') ? 'serif' : 'sans-serif'
}
