/*
 * Exercises the canvas code through its exported functions, from building and rescaling layers to
 * wrapping text and rendering the SVG. No font file is loaded: text is measured by a plain
 * `measure` function or, when the font is null, by the built-in estimate, so the expected numbers
 * can be worked out by hand. Layer ids are new on each call, so a test that compares separately
 * built layers has to strip them or match selected fields.
 */
import { expect, test } from 'vitest'
import { renderCompositionSvg } from './compositionSvg.ts'
import { normalizeCanvasPage } from './document.ts'
import { glyphFontKey } from './fonts.ts'
import { photoLayer, rescaleLayers, textLayer } from './layers.ts'
import { buildTemplateLayers } from './layouts.ts'
import { orderWordsVisually } from './orderWordsVisually.ts'
import { adjustCssFilter, normalizeAdjust, PHOTO_FILTERS } from './photoAdjust.ts'
import { CANVAS_SIZES } from './sizes.ts'
import { estimateTextWidth, layoutTextLayer, wrapTextLines } from './textLayout.ts'

test('layers are scaled to another page size, except photos, which always cover the page', () => {
  const photo = photoLayer('m1')
  const text = textLayer({ x: 90, y: 400, w: 900, size: 64, pad: 18 })
  // The wider page scales by 10/9 across and 5/8 down: x 90 becomes 100, y 400 becomes 250, and
  // the font size follows the width, 64 to 71.
  const [wide, same] = rescaleLayers([text, photo], CANVAS_SIZES['1x1'], CANVAS_SIZES['16x9'])
  expect(wide).toEqual({ ...text, x: 100, y: 250, w: 1000, size: 71 })
  // Checks identity and not just equality: a photo has no box to scale, so the same object comes
  // back.
  expect(same).toBe(photo)
  const [tall] = rescaleLayers([text], CANVAS_SIZES['1x1'], CANVAS_SIZES['9x16'])
  expect(tall).toMatchObject({ y: 711, size: 64 })
})

test('photo settings are clamped, and formatted as CSS filters', () => {
  // Numbers outside the range go to its nearest end, a value that is not a number becomes the
  // neutral 1, and unknown keys are dropped.
  expect(normalizeAdjust({ brightness: 3, contrast: 'abc', saturation: -1, other: 1 })).toEqual({
    brightness: 1.5,
    contrast: 1,
    saturation: 0,
    mono: false,
  })
  // The strings follow the order in which `PHOTO_FILTERS` declares its entries. Neutral parts are
  // left out, so the first entry gives `none`.
  expect(Object.values(PHOTO_FILTERS).map((adjust) => adjustCssFilter({ adjust }))).toEqual([
    'none',
    'brightness(1.02) contrast(1.12) saturate(1.35)',
    'contrast(1.25) saturate(1.1)',
    'brightness(1.06) contrast(0.9) saturate(0.9)',
    'brightness(1.1) contrast(0.82) saturate(0.75)',
    'contrast(1.08) grayscale(1)',
    'brightness(0.92) contrast(1.3) grayscale(1)',
  ])
})

// Library fonts have two weights and ignore italics, so 600 becomes 700. Generic fonts round down
// to the nearest weight, 650 to 600, but not below 400. Any other name is returned as it is.
test.each([
  [{ font: 'g:Lora', weight: 600 }, 'g:Lora:700'],
  [{ font: 'g:Lora', weight: 400, italic: true }, 'g:Lora:400'],
  [{ font: 'serif', weight: 650, italic: true }, 'serif:600:italic'],
  [{ font: 'sans-serif', weight: 100 }, 'sans-serif:400'],
  [{ font: 'f1', weight: 800 }, 'f1'],
])('%o is drawn from the file %s', (fields, key) => {
  expect(glyphFontKey(textLayer(fields))).toBe(key)
})

test('text wraps between words, and a long word is not split', () => {
  // Each character is 1 wide, so "a b" measures 3 and has to break at a width of 2.
  const measure = (text: string) => text.length
  expect(wrapTextLines('a b', measure, 2)).toEqual(['a', 'b'])
  expect(wrapTextLines('one\n\ntwo', measure, 9)).toEqual(['one', '', 'two'])
  expect(wrapTextLines('ett  jättelångtord till', measure, 6)).toEqual(['ett', 'jättelångtord', 'till'])
  expect(wrapTextLines('', measure, 9)).toEqual([''])
  // Ten characters at 0.55 of the size 40 make 220, and the nine gaps of 2 between them add 18.
  expect(estimateTextWidth('0123456789', 40, 2)).toBeCloseTo(238)
})

test('a line in Hebrew begins at the right, and its numbers are read from the left', () => {
  // The result lists words from left to right as drawn. The Hebrew word comes first in the text
  // and so ends up last, while the two number groups keep their own order.
  expect(orderWordsVisually('פתוח 9-17 ☎ 08-123 456')).toEqual(['08-123', '456', '☎', '9-17', 'פתוח'])
  expect(orderWordsVisually('Salong שלום עולם nu')).toEqual(['Salong', 'עולם', 'שלום', 'nu'])
})

