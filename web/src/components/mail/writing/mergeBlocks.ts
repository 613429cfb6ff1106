import {
  insertMailBlock,
  patchMailBlock,
  removeMailBlock,
} from '../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock } from '../../../../../shared/mail/document/mailDocument.ts'

/** Their fields have to stand in the same order, as `normalizeMail` leaves them. */
const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one) === JSON.stringify(other)

const byId = (blocks: MailBlock[]) => new Map(blocks.map((block) => [block.id, block]))

/**
 * Lays what `mine` has changed since `before` over what the blocks are by now. Columns are one place. Where both have
 * changed the same place it stays as it is, and `missed` tells so, unless mine wins; a text that somebody has
 * written since is never deleted.
 */
export function mergeBlocks(before: MailBlock[], mine: MailBlock[], now: MailBlock[], mineWins = false) {
  const [old, wanted, present] = [byId(before), byId(mine), byId(now)]
  let merged = now
  let missed = false
  /** Deleted by others, but not by whom it is still written on. */
  const revived = new Set<string>()

  for (const [id, block] of old) {
    const next = wanted.get(id)
    if (isSame(next, block) || isSame(next, present.get(id))) continue
    const isContested = !isSame(block, present.get(id))
    if (isContested && !(mineWins && next)) missed = true
    else if (!next) merged = removeMailBlock(merged, id)
    else if (present.has(id)) merged = patchMailBlock(merged, id, () => next)
    else revived.add(id)
  }

  /** Behind the last block of mine that is there. */
  let index = 0
  for (const [id, block] of wanted) {
    const place = merged.findIndex((one) => one.id === id)
    if (place < 0 && old.has(id) && !revived.has(id)) continue
    if (place < 0) {
      const longer = insertMailBlock(merged, block, { index })
      if (longer === merged) missed = true
      else index += 1
      merged = longer
    } else index = place + 1
  }

  const places = new Map([...wanted.keys()].map((id, place) => [id, place]))
  const placeOf = ({ id }: MailBlock) => places.get(id) as number
  const stayed = before.filter(({ id }) => places.has(id))
  const isMoved = stayed.some((block, at) => at > 0 && placeOf(block) < placeOf(stayed[at - 1] as MailBlock))
  if (!isMoved) return { merged, missed }
  const canMove = isSame([...old.keys()], [...present.keys()]) && merged.every(({ id }) => places.has(id))
  return canMove
    ? { merged: merged.toSorted((one, other) => placeOf(one) - placeOf(other)), missed }
    : { merged, missed: true }
}
