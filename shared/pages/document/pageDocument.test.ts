/*
 * Checks how stored pages, blocks, texts, themes, social links and the page status are read,
 * mostly by passing in damaged or borderline values and comparing the result with the defaults.
 * Random ids are matched by pattern, since their exact value can't be predicted.
 */
import { describe, expect, test } from 'vitest'
import { normalizePage, pageMediaIds } from './normalizePage.ts'
import { newBlock, normalizeBlock, randomBlockId } from './pageDocument.ts'
import { pageStatus } from './pageRecord.ts'
import {
  deriveSurfaceAndMuted,
  normalizeHexColor,
  normalizeTheme,
  resolveTheme,
  rgbaOf,
  themeForStyle,
  themeFromBrandKit,
} from './pageTheme.ts'
import { multiLine, singleLine } from './pageValues.ts'
import { buildProfileUrl, classifyHref, moveProfileLink, socialItemForNetwork } from './socialItem.ts'

const FRESH_ID = /^[a-z0-9]{8}$/

describe('a stored page', () => {
  test('is empty if nothing valid is stored', () => {
    expect(normalizePage({})).toEqual({
      v: 1,
      lang: 'en',
      theme: themeForStyle('minimal'),
      seo: { title: '', description: '', imageMediaId: null },
      blocks: [],
    })
    // Covers a wrong type at the top level as well as inside a record: no shape may throw, and
    // each must end as the same empty page.
    for (const damaged of [null, 'page', [1], { blocks: {}, seo: 'x', theme: 4, lang: 'xx' }]) {
      expect(normalizePage(damaged)).toEqual(normalizePage({}))
    }
  })

  test('has unique block ids, and invalid blocks count towards the limit', () => {
    // Of the 45 stored blocks, the first 40 are read and the invalid one among them is dropped,
    // which leaves 39. They share one id, so the other 38 need new ones.
    const stored = [{ type: 'x' }, ...Array.from({ length: 44 }, () => ({ type: 'text', id: 'same' }))]
    const ids = normalizePage({ blocks: stored }).blocks.map(({ id }) => id)
    expect(ids).toHaveLength(39)
    expect(new Set(ids)).toHaveLength(39)
    expect(ids[0]).toBe('same')
  })

  test('lists each of its media once', () => {
    // The hero adds "b", the image repeats the "a" of the preview, and the video's id has
    // characters that aren't allowed, so it counts as no media.
    const blocks = [
      { type: 'hero', mediaId: 'b' },
      { type: 'image', mediaId: 'a' },
      { type: 'video', mediaId: '../x' },
    ]
    expect(pageMediaIds({ seo: { imageMediaId: 'a' }, blocks })).toEqual(['a', 'b'])
  })

  test('does not change when it is normalised again', () => {
    const page = normalizePage({
      theme: { style: 'sport', box: ' #ABCDEF ', onAccent: '#12345' },
      blocks: [newBlock('list'), newBlock('hero'), { type: 'text', text: 'a\r\n\r\n\r\n\rb  c\t d' }],
    })
    // The clone is essential: `normalizePage` would return the page itself without doing any work,
    // and the comparison would prove nothing.
    expect(normalizePage(structuredClone(page))).toEqual(page)
    expect(page.blocks[2]).toMatchObject({ text: 'a\n\nb c d' })
  })
})

