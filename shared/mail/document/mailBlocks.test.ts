/*
 * Tests walking, storing and filling in pictures on one normalized e-mail, which has blocks both
 * at the top level and inside columns. Each function has to reach the inner blocks too.
 */
import { expect, test } from 'vitest'
import { fillMediaSrc, mediaIdsWithoutSrc, toStoredMail, walkMailBlocks } from './mailBlocks.ts'
import type { MailDocument } from './mailDocument.ts'
import { normalizeMail } from './normalizeMail.ts'

/**
 * The empty second item checks that storing keeps list items without words.
 */
const TEXT = {
  type: 'text',
  id: 'text1',
  paras: [[{ t: 'a' }], { list: 'number', items: [[{ t: 'b' }], []] }],
}

const MAIL = normalizeMail({
  blocks: [
    { type: 'image', id: 'image1', mediaId: 'm1' },
    {
      type: 'columns',
      id: 'columns1',
      cols: [{ blocks: [TEXT] }, { blocks: [{ type: 'post', id: 'post1', mediaId: 'm2' }] }],
    },
    { type: 'logo', id: 'logo1', mediaId: 'm1' },
    { type: 'image', id: 'image2', mediaId: 'm3', src: 'https://cafe.example/3.jpg' },
    { ...TEXT, id: 'text2' },
  ],
})

test('blocks are walked in reading order, with the columns that they stand in', () => {
  expect(walkMailBlocks(MAIL).map(([{ id }, parent]) => [id, parent])).toEqual([
    ['image1', null],
    ['columns1', null],
    ['text1', 'columns1'],
    ['post1', 'columns1'],
    ['logo1', null],
    ['image2', null],
    ['text2', null],
  ])
  // A columns block without `cols`, or a column without `blocks`, counts as empty instead of
  // making the walk fail.
  const unfinished = { blocks: [{ type: 'columns' }, { type: 'columns', cols: [{}] }] }
  expect(walkMailBlocks(unfinished as MailDocument)).toHaveLength(2)
  expect(walkMailBlocks({})).toEqual([])
})

test('an e-mail is stored without nested lists, and read back unchanged', () => {
  // In the stored form, each inner array of runs is wrapped in an object, so no array directly
  // contains another.
  const paras = [{ runs: [{ t: 'a' }] }, { list: 'number', items: [{ runs: [{ t: 'b' }] }, { runs: [] }] }]
  const { blocks } = toStoredMail(MAIL)
  expect(blocks[4]).toMatchObject({ paras })
  expect(blocks[1]).toMatchObject({ cols: [{ blocks: [{ paras }] }, { blocks: [{ type: 'post' }] }] })
  expect(normalizeMail({ ...MAIL, blocks })).toEqual(MAIL)
})

test('pictures from the library get their URLs', () => {
  // "m1" is used by two blocks but listed once. "m3" is missing because its block already has a
  // URL.
  expect(mediaIdsWithoutSrc(MAIL)).toEqual(['m1', 'm2'])
  const filled = fillMediaSrc(MAIL, {
    m1: 'http://cafe.example/1.jpg',
    m2: 'https://cafe.example/2.jpg',
    m3: 'https://cafe.example/other.jpg',
  })
  // The http URL for "m1" is not taken over, so both of its blocks stay empty, and "image2" keeps
  // the URL it had.
  expect(walkMailBlocks(filled).flatMap(([block]) => ('src' in block ? [block.src] : []))).toEqual([
    '',
    'https://cafe.example/2.jpg',
    '',
    'https://cafe.example/3.jpg',
  ])
  expect(fillMediaSrc(MAIL, null)).toEqual(MAIL)
})