test('text is aligned within its box, with padding for a background', () => {
  const text = textLayer({ x: 100, y: 200, w: 400, text: 'ab cd', size: 100, lineHeight: 1 })
  // By the estimate each word is 110 wide and both together 275, so a box of 120 gives two lines.
  // Baselines lie 0.8 of the size below the top of each line: 200 + 80, then 100 further down.
  const { lines, height } = layoutTextLayer({ ...text, w: 120 }, null)
  expect([lines.map(({ y }) => y), height]).toEqual([[280, 380], 200])
  const starts = (['left', 'center', 'right'] as const).map((align) => {
    const layout = layoutTextLayer({ ...text, text: 'ab', align, bg: '#f4b860', pad: 28 }, null)
    return [layout.lines[0]?.x, layout.height]
  })
  // "ab" is 110 wide. Left starts at 100 + 28, centre at 300 - 55, and right at 500 - 28 - 110.
  // The height is one line of 100 plus the padding twice.
  expect(starts).toEqual([
    [128, 156],
    [245, 156],
    [362, 156],
  ])
})

test('layouts are scaled to every page size', () => {
  const { layers } = buildTemplateLayers('tip', '16x9', {}, true)
  expect(layers.slice(1)).toMatchObject([
    { x: 100, y: 189, w: 1000, size: 24, color: '#f4b860' },
    { y: 223, size: 71 },
    { x: 133, y: 371, w: 933, size: 33, text: 'One or two sentences of body text.' },
  ])
  const colors = (text: string, accent: string) =>
    buildTemplateLayers('tip', '1x1', { text, accent }, true).layers.map(
      (layer) => 'color' in layer && layer.color,
    )
  // The first layer is the photo, which has no colour, hence `false`. Light brand colours are kept
  // on a photo, but the dark pair below gives way to white.
  expect(colors('#fff7ed', '#fbbf24')).toEqual([false, '#fbbf24', '#fff7ed', '#fff7ed'])
  expect(colors('#3a2430', '#8b2f4c')).toEqual([false, '#ffffff', '#ffffff', '#ffffff'])

  const bare = (key: string, hasPhoto: boolean) => {
    const page = buildTemplateLayers(key, '4x5', { bg: '#123456' }, hasPhoto, { headline: 'Öppet hus' })
    return { ...page, layers: page.layers.map(({ id, ...layer }) => layer) }
  }
  // Without a photo `quote` gives the same page as `announce`, and so does an unknown key, even
  // when a photo is available.
  expect(bare('quote', false)).toEqual(bare('announce', false))
  expect(bare('unknown', true)).toEqual(bare('announce', false))
  expect(bare('announce', false).layers[2]).toMatchObject({ text: 'Öppet hus' })
  expect(bare('stats', true).bg).toBe('#123456')
})

test('the background is only seen without a photo', () => {
  const svg = (mediaId: string) =>
    renderCompositionSvg({ size: '1x1', bg: '#abcdef', layers: [photoLayer(mediaId, { darken: 0 })] }).svg
  expect([svg('').includes('#abcdef'), svg('m1').includes('#abcdef')]).toEqual([true, false])
})

test('a page is rendered from its layers, and stored values are escaped', () => {
  const evil = '"/><script>alert(1)</script>'
  // The page mixes markup in colours, text as a coordinate, characters that XML forbids and an
  // unknown layer kind. The coordinate becomes 0, the characters and the `video` layer disappear,
  // and the colours are kept but escaped.
  const page = normalizeCanvasPage({
    bg: evil,
    layers: [
      { kind: 'rect', x: 1, y: 2, w: 3, h: 4, fill: evil, stroke: evil },
      {
        kind: 'text',
        text: 'Kaffe & "te" <3\u0001\ud83d',
        x: evil,
        size: 40,
        w: 900,
        color: evil,
        align: 'left',
        opacity: 0.5,
      },
      { kind: 'video' },
    ],
  })
  const { svg } = renderCompositionSvg({ size: '1x1', ...page })
  expect(svg).not.toContain('<script')
  expect(svg).toContain('&quot;te&quot; &lt;3</text>')
  expect(svg).toMatchInlineSnapshot(`
    "<svg width="1080" height="1080" viewBox="0 0 1080 1080" xmlns="http://www.w3.org/2000/svg">
    <rect width="1080" height="1080" fill="&quot;/&gt;&lt;script&gt;alert(1)&lt;/script&gt;"/>
    <rect x="1" y="2" width="3" height="4" rx="0" fill="&quot;/&gt;&lt;script&gt;alert(1)&lt;/script&gt;" opacity="1" stroke="&quot;/&gt;&lt;script&gt;alert(1)&lt;/script&gt;" stroke-width="2"/>
    <g opacity="0.5">
    <text x="0.0" y="32.0" fill="&quot;/&gt;&lt;script&gt;alert(1)&lt;/script&gt;" font-family="sans-serif" font-size="40" font-weight="400">Kaffe &amp; &quot;te&quot; &lt;3</text>
    </g>
    </svg>"
  `)
})
