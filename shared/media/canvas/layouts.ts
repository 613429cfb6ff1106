/*
 * Builds the starting page of a design from a template key, a canvas size, a brand kit and
 * optional texts. Small helpers convert measures to the chosen canvas and fill empty text slots,
 * and a table of functions describes each layout with them. The key is resolved last, and only the
 * chosen function runs. Layouts on a photo check their brand colours for contrast or draw their
 * own background, while those on the brand background use the colours unchanged.
 */
import { type BrandKit, withBrandDefaults } from '../../brand/kit.ts'
import { contrastRatio } from '../../colors.ts'
import type { MainLanguage } from '../../locales.ts'
import { parseOption } from '../../stored.ts'
import type { PostTemplateTexts } from '../../workspaces/starters/postTemplates.ts'
import { type CanvasPage, newCanvasPage } from './document.ts'
import { rectLayer, textLayer } from './layers.ts'
import { CANVAS_SIZES, canvasSizeOf } from './sizes.ts'

/** The editor offers the templates in this order. */
export const TEMPLATE_KEYS = ['blank', 'tip', 'quote', 'pill', 'split', 'stats', 'announce'] as const

export type TemplateKey = (typeof TEMPLATE_KEYS)[number]

/**
 * A new layout that relies on a photo must be listed here too, or it is built even when `hasPhoto`
 * is false.
 */
export const PHOTO_LAYOUTS: readonly TemplateKey[] = ['tip', 'quote', 'pill', 'split']

/**
 * `buildTemplateLayers` falls back to the English texts only. Swedish ones appear only if the
 * caller passes them as `texts`.
 */
export const TEMPLATE_TEXTS: Record<MainLanguage, PostTemplateTexts> = {
  en: {
    label: 'LABEL',
    headline: 'Headline goes here',
    body: 'One or two sentences of body text.',
    quote: 'A quote that sounds like you.',
    name: 'Name',
    stat: '3 min',
    statText: 'What the number means.',
    big: '12 SERIES',
    pill: 'Bundle',
    line: 'One line of body text.',
    url: 'www.example.com',
  },
  sv: {
    label: 'ETIKETT',
    headline: 'Här står rubriken',
    body: 'En eller två meningar om det du vill berätta.',
    quote: 'Ett citat som låter som du.',
    name: 'Namn',
    stat: '3 min',
    statText: 'Vad siffran betyder.',
    big: '12 DELAR',
    pill: 'Paket',
    line: 'En rad text.',
    url: 'www.example.se',
  },
}

/**
 * Contrast is measured against this one dark grey, because the photo's own pixels are not known
 * here.
 */
const DARKENED_PHOTO = '#333333'

/**
 * A brand colour as dark as the grey itself has a ratio of 1, so it becomes white.
 */
const makeLegibleOnPhoto = (color: string): string =>
  contrastRatio(color, DARKENED_PHOTO) < 3 ? '#ffffff' : color

/**
 * The caller adds the photo layer. Without a photo, a layout that needs one falls back to "announce". An empty `url` is
 * left out.
 */
