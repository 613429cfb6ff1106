/*
 * Checks how a brand kit is cleaned, completed and turned into colours and font stacks. The
 * expected results are written out as literals, so a changed default in kit.ts has to be changed
 * here too.
 */
import { expect, test } from 'vitest'
import {
  brandPaletteColors,
  DEFAULT_BRAND_STYLE,
  MAX_EXTRA_COLORS,
  normalizeKit,
  normalizePalette,
  previewFontStack,
} from './kit.ts'

test('a palette is completed from the colours that the kit has', () => {
  expect(normalizePalette(DEFAULT_BRAND_STYLE)).toEqual({
    background: '#0f2a3a',
    surface: '#0f2a3a',
    text: '#ffffff',
    muted: '#ffffff',
    accent: '#f4b860',
    onAccent: '#1d2a33',
    extras: [],
  })
  const partial = { ...DEFAULT_BRAND_STYLE, palette: { background: '#ffffff', extras: ['#123456'] } }
  // The palette's own white wins over the kit's `bg`, while text and accent still come from the
  // kit. `toMatchObject` leaves the other roles unchecked.
  expect(normalizePalette(partial)).toMatchObject({
    background: '#ffffff',
    text: '#ffffff',
    accent: '#f4b860',
    extras: ['#123456'],
  })
})

test('the colours for pickers are valid and without duplicates', () => {
  const palette = { surface: '#0f2a3a', extras: ['#F4B860', 'red', '#123456'] }
  const kit = { bg: '#0F2A3A', accent: '#f4b860', text: '#ffffff', palette }
  // The surface repeats `bg` and the first extra repeats `accent` in another letter case, so both
  // go and the earlier spelling stays.
  expect(brandPaletteColors(kit)).toEqual(['#0F2A3A', '#f4b860', '#ffffff', '#123456'])
  expect(brandPaletteColors(null)).toEqual([])
})

test.each([
  ['serif', 'Georgia, "Times New Roman", serif'],
  ['g:Lora', 'Georgia, serif'],
  ['g:Playfair Display', 'Georgia, serif'],
  ['g:Inter', 'Helvetica, Arial, sans-serif'],
  ['g:Comic Serif', 'Helvetica, Arial, sans-serif'],
  ['aFontOfTheirOwn', 'Helvetica, Arial, sans-serif'],
])('the font %s is previewed in %s', (font, stack) => {
  // "g:Comic Serif" shows that the word "serif" in a family's name doesn't count.
  expect(previewFontStack(font)).toBe(stack)
})

test('invalid values in a stored kit are dropped', () => {
  const odd = { bg: 'red', accent: '#ABCDEF', logoMediaId: 'a/b', radius: 'round', palette: { extras: 'x' } }
  expect(normalizeKit(odd)).toEqual({ accent: '#ABCDEF', palette: { extras: [] } })
  // `toEqual` treats an undefined key like a missing one, so this doesn't tell the two apart.
  expect(normalizeKit({ logoMediaId: null, palette: null })).toEqual({})
  const crowded = { palette: { extras: Array(1000).fill('#123456') } }
  expect(normalizeKit(crowded).palette?.extras).toHaveLength(MAX_EXTRA_COLORS)
})
