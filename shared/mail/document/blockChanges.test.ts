/*
 * Runs the block list functions on one small shared e-mail and compares the results as compact
 * strings of ids. The table's changes are computed while the table is built, so each of its tests
 * only formats a finished list and checks that `mail` itself is still the same. The later tests
 * look at object identity, fresh ids, free columns and the validity of new blocks.
 */
import { expect, test } from 'vitest'
import {
  changeColumnRatio,
  cloneMailBlock,
  columnTargets,
  duplicateMailBlock,
  findMailBlock,
  insertMailBlock,
  moveBlockOutOfColumns,
  moveBlockToColumn,
  moveMailBlock,
  newMailBlock,
  patchMailBlock,
  removeMailBlock,
  reorderColumnBlocks,
  reorderMailBlocks,
} from './blockChanges.ts'
import { type ColumnsBlock, MAIL_BLOCK_TYPES, type MailBlock } from './mailDocument.ts'
import { normalizeMailBlock } from './normalizeMail.ts'

const text = (id: string) => ({ ...newMailBlock('text'), id })
/**
 * Each array of ids becomes one column. The columns are set after `newMailBlock`, so they aren't
 * normalized and a test decides exactly what they hold.
 */
const columns = (id: string, ...cols: string[][]) =>
  ({ ...newMailBlock('columns'), id, cols: cols.map((ids) => ({ blocks: ids.map(text) })) }) as ColumnsBlock

/**
 * Writes a columns block as its id with the columns in brackets, divided by bars. An empty column
 * leaves nothing, so "c" with x and y in its first column gives "c[x y|]".
 */
const formatIds = (blocks: MailBlock[]): string =>
  blocks
    .map((block) =>
      block.type === 'columns'
        ? `${block.id}[${block.cols.map((one) => formatIds(one.blocks)).join('|')}]`
        : block.id,
    )
    .join(' ')

/**
 * Enough blocks to fill a column, so an insertion here has to be refused.
 */
const fullColumn = ['f1', 'f2', 'f3', 'f4', 'f5', 'f6']
const mail = [text('a'), columns('c', ['x', 'y'], []), text('b'), columns('d', fullColumn, ['z'])]
const MAIL = 'a c[x y|] b d[f1 f2 f3 f4 f5 f6|z]'
/**
 * With two more top-level blocks, this makes 60, which the tests treat as a full e-mail. Taking
 * "x" out of its column then frees no place at the top level, so the move must be given up as a
 * whole.
 */
const almostFull = Array.from({ length: 58 }, (_, index) => text(`t${index}`))

test.each<[string, MailBlock[], string]>([
  ['an index beyond the end', insertMailBlock(mail.slice(0, 2), text('n'), { index: 99 }), 'a c[x y|] n'],
  [
    'an index before the beginning',
    insertMailBlock(mail.slice(0, 2), text('n'), { index: -5 }),
    'n a c[x y|]',
  ],
  [
    'a place in a column',
    insertMailBlock(mail, text('n'), { index: 1, parentId: 'c', colIndex: 0 }),
    MAIL.replace('x y', 'x n y'),
  ],
  ['a full column', insertMailBlock(mail, text('n'), { index: 0, parentId: 'd', colIndex: 0 }), MAIL],
  [
    'a column that is not there',
    insertMailBlock(mail, text('n'), { index: 0, parentId: 'c', colIndex: 2 }),
    MAIL,
  ],
  ['removed from a column', removeMailBlock(mail, 'z'), MAIL.replace('z', '')],
  ['removed with its columns', removeMailBlock(mail, 'd'), 'a c[x y|] b'],
  ['moved to the front', reorderMailBlocks(mail, 2, 0), 'b a c[x y|] d[f1 f2 f3 f4 f5 f6|z]'],
  ['moved behind the end', reorderMailBlocks(mail, 0, 4), MAIL],
  ['reordered in a column', reorderColumnBlocks(mail, 'c', 0, 0, 1), MAIL.replace('x y', 'y x')],
  ['down in its column', moveMailBlock(mail, 'x', 'down'), MAIL.replace('x y', 'y x')],
  ['up out of its column', moveMailBlock(mail, 'x', 'up'), MAIL],
  ['up from the top', moveMailBlock(mail, 'a', 'up'), MAIL],
  ['into a column', moveBlockToColumn(mail, 'a', 'c', 1), 'c[x y|a] b d[f1 f2 f3 f4 f5 f6|z]'],
  ['into a full column', moveBlockToColumn(mail, 'a', 'd', 0), MAIL],
  ['into itself', moveBlockToColumn(mail, 'c', 'c', 1), MAIL],
  ['out of its column', moveBlockOutOfColumns(mail, 'z'), `${MAIL.replace('z', '')} z`],
  ['out of no column', moveBlockOutOfColumns(mail, 'a'), MAIL],
  [
    'out into a full e-mail',
    moveBlockOutOfColumns([...almostFull, ...mail.slice(1, 3)], 'x').slice(58),
    'c[x y|] b',
  ],
])('%s', (_name, changed, expected) => {
  expect(formatIds(changed)).toBe(expected)
  expect(formatIds(mail)).toBe(MAIL)
})

