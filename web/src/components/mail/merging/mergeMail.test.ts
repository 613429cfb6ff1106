/*
 * Merges small e-mails in which two people changed the same base, and compares the content and the
 * conflict flag. The first tests cover top-level blocks and the fields of one text; the later ones
 * cover columns, whose blocks can move or overflow. No test names a winner, so they also show the
 * default choice.
 */
import { expect, test } from 'vitest'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { mergeMail } from './mergeMail.ts'

/** Builds an e-mail: "a:Hej b:Då" are two headings with the ids "texta" and "textb". */
const buildMail = (texts: string): MailDocument =>
  normalizeMail({
    blocks: texts
      .split(' ')
      .filter(Boolean)
      .map((entry) => {
        // "a:x" gives the id "texta" and the text "x". The fixed ids are what lets the merge match
        // a block across the versions.
        const [id = '', t] = entry.split(':')
        return { id: `text${id}`, type: 'heading', runs: [{ t }] }
      }),
  })

/**
 * Reverses `buildMail`: `slice(4)` drops the "text" prefix, so "texta" with the run "x" reads
 * "a:x" again.
 */
const describeTexts = ({ blocks }: MailDocument) =>
  blocks
    .map(
      (block) =>
        `${block.id.slice(4)}:${block.type === 'heading' && block.runs.map((run) => 't' in run && run.t)}`,
    )
    .join(' ')

const START = 'a:1 b:2 c:3'

// The columns are name, local, remote, merged and conflict, all against `START`. When both change
// one block, the local text wins and the conflict is flagged. A change beats a deletion, even a
// local one, so no edited text is lost.
test.each([
  ['different blocks change', 'a:x b:2 c:3', 'a:1 b:y c:3', 'a:x b:y c:3', false],
  ['the same block changes', 'a:x b:2 c:3', 'a:y b:2 c:3', 'a:x b:2 c:3', true],
  ['a new block on each side', `${START} d:4`, `e:5 ${START}`, `e:5 ${START} d:4`, false],
  ['a block changes here and is deleted there', 'a:1 b:x c:3', 'a:1 c:3', 'a:1 b:x c:3', true],
  ['a block is deleted here and changes there', 'a:1 c:3', 'a:1 b:y c:3', 'a:1 b:y c:3', true],
  ['the order changes here, and a text there', 'c:3 a:1 b:2', 'a:1 b:y c:3', 'c:3 a:1 b:y', false],
  ['nothing changes here', START, 'b:y', 'b:y', false],
])('the changes of two people are merged: %s', (_name, local, remote, merged, hasConflict) => {
  const result = mergeMail(buildMail(START), buildMail(local), buildMail(remote))
  expect([describeTexts(result.content), result.hasConflict]).toEqual([merged, hasConflict])
})

test('changes to a text and to its style are merged, but two changes to the text conflict', () => {
  // `looks` is spread onto the block beside `paras`, so a style and the words are separate fields
  // for `mergeFields`.
  const mail = (t: string, looks: object = {}) =>
    normalizeMail({ blocks: [{ id: 'text1', type: 'text', paras: [{ runs: [{ t }] }], ...looks }] })
  // Local changed only `paras` and remote only `align`, so each field has one changed side and
  // both changes survive.
  expect(mergeMail(mail('Hej'), mail('Hej alla'), mail('Hej', { align: 'center' }))).toEqual({
    content: mail('Hej alla', { align: 'center' }),
    hasConflict: false,
  })
  // Here `paras` differs on both sides, which is a conflict although `align` still merges by
  // itself.
  const both = mergeMail(mail('Hej'), mail('Hej alla'), mail('Hej då', { align: 'center' }))
  expect(both.hasConflict).toBe(true)
})

test('texts inside columns are merged one by one, also if one is moved into a column', () => {
  // `textm` keeps its id whether it stands above the columns or after `textl` in the left one, so
  // the merge sees a move and not a deletion with an addition.
  const mail = (left: string, right: string, moved: 'top' | 'left', text = 'Ett') => {
    const heading = (id: string, t: string) => ({ id, type: 'heading', runs: [{ t }] })
    const own = heading('textm', text)
    const inside = [heading('textl', left), ...(moved === 'left' ? [own] : [])]
    const columns = {
      id: 'cols1',
      type: 'columns',
      cols: [{ blocks: inside }, { blocks: [heading('textr', right)] }],
    }
    return normalizeMail({ blocks: [...(moved === 'top' ? [own] : []), columns] })
  }
  const start = mail('L', 'R', 'top')
  expect(mergeMail(start, mail('L mitt', 'R', 'top'), mail('L', 'R ditt', 'top')).content).toEqual(
    mail('L mitt', 'R ditt', 'top'),
  )
  // One side moves the block while the other rewrites it. Both orders are tried, because place and
  // content must merge independently of which side is local.
  for (const [local, remote] of [
    [mail('L', 'R', 'left'), mail('L', 'R', 'top', 'Ett till')],
    [mail('L', 'R', 'top', 'Ett till'), mail('L', 'R', 'left')],
  ] as const)
    expect(mergeMail(start, local, remote).content).toEqual(mail('L', 'R', 'left', 'Ett till'))
})

test('if two people put too many blocks into a column, the last one goes below the columns', () => {
  const columns = (...ids: string[]) => {
    const blocks = ids.map((id) => ({ id: `text${id}`, type: 'heading', runs: [{ t: id }] }))
    return normalizeMail({ blocks: [{ id: 'cols1', type: 'columns', cols: [{ blocks }] }] })
  }
  // Five blocks leave room for one more. With "x" and "y" the merged column has seven, so exactly
  // one must go below.
  const five = ['a', 'b', 'c', 'd', 'e']
  const { content } = mergeMail(columns(...five), columns(...five, 'x'), columns(...five, 'y'))
  // Either new block may come last, depending on how the order is merged, so the pattern accepts
  // both.
  expect(content.blocks.map(({ id }) => id)).toEqual(['cols1', expect.stringMatching(/^text[xy]$/)])
  // Normalising the result again must change nothing; a column above the limit could otherwise
  // lose a block later.
  expect(normalizeMail(content)).toEqual(content)
})
