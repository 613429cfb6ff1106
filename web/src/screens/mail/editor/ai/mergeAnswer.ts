import {
  insertMailBlock,
  patchMailBlock,
  removeMailBlock,
} from '../../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock, MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'

interface Merged {
  /** Null: nothing is left to change. */
  content: MailDocument | null
  /** Something of the answer had to be left out. */
  missed: boolean
}

/**
 * Lays what an answer has changed over the e-mail as it is by now. Where people have changed the same place since it
 * was sent, theirs stays. Columns are one place.
 */
export function mergeAnswer(sentMail: MailDocument, answer: MailDocument, newestMail: MailDocument): Merged {
  // The fields of all three stand in the same order then, and can be compared.
  const [sent, newest] = [normalizeMail(sentMail), normalizeMail(newestMail)]
  if (isSame(sent, newest)) return { content: answer, missed: false }
  const heads = mergeFields(headOf(sent), headOf(answer), headOf(newest))
  const themes = mergeFields(sent.theme, answer.theme, newest.theme)
  const blocks = mergeBlocks(sent.blocks, answer.blocks, newest.blocks)
  const content = { ...newest, ...heads.merged, theme: themes.merged, blocks: blocks.merged }
  return {
    content: isSame(content, newest) ? null : content,
    missed: heads.missed || themes.missed || blocks.missed,
  }
}

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

const headOf = ({ subject, preheader, lang }: MailDocument) => ({ subject, preheader, lang })

function mergeFields<Fields extends object>(sent: Fields, answer: Fields, newest: Fields) {
  const merged = { ...newest }
  let missed = false
  for (const field of Object.keys(newest) as (keyof Fields)[]) {
    if (answer[field] === sent[field] || answer[field] === newest[field]) continue
    if (newest[field] === sent[field]) merged[field] = answer[field]
    else missed = true
  }
  return { merged, missed }
}

const byId = (blocks: MailBlock[]) => new Map(blocks.map((block) => [block.id, block]))

function mergeBlocks(sent: MailBlock[], answer: MailBlock[], newest: MailBlock[]) {
  const [before, wanted, now] = [byId(sent), byId(answer), byId(newest)]
  let merged = newest
  let missed = false

  for (const [id, block] of before) {
    const next = wanted.get(id)
    if (isSame(next, block) || isSame(next, now.get(id))) continue
    if (!isSame(block, now.get(id))) missed = true
    else merged = next ? patchMailBlock(merged, id, () => next) : removeMailBlock(merged, id)
  }

  /** Behind the last block of the answer that is there. */
  let index = 0
  for (const [id, block] of wanted) {
    const place = merged.findIndex((one) => one.id === id)
    if (place < 0 && before.has(id)) continue
    if (place < 0) {
      const longer = insertMailBlock(merged, block, { index })
      if (longer === merged) missed = true
      else index += 1
      merged = longer
    } else index = place + 1
  }

  const places = new Map([...wanted.keys()].map((id, place) => [id, place]))
  const placeOf = ({ id }: MailBlock) => places.get(id) as number
  const stayed = sent.filter(({ id }) => places.has(id))
  const isMoved = stayed.some((block, at) => at > 0 && placeOf(block) < placeOf(stayed[at - 1] as MailBlock))
  if (!isMoved) return { merged, missed }
  const canMove = isSame([...before.keys()], [...now.keys()]) && merged.every(({ id }) => places.has(id))
  return canMove
    ? { merged: merged.toSorted((one, other) => placeOf(one) - placeOf(other)), missed }
    : { merged, missed: true }
}
