/*
 * Checks that text blocks survive being written as markup and parsed again. Blocks are normalized
 * first, written by `blockToMarkup`, read by `parseMailText` and normalized once more. A table
 * covers chosen edge cases with the exact runs expected, and the last test does the same with
 * pseudo-random blocks under looser rules: marks may get lost, but words may not. Snippets,
 * headings and blank e-mails are tested along the way.
 */
import { expect, test } from 'vitest'
import { blockSnippet, blockToMarkup, isBlankMail, parasToRuns } from './blockMarkup.ts'
import { listLines } from './mailBlocks.ts'
import { isTagRun, type MailBlock, type MailRun, type TextRun } from './mailDocument.ts'
import { parseMailText } from './mailMarkup.ts'
import { normalizeMail, normalizeMailBlock } from './normalizeMail.ts'

const textBlock = (paras: unknown[]) => normalizeMailBlock({ type: 'text', paras }) as MailBlock
const readBack = (block: MailBlock) => textBlock(parseMailText(blockToMarkup(block)))

test('lists, marks and merge tags are written as markup', () => {
  const block = textBlock([
    [{ t: 'Hi ' }, { tag: 'first_name', fb: 'there' }, { tag: 'city', fb: '' }],
    { list: 'bullet', items: [[{ t: 'Soup', b: true }], [{ t: 'a \n bun' }]] },
    [],
    { list: 'number', items: [[{ t: 'Come ', i: true }, { t: 'in' }], [{ t: 'Sit' }]] },
  ])
  // The empty paragraph leaves no extra gap, a tag without a fallback gets no bar, and the line
  // break in "a \n bun" becomes a space because a list item has to stay on one line.
  expect(blockToMarkup(block)).toBe(
    'Hi {{first_name|there}}{{city}}\n\n- **Soup**\n- a bun\n\n1. _Come_ in\n2. Sit',
  )
  // Merge tags add no words to a snippet. List items are joined with commas, paragraphs with
  // spaces.
  expect(blockSnippet(block)).toBe('Hi Soup, a bun Come in, Sit')
  expect(parasToRuns([[{ t: 'a' }], [], { list: 'bullet', items: [[{ t: 'b' }], [{ t: 'c' }]] }])).toEqual(
    ['a', ' ', 'b', ' ', 'c'].map((t) => ({ t })),
  )
})

test('a block without words has no markup and no snippet', () => {
  const block = textBlock([[{ t: ' \n ' }], { list: 'number', items: [[], [{ t: ' ' }]] }])
  // Without the check for blank items, the list would give "1." and "2." with nothing behind them.
  expect([blockToMarkup(block), blockSnippet(block)]).toEqual(['', null])
})

test.each([
  [{}, true],
  [{ blocks: [{ type: 'logo' }, { type: 'text', paras: [[{ t: ' ' }]] }] }, true],
  [{ blocks: [{ type: 'text', paras: [[{ t: 'Hi' }]] }] }, false],
  [{ blocks: [{ type: 'text' }, { type: 'image' }] }, false],
  [{ subject: 'Hi' }, false],
])('the e-mail %j is blank: %s', (mail, isBlank) => {
  expect(isBlankMail(normalizeMail(mail))).toBe(isBlank)
})

/**
 * The underscores and paired brackets in this URL must not be read as italics or as the end of the
 * link.
 */
const LINK = 'https://cafe.example/a_b_(c)'

