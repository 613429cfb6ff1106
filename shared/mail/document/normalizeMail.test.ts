/*
 * Pins down what the mail normalisers return for incomplete, badly typed or overlong input. The
 * cases go from a whole e-mail and its theme to single blocks, then to limits and ids, and end
 * with text runs and paragraphs. They compare whole results with `toEqual`, so an unknown key that
 * slipped through would fail a test as much as a wrong value. Names such as "constructor" and
 * "__proto__" appear as input because a plain property lookup would find them on any object.
 */
import { expect, test } from 'vitest'
import { DEFAULT_MAIL_THEME } from './mailDocument.ts'
import {
  normalizeMail,
  normalizeMailBlock,
  normalizeMailParas,
  normalizeMailRuns,
  normalizeMailTheme,
} from './normalizeMail.ts'

/**
 * All entries are the same object. That works because the normalisers build new blocks and put ids
 * on those, not on the input.
 */
const times = <Item>(count: number, item: Item): Item[] => Array.from({ length: count }, () => item)

// The last case is an object, but no field of it is usable: "constructor" is not a two-letter
// language, and an object with a `length` is not a list.
test.each([null, 7, 'hej', [], { v: 2, lang: 'constructor', blocks: { length: 2 } }])(
  '%j is an empty e-mail',
  (value) => {
    expect(normalizeMail(value)).toEqual({
      v: 1,
      subject: '',
      preheader: '',
      lang: 'en',
      theme: DEFAULT_MAIL_THEME,
      blocks: [],
    })
  },
)

// The radius "30" is read as a number and then limited to 24. The unknown key `onBand` must not
// show up in the result.
test('a theme keeps its good values', () => {
  const odd = { page: ' #ABCDEF ', card: '#fff', text: 'red', onAccent: 'AUTO', link: '#00ff00' }
  expect(normalizeMailTheme({ ...odd, font: 'serif', radius: '30', onBand: '"><script>' })).toEqual({
    ...DEFAULT_MAIL_THEME,
    page: '#abcdef',
    link: '#00ff00',
    font: 'serif',
    radius: 24,
  })
})

/**
 * What a block with media gets when its input has none of the media fields.
 */
const MEDIA = { mediaId: null, src: '', w: 0, h: 0, alt: '' }
/**
 * Each field needs a repair that the next constant shows: the id loses its outer spaces, 5000 is
 * limited to 4000, "30" becomes a number, and the double space in `alt` collapses.
 */
const PICTURE = { mediaId: ' m1 ', src: 'https://cafe.example/a.jpg', w: 5000, h: '30', alt: ' A  bun ' }
const READ_PICTURE = { mediaId: 'm1', src: 'https://cafe.example/a.jpg', w: 4000, h: 30, alt: 'A bun' }

// Each row holds an input block and the fields expected besides `id`, `type`, `pad` and `bg`. Note
// the two logo rows: a missing `w` gives the fallback 160, but null counts as 0 and is raised to
// the minimum of 40.
test.each([
  [{ type: 'logo' }, { ...MEDIA, w: 160, align: 'center', band: true }],
  [
    { type: 'logo', ...PICTURE, w: null, align: 'right', band: false },
    { ...READ_PICTURE, w: 40, align: 'right', band: false },
  ],
  [
    { type: 'heading', level: '2', size: 'l', font: 'mono' },
    { level: 1, runs: [], align: 'left' },
  ],
  [
    { type: 'heading', level: 2, runs: [{ t: 'Hi' }], align: 'center', size: 'xxl', font: 'sans' },
    { level: 2, runs: [{ t: 'Hi' }], align: 'center', size: 'xxl', font: 'sans' },
  ],
  [
    { type: 'text', style: 'constructor', align: 'justify' },
    { paras: [], align: 'left' },
  ],
  [
    { type: 'text', paras: [[]], style: 'quote', font: 'serif' },
    { paras: [[]], align: 'left', style: 'quote', font: 'serif' },
  ],
  [{ type: 'image' }, { ...MEDIA, width: 'full', decorative: false, href: '' }],
  [
    { type: 'image', ...PICTURE, width: 'content', decorative: true, href: 'https://cafe.example' },
    { ...READ_PICTURE, width: 'content', decorative: true, href: 'https://cafe.example' },
  ],
  [
    { type: 'image', src: 'http://cafe.example/a.jpg' },
    { ...MEDIA, width: 'full', decorative: false, href: '' },
  ],
  [{ type: 'button' }, { label: '', href: '', variant: 'fill', full: false, align: 'center' }],
  [
    { type: 'button', label: ' Book\nnow ', href: 'cafe.example', variant: 'outline', full: true },
    { label: 'Book now', href: '', variant: 'outline', full: true, align: 'center' },
  ],
  [
    { type: 'post', postId: 12, caption: ' One \n two ' },
    { ...MEDIA, postId: '12', caption: 'One \n two', href: '' },
  ],
  [{ type: 'divider', size: 's', label: 'x' }, {}],
  [{ type: 'spacer', size: 'xl' }, { size: 'xl' }],
  [{ type: 'spacer', size: 'constructor' }, { size: 'm' }],
  [
    { type: 'social', links: [null, { net: 'myspace', href: 'https://a.se' }, { net: 'x', href: 'a.se' }] },
    { links: [{ net: 'x', href: '' }], align: 'center' },
  ],
  [
    { type: 'columns', ratio: '__proto__', cols: [null] },
    { ratio: '1:1', stack: true, cols: [{ blocks: [] }, { blocks: [] }] },
  ],
  [
    { type: 'columns', ratio: '1:1:1', stack: false, cols: times(4, {}) },
    { ratio: '1:1:1', stack: false, cols: times(3, { blocks: [] }) },
  ],
])('%j gets all missing fields', (block, fields) => {
  // Every row runs twice. The first run has valid common fields, which are kept, with the colour
  // in lower case. The second has an unknown padding and colour, which are left out, and no id,
  // which gives an empty text.
  const common = { id: 'aB12', type: block.type, pad: 'none', bg: '#0000ff' }
  expect(normalizeMailBlock({ ...block, id: 'aB12', pad: 'none', bg: '#0000FF' })).toEqual({
    ...common,
    ...fields,
  })
  expect(normalizeMailBlock({ ...block, pad: 'xl', bg: 'blue' })).toEqual({
    id: '',
    type: block.type,
    ...fields,
  })
})