describe('a block', () => {
  test.each([
    [{ type: 'hero' }, { layout: 'center', text: '', mediaId: null, button: { label: '', href: '' } }],
    [{ type: 'posts', count: '9' }, { count: 9 }],
    [{ type: 'posts', count: 4 }, { count: 6 }],
    [
      { type: 'spacer', line: 'true' },
      { size: 'm', line: false },
    ],
    [{ type: 'heading', text: 'a\n b' }, { text: 'a b' }],
  ])('%j gets the default fields', (stored, fields) => {
    // The samples store no id, so each block must get a random one. Only the listed fields are
    // compared.
    expect(normalizeBlock(stored)).toMatchObject({ ...fields, id: expect.stringMatching(FRESH_ID) })
  })

  test('has a valid id, and a limited number of list items', () => {
    // "ABCD" has capitals and "abc" is shorter than four characters, so both are replaced.
    // "constructor" is an ordinary id, because ids are matched by pattern and not looked up in an
    // object.
    expect(
      ['ABCD', 'abc', 'abcd', 'constructor'].map((id) => normalizeBlock({ type: 'text', id })?.id),
    ).toEqual([expect.stringMatching(FRESH_ID), expect.stringMatching(FRESH_ID), 'abcd', 'constructor'])
    const rowsOf = (type: string) => normalizeBlock({ type, items: Array(25).fill(null) })
    // Null rows aren't dropped as invalid blocks are. They become rows with default fields, so the
    // lengths show the limits alone.
    expect(rowsOf('links')).toHaveProperty('items.length', 20)
    expect(rowsOf('social')).toHaveProperty('items.length', 12)
    // Names that every object inherits must not pass as block types.
    expect(['toString', '__proto__', 'constructor', 7].map(newBlock)).toEqual([null, null, null, null])
    expect(randomBlockId()).toMatch(FRESH_ID)
  })
})

test('texts are cleaned, and truncating never splits an emoji', () => {
  // An emoji takes two UTF-16 units, so "abc🎉" has length 5, and cutting it at 4 would leave half
  // a character. The whole emoji has to go instead.
  expect(singleLine(`  a\u0007\u2028b 🎉`, 4)).toBe('a b')
  expect(singleLine('abc🎉', 4)).toBe('abc')
  expect(multiLine('abc🎉', 4)).toBe('abc')
  expect(singleLine(12, 4)).toBe('12')
})

describe('a theme', () => {
  test('drops invalid colours', () => {
    // Theme colours need the "#" and six digits, so `bg` and `text` fall back to the preset. Only
    // the accent survives, trimmed and in lower case.
    expect(normalizeTheme({ bg: '#ABC', accent: ' #AABBCC ', text: 'aabbcc', style: 'constructor' })).toEqual(
      {
        ...themeForStyle('minimal'),
        accent: '#aabbcc',
      },
    )
    // More lenient than theme colours: three digits are doubled and the "#" is optional, but only
    // one "#" is removed, so "##abc" fails.
    expect([' #ABC ', 'aabbcd', '##abc', 4].map(normalizeHexColor)).toEqual([
      '#aabbcc',
      '#aabbcd',
      null,
      null,
    ])
  })

  test('is resolved to readable colours', () => {
    expect(resolveTheme({ style: 'sport' })).toMatchObject({
      accentText: '#d7ff3a',
      onAccent: '#121212',
      dark: true,
      line: 'rgba(255,255,255,0.16)',
    })
    // The pale accent is too faint on white, so the text colour replaces it. On the grey link, the
    // page's text colour reaches a contrast of about 4.4 and white about 3.9, both below 4.5,
    // which leaves #111111 with about 4.8.
    expect(resolveTheme({ bg: '#ffffff', accent: '#eeeeee', link: '#808080', box: '#000000' })).toMatchObject(
      {
        accentText: '#1c1b19',
        surface: '#000000',
        onBox: '#ffffff',
        onLink: '#111111',
      },
    )
    expect(rgbaOf('#1c1b19', 0.12)).toBe('rgba(28,27,25,0.12)')
    // Invalid colours count as #ffffff and #111111. A channel of the surface is then 255 - 238 ×
    // 0.035 ≈ 247, or f7, and one of the muted colour is 17 + 238 × 0.4 ≈ 112, or 70.
    expect(deriveSurfaceAndMuted('x', undefined)).toEqual({ surface: '#f7f7f7', muted: '#707070' })
  })

  test('can use the colours of the brand kit', () => {
    expect(themeFromBrandKit({ accent: '#FF0000 ' }, 'calm')).toEqual({
      ...themeForStyle('calm'),
      accent: '#ff0000',
    })
    const palette = { background: '#FFFFFF', text: '#000000', surface: '#eeeeee', extras: [] }
    // The palette's own surface becomes `box`, while the theme's `surface` is derived from the
    // background and text. The palette has no accent, so the kit's accent applies.
    expect(themeFromBrandKit({ accent: '#00ff00', palette }, 'calm')).toEqual({
      ...themeForStyle('calm'),
      bg: '#ffffff',
      text: '#000000',
      surface: '#f6f6f6',
      muted: '#666666',
      accent: '#00ff00',
      box: '#eeeeee',
    })
    expect(themeFromBrandKit(null, 'calm')).toEqual(themeForStyle('calm'))
  })
})

