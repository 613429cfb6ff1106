/*
 * Checks how a theme gets its final colours, first on the normal card, then on the background of a
 * single block, and how the editor's text style and a brand kit feed into that. The expected
 * colours follow from contrast limits, so changing a default colour or a limit can change which
 * candidate wins. Some tests compare object identity, because a resolved theme is passed through
 * and the root theme is reused.
 */
import { expect, test } from 'vitest'
import type { BrandKit } from '../../brand/kit.ts'
import { DEFAULT_BRAND_STYLE } from '../../brand/kit.ts'
import { DEFAULT_MAIL_THEME, type HeadingBlock, type TextBlock } from './mailDocument.ts'
import {
  mailTextStyle,
  mailThemeFromKit,
  mailThemeOnBackground,
  type ResolvedMailTheme,
  resolveMailTheme,
} from './mailTheme.ts'
import { normalizeMailBlock } from './normalizeMail.ts'

const THEME = resolveMailTheme(DEFAULT_MAIL_THEME)

test('automatic colours become readable ones', () => {
  // The accent is too light to read on the white card, so the link takes the band colour, the next
  // candidate.
  expect(THEME).toEqual({ ...DEFAULT_MAIL_THEME, onAccent: '#1d2a33', link: '#0f2a3a', onBand: '#ffffff' })
  expect(resolveMailTheme(THEME)).toBe(THEME)
  const chosen = { accent: '#990000', onAccent: '#00ff00', band: '#ffffff' }
  expect(resolveMailTheme(chosen)).toMatchObject({ onAccent: '#00ff00', link: '#990000', onBand: '#1d2a33' })
  // Neither the default accent nor this pale band is readable on white, which leaves the text
  // colour for links.
  expect(resolveMailTheme({ band: '#eeeeee' }).link).toBe(DEFAULT_MAIL_THEME.text)
})

// On the dark background, muted text is 80% white and 20% background: for red, 0.8 × 255 + 0.2 ×
// 15 = 207, or "cf". In the second row the accent equals the background, so it gives way to the
// text colour, and `onAccent` becomes the background.
test.each<[string, Partial<ResolvedMailTheme>]>([
  ['#0f2a3a', { text: '#ffffff', muted: '#cfd4d8', link: '#f4b860', accent: '#f4b860', onAccent: '#1d2a33' }],
  ['#f4b860', { text: '#1d2a33', accent: '#1d2a33', onAccent: '#f4b860' }],
])('a block on %s is readable there', (background, colours) => {
  const theme = mailThemeOnBackground(DEFAULT_MAIL_THEME, background)
  expect(theme).toMatchObject({ ...colours, card: background, band: THEME.band, root: THEME })
})

test('a block in coloured columns starts from the theme of the whole e-mail', () => {
  const outer = mailThemeOnBackground(THEME, '#0f2a3a')
  // Adapting `outer` again must start from its root, or the white text chosen for the dark
  // background would carry over.
  expect(mailThemeOnBackground(outer, '#f4b860').root).toBe(THEME)
  expect(mailThemeOnBackground(outer, '#FFFFFF')).toBe(THEME)
  // An invalid colour falls back to the card colour of the root, so the root itself is returned.
  expect(mailThemeOnBackground(outer, 'blue')).toBe(THEME)
})

// Line heights are rounded to whole pixels: 22 × 1.25 = 27.5 gives 28px. A heading's `size` takes
// precedence over its `level`.
test.each([
  [
    { type: 'heading' },
    { fontSize: 30, lineHeight: '38px', fontWeight: 700, letterSpacing: 'normal', color: THEME.text },
  ],
  [
    { type: 'heading', level: 2 },
    { fontSize: 22, lineHeight: '28px' },
  ],
  [
    { type: 'heading', level: 2, size: 'xxl' },
    { fontSize: 60, lineHeight: '66px', letterSpacing: -1.5 },
  ],
  [
    { type: 'text', font: 'serif' },
    { fontFamily: "Georgia, 'Times New Roman', Times, serif", fontSize: 16, fontStyle: 'normal' },
  ],
  [
    { type: 'text', style: 'small' },
    { fontSize: 13, lineHeight: '20px', color: THEME.muted },
  ],
  [
    { type: 'text', style: 'eyebrow' },
    { lineHeight: '18px', fontWeight: 700, textTransform: 'uppercase', letterSpacing: 2, color: THEME.link },
  ],
  [
    { type: 'text', style: 'quote' },
    { lineHeight: '31px', fontStyle: 'italic' },
  ],
])('the editor shows %j in the same style as the e-mail', (stored, style) => {
  const block = normalizeMailBlock(stored) as HeadingBlock | TextBlock
  expect(mailTextStyle(block, DEFAULT_MAIL_THEME)).toMatchObject(style)
})

/**
 * Has no `surface` or `muted`, so the card falls back to the page colour and muted text to the
 * text colour.
 */
const PALETTE = { background: '#101010', accent: '#ABCDEF', text: '#fafafa', extras: [] }

// Without a palette, the kit's `text` and `radius` have no effect. With one, `bg` is ignored and
// the band comes from `logoBg` or the page.
test.each<[BrandKit | null, object]>([
  [null, {}],
  [DEFAULT_BRAND_STYLE, {}],
  [{ bg: '#112233', accent: 'red', text: '#000000', radius: 'pill' }, { band: '#112233' }],
  [{ font: 'serif' }, { font: 'serif' }],
  [{ font: 'g:Lora' }, { font: 'serif' }],
  [{ font: 'g:Inter' }, { font: 'sans' }],
  [{ font: 'g:Some Serif' }, { font: 'serif' }],
  [{ font: 'g:Some Sans Serif' }, { font: 'sans' }],
  [
    { bg: '#112233', logoBg: null, palette: PALETTE, radius: 'pill' },
    {
      page: '#101010',
      card: '#101010',
      text: '#fafafa',
      muted: '#fafafa',
      band: '#101010',
      accent: '#abcdef',
      radius: 24,
    },
  ],
  [
    {
      accent: '#123456',
      logoBg: '#ffffff',
      palette: { surface: '#eeeeee', onAccent: '#000000', extras: [] },
      radius: 'square',
    },
    { card: '#eeeeee', band: '#ffffff', accent: '#123456', onAccent: '#000000', radius: 0 },
  ],
  [
    { palette: { extras: [] }, radius: 'constructor' as 'pill' },
    { card: DEFAULT_MAIL_THEME.page, band: DEFAULT_MAIL_THEME.page },
  ],
])('the kit %j gives an e-mail its colours', (kit, theme) => {
  expect(mailThemeFromKit(kit)).toEqual({ ...DEFAULT_MAIL_THEME, ...theme })
})
