/*
 * Checks how the page merge combines two edits of the same starting page. Each case gives a local
 * version, a remote version and the expected result, and all of them go through `normalizePage`,
 * so they are compared in the same form.
 */
import { expect, test } from 'vitest'
import { normalizePage } from '../../../../../shared/pages/document/normalizePage.ts'
import { PAGE_MERGE_RULES } from './mergePage.ts'

/**
 * A row's id comes from the first letter of its label: "a" and "a1" are the same row `rowa` with a
 * changed label, while "c" is a new row.
 */
const links = (...labels: string[]) => ({
  id: 'link',
  type: 'links',
  items: labels.map((label) => ({ id: `row${label[0]}`, label, href: 'https://gym.example' })),
})
const hero = (heading: string, label = 'Boka') => ({
  id: 'hero',
  type: 'hero',
  heading,
  button: { label, href: '#form' },
})
const pageOf = (...blocks: object[]) => ({ name: 'Prova på', content: normalizePage({ blocks }) })

const START = pageOf(hero('Hej'), links('a', 'b'))

// Where both sides change the same field, the local value wins. A block edited locally survives
// its deletion on the remote side.
test.each([
  [
    'two fields of a block',
    pageOf(hero('Hej du'), links('a', 'b')),
    pageOf(hero('Hej', 'Boka nu'), links('a', 'b')),
    pageOf(hero('Hej du', 'Boka nu'), links('a', 'b')),
  ],
  [
    'two rows of a list',
    pageOf(hero('Hej'), links('a1', 'b')),
    pageOf(hero('Hej'), links('a', 'b1', 'c')),
    pageOf(hero('Hej'), links('a1', 'b1', 'c')),
  ],
  [
    'the same field',
    pageOf(hero('Mitt'), links('a', 'b')),
    pageOf(hero('Ditt'), links('a', 'b')),
    pageOf(hero('Mitt'), links('a', 'b')),
  ],
  [
    'a block that the other has deleted',
    pageOf(hero('Hej'), links('a', 'b1')),
    pageOf(hero('Hej')),
    pageOf(hero('Hej'), links('a', 'b1')),
  ],
  [
    'the order, and a text',
    pageOf(links('a', 'b'), hero('Hej')),
    pageOf(hero('Hej då'), links('a', 'b')),
    pageOf(links('a', 'b'), hero('Hej då')),
  ],
])('two people change %s', (_name, local, remote, merged) => {
  expect(PAGE_MERGE_RULES.merge(START, local, remote)).toEqual(merged)
})