export function buildTemplateLayers(
  key: string,
  size: string,
  brand: BrandKit,
  hasPhoto: boolean,
  texts: Partial<PostTemplateTexts> = {},
): CanvasPage {
  // An unknown size gives the 1080 × 1080 canvas.
  const { width, height } = CANVAS_SIZES[canvasSizeOf(size)]
  const { bg, accent, text, font } = withBrandDefaults(brand)
  // Measures are written for a canvas 1080 wide. On the 1200 wide one, a margin of 90 becomes 100
  // and a font size of 64 becomes 71.
  const scaled = (pixels: number) => Math.round((pixels * width) / 1080)
  // Vertical positions follow the height, but font sizes follow the width. On 1200 × 675, text
  // therefore grows while the gaps between layers shrink.
  const down = (share: number) => Math.round(height * share)
  const across = (margin: number) => ({ x: scaled(margin), w: width - scaled(2 * margin) })
  // `||` makes an empty text fall back as well as a missing one. `fields` comes last, so a layout
  // could override the font or text.
  const addText = (slot: keyof PostTemplateTexts, fields: Parameters<typeof textLayer>[0]) =>
    textLayer({ font, text: texts[slot] || TEMPLATE_TEXTS.en[slot], ...fields })
  const label = (color: string) =>
    addText('label', {
      ...across(90),
      y: down(0.28),
      size: scaled(22),
      weight: 700,
      color,
      letterSpacing: scaled(3),
      upper: true,
    })

  const layouts: Record<TemplateKey, () => CanvasPage> = {
    blank: () => newCanvasPage(),
    tip: () =>
      newCanvasPage('#ffffff', [
        rectLayer({ x: 0, y: 0, w: width, h: height, opacity: 0.5 }),
        label(makeLegibleOnPhoto(accent)),
        addText('headline', {
          ...across(90),
          y: down(0.33),
          size: scaled(64),
          weight: 800,
          color: makeLegibleOnPhoto(text),
        }),
        addText('body', {
          ...across(120),
          y: down(0.55),
          size: scaled(30),
          weight: 400,
          color: makeLegibleOnPhoto(text),
        }),
      ]),
    // The rectangle covers the canvas from 45% down to the bottom edge, so both texts, at 58% and
    // 82%, start on it.
    quote: () =>
      newCanvasPage('#ffffff', [
        rectLayer({ x: 0, y: down(0.45), w: width, h: down(0.55), opacity: 0.55 }),
        addText('quote', {
          ...across(90),
          y: down(0.58),
          size: scaled(40),
          weight: 600,
          italic: true,
          color: makeLegibleOnPhoto(text),
        }),
        addText('name', {
          ...across(90),
          y: down(0.82),
          size: scaled(22),
          weight: 600,
          color: makeLegibleOnPhoto(accent),
        }),
      ]),
    pill: () =>
      newCanvasPage('#ffffff', [
        addText('big', {
          ...across(90),
          y: down(0.55),
          size: scaled(120),
          weight: 800,
          upper: true,
          lineHeight: 1,
        }),
        addText('pill', {
          ...across(240),
          y: down(0.7),
          size: scaled(96),
          weight: 800,
          bg: accent,
          bgRadius: scaled(40),
          pad: scaled(28),
          lineHeight: 1.1,
        }),
      ]),
    // The opaque rectangle in the brand background hides the lowest 38% of the photo. Both texts
    // start on it, so their colours need no contrast check.
    split: () => {
      const left = { ...across(70), align: 'left' } as const
      return newCanvasPage('#ffffff', [
        rectLayer({ x: 0, y: down(0.62), w: width, h: down(0.38), fill: bg, opacity: 1 }),
        addText('headline', { ...left, y: down(0.66), size: scaled(56), weight: 800, color: text }),
        addText('line', { ...left, y: down(0.84), size: scaled(26), weight: 400, color: accent }),
      ])
    },
    stats: () =>
      newCanvasPage(bg, [
        addText('stat', {
          ...across(60),
          y: down(0.3),
          size: scaled(170),
          weight: 800,
          color: accent,
          lineHeight: 1,
        }),
        addText('statText', { ...across(120), y: down(0.55), size: scaled(34), weight: 400, color: text }),
      ]),
    announce: () => {
      const frame = scaled(48)
      // Placed from the bottom edge, not by a share of the height, to stay just inside the frame:
      // at 1080 × 1080 it starts at 970, and the frame ends at 1032. Only an empty `url` drops it;
      // a missing one shows the placeholder.
      const url = addText('url', {
        ...across(90),
        y: height - scaled(110),
        size: scaled(22),
        weight: 600,
        color: accent,
      })
      return newCanvasPage(bg, [
        rectLayer({
          x: frame,
          y: frame,
          w: width - scaled(96),
          h: height - scaled(96),
          fill: 'none',
          opacity: 1,
          stroke: accent,
          strokeWidth: scaled(3),
        }),
        label(accent),
        addText('headline', { ...across(90), y: down(0.34), size: scaled(72), weight: 800, color: text }),
        addText('body', { ...across(120), y: down(0.58), size: scaled(30), weight: 400, color: text }),
        ...(texts.url === '' ? [] : [url]),
      ])
    },
  }
  const knownKey = parseOption(key, TEMPLATE_KEYS)
  // "quote" without a photo and an unknown key both end up as "announce", while "stats" needs no
  // photo.
  const isPossible = knownKey && (hasPhoto || !PHOTO_LAYOUTS.includes(knownKey))
  return layouts[isPossible ? knownKey : 'announce']()
}
