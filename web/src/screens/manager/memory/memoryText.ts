import { type ManagerMemory, MEMORY_MAX, MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import type { MemoryChanges } from '../../../data/manager/memory.ts'
import { i18nError } from '../../../i18n/errorText.ts'

/** As many whole words as one memory takes, or the beginning of a word that is longer. */
const LINE = new RegExp(`\\S(?:.{0,${MEMORY_TEXT_MAX - 1}}(?!\\S)|.{0,${MEMORY_TEXT_MAX - 1}})`, 'gu')

/** A line that is too long for one memory becomes several. */
const linesOf = (text: string): string[] => (text.match(LINE) ?? []).map((line) => line.trimEnd())

/** The lines that are left when each of the others has taken one that says the same. */
function without(lines: string[], others: string[]): string[] {
  const left = [...others]
  return lines.filter((line) => {
    const index = left.indexOf(line)
    if (index >= 0) left.splice(index, 1)
    return index < 0
  })
}

export const textOfMemory = (items: ManagerMemory[]): string => items.map(({ text }) => text).join('\n')

/**
 * What a member's change of the text means for the list, which may have changed too since they began. Only what they
 * took out themselves is forgotten.
 */
export function changesOfText(
  items: ManagerMemory[],
  { before, after }: { before: string; after: string },
): Required<MemoryChanges> {
  const lines = linesOf(after)
  let removed = without(linesOf(before), lines)
  // An earlier try may have arrived although nobody heard of it.
  const since = without(linesOf(textOfMemory(items)), linesOf(before))
  const added = without(without(lines, linesOf(before)), since)
  const forgotten: ManagerMemory[] = []
  // The newest first: of two that say the same, the older one stays.
  for (const item of items.toReversed()) {
    const own = linesOf(item.text)
    const rest = without(own, removed)
    if (rest.length === own.length) continue
    removed = without(removed, own)
    forgotten.push(item)
    // What is left of one with several lines.
    added.push(...rest)
  }
  const growth = added.length - forgotten.length
  if (growth > 0 && items.length + growth > MEMORY_MAX) {
    throw i18nError('manager.memory.full', 'The memory is full.', { n: MEMORY_MAX })
  }
  return { forgotten, added: added.sort((a, b) => lines.indexOf(a) - lines.indexOf(b)) }
}