test('no block can be added to a full e-mail or a full column', () => {
  const fullMail = [...almostFull, text('a'), text('b')]
  // `toBe` requires the same array, not an equal one, since callers can tell by identity that
  // nothing changed.
  expect(insertMailBlock(fullMail, text('n'), { index: 0 })).toBe(fullMail)
  expect(formatIds(duplicateMailBlock(mail, 'f6'))).toBe(MAIL)
})

test('a copy has ids of its own, also in its columns', () => {
  const copied = duplicateMailBlock(mail, 'c')
  const ids = formatIds(copied.slice(1, 3)).match(/\w+/g)
  // Three ids from "c", "x" and "y", and three new ones. If the inner blocks kept their ids, there
  // would be only four.
  expect(new Set(ids).size).toBe(6)
  expect(cloneMailBlock(text('a'))).toMatchObject({ type: 'text', paras: [[]] })
})

test('a change touches no other block', () => {
  const changed = patchMailBlock(mail, 'y', { align: 'right' })
  expect(findMailBlock(changed, 'y')).toMatchObject({
    block: { align: 'right' },
    parentId: 'c',
    colIndex: 0,
    index: 1,
  })
  // Only "c" is a new object, because it holds the patched "y". The other blocks must be shared
  // with the old list.
  expect(mail.map((block, index) => block === changed[index])).toEqual([true, false, true, true])
})

test('a block can be moved to every column with room except its own', () => {
  const rows = (id: string) => columnTargets(mail, id).map(({ row, colIndex }) => `${row}.${colIndex + 1}`)
  // "2.1" is missing everywhere because that column is full. "z" is in 2.2 and "x" in 1.1, so
  // those are left out for them.
  expect([rows('a'), rows('z'), rows('x')]).toEqual([
    ['1.1', '1.2', '2.2'],
    ['1.1', '1.2'],
    ['1.2', '2.2'],
  ])
})

test('every new block is valid', () => {
  for (const type of MAIL_BLOCK_TYPES) {
    const block = newMailBlock(type)
    expect(normalizeMailBlock(block)).toEqual(block)
  }
  const colsOf = (block: MailBlock) => (block as ColumnsBlock).cols.length
  expect([colsOf(newMailBlock('columns')), colsOf(newMailBlock('columns', { ratio: '1:1:1' }))]).toEqual([
    2, 3,
  ])
  // Going to three columns adds an empty one, and going back drops it again, so "x" and "y" stay
  // in place.
  expect(formatIds([changeColumnRatio(changeColumnRatio(columns('c', ['x'], ['y']), '1:1:1'), '1:1')])).toBe(
    'c[x|y]',
  )
})
