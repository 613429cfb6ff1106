/*
 * Turns the layers of a canvas page into SVG markup in array order, so later layers cover earlier
 * ones. `drawLayer` picks the drawing by kind, and attributes are escaped in `element`, where the
 * markup is put together. Text is placed by `layoutTextLayer`; a loaded font then draws it as
 * outlines, while a missing one leaves text elements for the viewer's own fonts.
 */
import { escapeHtml } from '../../html.ts'
import type { CanvasPage } from './document.ts'
import { glyphFontKey } from './fonts.ts'
import type { GlyphFont } from './glyphFont.ts'
import type { CanvasLayer, RectLayer, TextLayer } from './layers.ts'
import { CANVAS_SIZES, canvasSizeOf } from './sizes.ts'
import { layoutTextLayer, pillBox } from './textLayout.ts'

/** Loaded fonts by their `glyphFontKey`. */
export type GlyphFonts = Partial<Record<string, GlyphFont>>

interface Composition extends CanvasPage {
  size: string
}

/**
 * XML 1.0 forbids these characters even in escaped form, so they have to be removed. With the `u`
 * flag a surrogate pair counts as one character: an emoji stays, but a lone half goes.
 */
const NOT_IN_XML = /[^\t\n\r\u{20}-\u{d7ff}\u{e000}-\u{fffd}\u{10000}-\u{10ffff}]/gu

const escapeXml = (text: unknown): string => escapeHtml(String(text ?? '').replace(NOT_IN_XML, ''))

type Attributes = Record<string, string | number | undefined>

/** Escapes the attributes. `content` must already be valid XML. */
function element(name: string, attributes: Attributes, content?: string): string {
  // Only undefined leaves an attribute out. Zero is written, as in `rx="0"`.
  const written = Object.entries(attributes).flatMap(([key, value]) =>
    value === undefined ? [] : ` ${key}="${escapeXml(value)}"`,
  )
  return `<${name}${written.join('')}${content === undefined ? '/>' : `>${content}</${name}>`}`
}

/** Renders a page as SVG, without its photo and logo. The photo belongs behind the SVG, and the logo in front of it. */
export function renderCompositionSvg({ size, bg, layers }: Composition, fonts: GlyphFonts = {}) {
  const { width, height } = CANVAS_SIZES[canvasSizeOf(size)]
  // A photo layer with an empty `mediaId` shows nothing, so the background must still be drawn.
  const hasPhoto = layers.some((layer) => layer.kind === 'photo' && layer.mediaId)
  const page = { width, height }
  const drawn = layers.flatMap((layer) => drawLayer(layer, page, fonts))
  // The photo lies behind the SVG, so a filled rectangle here would hide it.
  const background = bg && !hasPhoto ? [element('rect', { ...page, fill: bg })] : []
  const root = { ...page, viewBox: `0 0 ${width} ${height}`, xmlns: 'http://www.w3.org/2000/svg' }
  return { svg: element('svg', root, `\n${[...background, ...drawn].join('\n')}\n`), ...page }
}

function drawLayer(layer: CanvasLayer, page: { width: number; height: number }, fonts: GlyphFonts): string[] {
  if (layer.kind === 'photo') {
    const { darken } = layer
    // The overlay covers the full page: `darken` 0.4 gives a black rectangle at 40 % opacity.
    return darken > 0 ? [element('rect', { ...page, fill: '#000000', opacity: darken })] : []
  }
  if (layer.kind === 'rect') return [drawRect(layer)]
  if (layer.kind === 'text') return drawText(layer, fonts[glyphFontKey(layer)] ?? null)
  return []
}

const drawRect = ({ x, y, w, h, radius, fill, opacity, stroke, strokeWidth = 2 }: RectLayer): string =>
  element('rect', {
    x,
    y,
    width: w,
    height: h,
    rx: radius,
    fill,
    opacity,
    ...(stroke ? { stroke, 'stroke-width': strokeWidth } : {}),
  })

function drawText(layer: TextLayer, font: GlyphFont | null): string[] {
  const { size, bg, bgRadius, color, letterSpacing, opacity = 1 } = layer
  const layout = layoutTextLayer(layer, font)
  const pills = layout.lines.map((line) => {
    const { x, y, width, height } = pillBox(line, size, layout)
    const box = { x: x.toFixed(1), y: y.toFixed(1), width: width.toFixed(1), height: height.toFixed(1) }
    return element('rect', { ...box, rx: bgRadius, fill: bg as string })
  })
  // Empty lines need no element. The layout has already counted them in the positions of the lines
  // below.
  const texts = layout.lines
    .filter(({ text }) => text)
    .map(({ text, x, y }) =>
      font
        ? element('path', { d: font.path(text, x, y, size, letterSpacing), fill: color })
        : element(
            'text',
            { x: x.toFixed(1), y: y.toFixed(1), ...buildFallbackStyle(layer) },
            escapeXml(text),
          ),
    )
  // All backgrounds come before all texts, so the background of one line can't cover letters of
  // the line above.
  const drawn = [...(bg ? pills : []), ...texts]
  // Opacity is set on a group so that background and text fade as one picture. Set on each
  // element, the background would show through the letters.
  return opacity < 1 ? [element('g', { opacity }, `\n${drawn.join('\n')}\n`)] : drawn
}

const buildFallbackStyle = ({ font, size, weight, italic, letterSpacing, color }: TextLayer): Attributes => ({
  fill: color,
  'font-family': font === 'serif' ? 'serif' : 'sans-serif',
  'font-size': size,
  'font-weight': weight,
  'font-style': italic ? 'italic' : undefined,
  'letter-spacing': letterSpacing || undefined,
})