// The nested `columns` block and the unknown type are skipped without using up a place, so six of
// the nine spacers remain. The default ratio has two columns, hence the empty second one.
test('a column takes six blocks of the types that fit', () => {
  const blocks = [
    { type: 'logo' },
    { type: 'columns' },
    { type: 'toString' },
    ...times(9, { type: 'spacer' }),
  ]
  const block = normalizeMailBlock({ type: 'columns', cols: [{ blocks }] })
  expect(block?.type === 'columns' && block.cols.map((column) => column.blocks.length)).toEqual([6, 0])
})

// If the 15 foreign blocks counted, only 45 of the 55 real ones would fit under the limit of 60.
test('only valid blocks count towards the limit of an e-mail', () => {
  const [real, foreign] = [{ type: 'divider' }, { type: 'video' }]
  expect(normalizeMail({ blocks: [...times(15, foreign), ...times(55, real)] }).blocks).toHaveLength(55)
  expect(normalizeMail({ blocks: times(70, real) }).blocks).toHaveLength(60)
})

// The outer block comes first and keeps "abcd", so the inner "abcd" is replaced. "ABCD" stays
// because ids are case-sensitive. The others are too short, contain a hyphen, are too long (13
// characters) or are reserved.
test('every block has an id of its own, and the first in reading order keeps it', () => {
  const ids = ['abcd', 'ABCD', 'abc', 'a-bcd', 'a234567890123', 'footer', 'subject']
  const inner = ids.map((id) => ({ type: 'spacer', id }))
  const { blocks } = normalizeMail({
    blocks: [
      { type: 'columns', id: 'abcd', cols: [{ blocks: inner.slice(0, 5) }, { blocks: inner.slice(5) }] },
    ],
  })
  const [columns] = blocks
  const found = columns?.type === 'columns' ? columns.cols.flatMap((column) => column.blocks) : []
  expect(columns?.id).toBe('abcd')
  // An id from the input is shown as it is before the pattern is tried. Otherwise a surviving
  // "footer", which has six letters too, would pass for a new id.
  expect(found.map(({ id }) => (ids.includes(id) ? id : id.replace(/^[0-9a-z]{6}$/, 'new')))).toEqual([
    'new',
    'ABCD',
    ...times(5, 'new'),
  ])
  expect(new Set(found.map(({ id }) => id)).size).toBe(7)
})

// The first run uses 1500 of 2000 characters, the second gets the other 500, and the third is
// dropped because nothing is left for it. The merge tag after it still gets through.
test('the length limit applies to all text runs together, and not to merge tags', () => {
  const long = { t: 'x'.repeat(1500) }
  const runs = normalizeMailRuns([long, long, long, { tag: 'first_name', fb: ' there ' }])
  expect(runs.map((run) => ('t' in run ? run.t.length : run))).toEqual([
    1500,
    500,
    { tag: 'first_name', fb: 'there' },
  ])
  expect(normalizeMailRuns([...times(50, null), ...times(100, { t: 'a' })])).toHaveLength(80)
})

// Marks count only if they are exactly `true`, so 1 and "yes" are ignored. A text `tag` decides
// the kind of run: if it is invalid, the run goes, including its `t`. With a null `tag`, the entry
// is read as text.
test('a run with invalid marks or an invalid link keeps its text', () => {
  expect(
    normalizeMailRuns([
      { t: 'a\nb ', b: true, i: 1, href: 'javascript:alert(1)', onclick: 'x' },
      { t: 'c', b: 'yes', i: true, href: 'https://cafe.example' },
      { tag: 'First name', t: 'gone with it' },
      { tag: 'constructor' },
      { tag: null, t: 4 },
      { t: '' },
      'text',
    ]),
  ).toEqual([
    { t: 'a\nb ', b: true },
    { t: 'c', i: true, href: 'https://cafe.example' },
    { tag: 'constructor', fb: '' },
    { t: '4' },
  ])
})

// An empty array is an empty paragraph and stays, while `{}` and a list without items are dropped.
// Inside a list, null becomes an empty item instead.
test('paragraphs and lists are read in the form of the editor and of the database', () => {
  const runs = [{ t: 'a' }]
  const items = [runs, { runs }, null]
  expect(
    normalizeMailParas([runs, { runs }, 'a', { list: 'number', items }, { items }, { items: [] }, {}, []]),
  ).toEqual([
    runs,
    runs,
    { list: 'number', items: [runs, runs, []] },
    { list: 'bullet', items: [runs, runs, []] },
    [],
  ])
  expect(normalizeMailParas([...times(9, null), ...times(45, runs)])).toHaveLength(40)
  expect(normalizeMailParas([{ items: times(25, runs) }])).toEqual([
    { list: 'bullet', items: times(20, runs) },
  ])
  // A sparse array can't come from JSON, but must not break the normaliser.
  expect(normalizeMailParas([{ items: new Array(2) }])).toEqual([{ list: 'bullet', items: [[], []] }])
})
