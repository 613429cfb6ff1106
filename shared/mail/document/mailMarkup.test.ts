/*
 * Feeds typed markup to the parsers and compares the exact runs, so a change in how text is split
 * shows up. The first table covers marks inside one string, the second covers paragraphs and
 * lists, whose contents go through the same inline parser. The last test starts from a normalised
 * document instead and gathers the merge tags out of it.
 */
import { expect, test } from 'vitest'
import { collectMergeTags, parseInlineMarkup, parseMailText } from './mailMarkup.ts'
import { normalizeMail } from './normalizeMail.ts'

// A mark is nested only if it fills its parent completely: "_**a**_" inside a link becomes one run
// with both styles, while "a _b_" inside bold keeps its underscores. A link with a refused scheme,
// such as "tel:", loses its address but stays a separate run.
test.each([
  [
    '**Hi** all, _nice_ to [see you](https://cafe.example)',
    [
      { t: 'Hi', b: true },
      { t: ' all, ' },
      { t: 'nice', i: true },
      { t: ' to ' },
      { t: 'see you', href: 'https://cafe.example' },
    ],
  ],
  ['the key first_name_ or _a_b', [{ t: 'the key first_name_ or _a_b' }]],
  ['[call us](tel:112) now', [{ t: 'call us' }, { t: ' now' }]],
  ['[date] (soon)', [{ t: '[date] (soon)' }]],
  ['**a _b_**', [{ t: 'a _b_', b: true }]],
  [
    '[_**a**_](https://cafe.example/a_(b)), **[c](https://cafe.example)**',
    [
      { t: 'a', b: true, i: true, href: 'https://cafe.example/a_(b)' },
      { t: ', ' },
      { t: 'c', b: true, href: 'https://cafe.example' },
    ],
  ],
  [
    '{{first_name| there }}{{ last_name }}{{x|}}',
    [
      { tag: 'first_name', fb: 'there' },
      { tag: 'last_name', fb: '' },
      { tag: 'x', fb: '' },
    ],
  ],
  ['{{First_name}} {{first name}} {{}}', [{ t: '{{First_name}} {{first name}} {{}}' }]],
  ['', []],
])('%j is read into runs', (text, runs) => {
  expect(parseInlineMarkup(text)).toEqual(runs)
})

// Blank lines split the text before list items are grouped, so "- a" and "- b" with a blank line
// between them give two lists. A dash needs whitespace after it on its own line to begin an item.
test.each([
  ['one\r\ntwo\n \n\n\nthree', [[{ t: 'one\ntwo' }], [{ t: 'three' }]]],
  [
    'Today:\n- soup\n * bun\n1. first\n2) second\nand more',
    [
      [{ t: 'Today:' }],
      { list: 'bullet', items: [[{ t: 'soup' }], [{ t: 'bun' }]] },
      { list: 'number', items: [[{ t: 'first' }], [{ t: 'second' }]] },
      [{ t: 'and more' }],
    ],
  ],
  [
    '- a\n\n- b',
    [
      { list: 'bullet', items: [[{ t: 'a' }]] },
      { list: 'bullet', items: [[{ t: 'b' }]] },
    ],
  ],
  ['-\n**bold**', [[{ t: '-\n' }, { t: 'bold', b: true }]]],
  ['- ', [{ list: 'bullet', items: [[]] }]],
  [12, [[{ t: '12' }]]],
  [null, []],
  [false, []],
  [Object.create(null), []],
])('%j is read into paragraphs', (text, paragraphs) => {
  expect(parseMailText(text)).toEqual(paragraphs)
})

test('valid and invalid merge tags are found in reading order', () => {
  const mail = normalizeMail({
    subject: 'Hi {{ first_name | you }}',
    preheader: '{{Wrong key}}{{}}',
    blocks: [
      { type: 'button', id: 'button', label: '{{a}}', href: 'https://cafe.example/{{b}}' },
      {
        type: 'text',
        id: 'text',
        paras: [[{ tag: 'c', fb: 'd' }], { items: [[{ t: '{{e}}', href: 'https://cafe.example/{{f|g}}' }]] }],
      },
      { type: 'post', id: 'post', caption: '{{h}}', alt: '{{i}}', href: 'https://cafe.example/{{j}}' },
    ],
  })
  // Within a block, the tags in its runs come first, then those in its label or caption, its alt
  // text and its href.
  expect(collectMergeTags(mail).map(({ tag, fb, where }) => `${where}: ${tag}|${fb}`)).toEqual([
    'subject: first_name|you',
    'preheader: Wrong key|',
    'preheader: |',
    'button: a|',
    'button: b|',
    'text: c|d',
    'text: e|',
    'text: f|g',
    'post: h|',
    'post: i|',
    'post: j|',
  ])
})