test('the target of an e-mail icon is recognised', () => {
  const domain = 'pages.example'
  const forms = [{ code: 'x' }, { id: 'f1', code: 'abcdefghijk1' }]
  // A link to a form is recognised by its code and gives the form's id. A complete e-mail address
  // gives null, unlike a bare "mailto:".
  const hrefs = ['', ' #form ', ' MAILTO: ', 'https://pages.example/f/abcdefghijk1', 'mailto:a@b.se', 4]
  expect(hrefs.map((href) => classifyHref(href, forms, domain))).toEqual([
    '',
    'form',
    'mailto',
    'f1',
    null,
    null,
  ])
  const website = { network: 'website', href: '' } as const
  expect(socialItemForNetwork(website, 'email', { hasForm: true })).toEqual({
    network: 'email',
    href: '#form',
  })
  expect(socialItemForNetwork({ network: 'email', href: 'mailto:' }, 'x')).toEqual({
    network: 'x',
    href: '',
  })
})

test.each([
  ['instagram', 'kulladals.gym', 'https://www.instagram.com/kulladals.gym'],
  ['tiktok', '@salong.saga ', 'https://www.tiktok.com/@salong.saga'],
  ['facebook', 'salongsaga', 'https://www.facebook.com/salongsaga'],
  ['instagram', 'www.instagram.com'],
  ['instagram', 'Instagram.com/kulladals.gym'],
  ['instagram', 'hej@salong.se'],
  ['website', 'kulladals.gym'],
] as const)('in a link to %s, "%s" becomes %s', (network, typed, url?: string) => {
  // Rows without a third value expect undefined: a web address or an e-mail address isn't taken
  // for a profile name, although a name may contain a dot.
  expect(buildProfileUrl(network, typed)).toBe(url)
})

test.each([
  ['instagram', 'https://www.instagram.com/salongsaga.se', 'website', 'salongsaga.se'],
  ['instagram', 'https://www.instagram.com/saga/', 'tiktok', 'https://www.tiktok.com/@saga'],
  ['instagram', 'https://www.instagram.com/saga', 'linkedin', 'saga'],
  ['linkedin', 'saga', 'x', 'https://x.com/saga'],
  ['instagram', 'https://www.instagram.com/p/abc/', 'website', 'https://www.instagram.com/p/abc/'],
  ['instagram', 'https://www.facebook.com/saga', 'website', 'https://www.facebook.com/saga'],
  ['website', 'https://salongsaga.se', 'facebook', 'https://salongsaga.se'],
] as const)('the %s link "%s" becomes the %s link "%s"', (from, link, to, moved) => {
  // Only a link to a profile on the network it is moved from is converted. A link to a post or to
  // another site stays as it is.
  expect(moveProfileLink(link, from, to)).toBe(moved)
})

test('a page has changed when it was saved more than a second after it was published', () => {
  const page = (after: number, more = {}) => ({
    status: 'published',
    publishedAt: new Date(10_000),
    updatedAt: new Date(10_000 + after),
    ...more,
  })
  // Exactly 1000 ms after publishing still counts as live, because the comparison is strict.
  // `takenDown` wins over "published", and a page without a status is a draft.
  expect(
    [page(1000), page(1001), page(0, { takenDown: true }), { updatedAt: new Date() }, null].map(pageStatus),
  ).toEqual(['live', 'changed', 'takenDown', 'draft', 'draft'])
})