// The third entry is needed only if the runs come back changed, for example when a mark can't be
// written or a space moves out of the italics.
test.each<[string, MailRun[], MailRun[]?]>([
  ['all marks at once', [{ t: 'Book', b: true, i: true, href: LINK }, { t: ' now' }]],
  [
    'two adjacent marks',
    [
      { t: 'a', b: true },
      { t: 'b', b: true, href: LINK },
      { t: '.', i: true },
    ],
  ],
  [
    'italics across a line',
    [{ t: 'one\ntwo', i: true }],
    [{ t: 'one', i: true }, { t: '\n' }, { t: 'two', i: true }],
  ],
  [
    'a mark that ends with a space',
    [{ t: 'one ', i: true }, { t: 'two' }],
    [{ t: 'one', i: true }, { t: ' two' }],
  ],
  ['italics inside a word', [{ t: 'un' }, { t: 'believ', i: true }, { t: 'able' }], [{ t: 'unbelievable' }]],
  ['a star in bold text', [{ t: '5*', b: true, href: LINK }], [{ t: '5*', href: LINK }]],
  ['a bracket in a link', [{ t: '[menu]', b: true, href: LINK }], [{ t: '[menu]', b: true }]],
  ['an unpaired bracket in a URL', [{ t: 'menu', href: 'https://a.se/)' }], [{ t: 'menu' }]],
  ['brackets around a link', [{ t: '[(' }, { t: 'menu', href: LINK }, { t: ')]' }]],
  ['typed markup characters', [{ t: '**a** _b_ [c](d) {{e}} f_g __ *' }]],
  ['typed markup characters in bold text', [{ t: '_a_ [b](https://a.se)', b: true }]],
  [
    'typed stars in adjacent runs',
    [{ t: '*' }, { t: '*a*', i: true }, { t: '*' }, { t: '*' }],
    [{ t: '*' }, { t: '*a*', i: true }, { t: '**' }],
  ],
  ['a text that only looks like a list', [{ t: '2025. A year\n- and a dash\n\nafter a gap' }]],
])('%s can be written as markup and parsed again', (_, runs, expected = runs) => {
  const back = readBack(textBlock([runs])) as MailBlock
  expect(back).toMatchObject({ paras: [expected] })
})

/**
 * Pieces that form markup, or nearly do, when joined at random. "å" is a letter that the ASCII
 * checks for word characters don't count as one.
 */
const PIECES = [
  'Soup',
  ' ',
  'x',
  '\n',
  '\n\n',
  '**',
  '*',
  '_',
  '- ',
  '1. ',
  '[',
  '](',
  ')',
  '{{',
  '}}',
  '{{city|',
  'å',
]
/**
 * The index is drawn from 0 to 11, so four of twelve draws give a URL and the rest give undefined,
 * which means no link.
 */
const HREFS = ['https://a.se/(b)', 'https://a.se/)', 'https://a.se/](b', 'https://a.se/_*{{city}}', undefined]

/** Pseudo-random blocks, the same in every test run. */
function randomBlocks(count: number): MailBlock[] {
  // The fixed start value makes a failure repeatable. The products stay far below 2^53, so the
  // arithmetic is exact.
  let state = 7
  const randomBelow = (most: number) => {
    state = (state * 48271) % 2147483647
    return state % most
  }
  const randomList = <Item>(most: number, make: () => Item) =>
    Array.from({ length: randomBelow(most + 1) }, make)
  const text = () => randomList(5, () => PIECES[randomBelow(PIECES.length)]).join('')
  // One run in six is a merge tag. Braces are removed from its fallback because `writeRuns` drops
  // them, and `charactersOf` compares the whole tag.
  const run = () =>
    randomBelow(6)
      ? { t: text(), b: !randomBelow(3), i: !randomBelow(3), href: HREFS[randomBelow(12)] }
      : { tag: 'first_name', fb: text().replace(/[{}]/g, '') }
  // One time in fifty, up to 80 runs are made, to try paragraphs for which `runsToMarkup` may have
  // to give up the marks.
  const runs = () => randomList(randomBelow(50) ? 5 : 80, run)
  const paragraph = () =>
    randomBelow(3) ? runs() : { list: randomBelow(2) ? 'number' : 'bullet', items: randomList(3, runs) }
  return Array.from({ length: count }, () => textBlock(randomList(4, paragraph)))
}

/**
 * Pairs each character with its run. White space is left out, since writing may move or collapse
 * it.
 */
const charactersOf = (block: MailBlock): [string, TextRun | undefined][] =>
  listLines(block)
    .flat()
    .flatMap((run): [string, TextRun | undefined][] =>
      isTagRun(run)
        ? [[JSON.stringify(run), undefined]]
        : [...run.t.replace(/\s/g, '')].map((character) => [character, run]),
    )

test('writing and parsing random texts loses no word, and adds no characters or marks', () => {
  for (const block of randomBlocks(2000)) {
    const [before, after] = [charactersOf(block), charactersOf(readBack(block))]
    const markup = blockToMarkup(block)
    expect(after.map(([character]) => character).join(''), markup).toBe(
      before.map(([character]) => character).join(''),
    )
    // The characters are known to match by now, so an index means the same character on both
    // sides. Only marks found after parsing are checked: a lost one is accepted, a new or
    // different one is not.
    for (const [index, [, run]] of after.entries()) {
      const original = before[index]?.[1]
      for (const mark of ['b', 'i', 'href'] as const) {
        if (run?.[mark]) expect(run[mark], markup).toBe(original?.[mark])
      }
    }
  }
})
