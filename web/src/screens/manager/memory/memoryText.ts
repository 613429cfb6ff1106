import { type ManagerMemory, MEMORY_MAX, MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import type { MemoryChanges } from '../../../data/manager/memory.ts'
import { i18nError } from '../../../i18n/errorText.ts'

/**
 * A remembered fact has at most `MEMORY_TEXT_MAX` characters, so longer lines are split. Matches as many whole words as
 * fit, or the first part of a word that is too long.
 */
const LINE = new RegExp(`\\S(?:.{0,${MEMORY_TEXT_MAX - 1}}(?!\\S)|.{0,${MEMORY_TEXT_MAX - 1}})`, 'gu')

const splitIntoLines = (text: string): string[] => (text.match(LINE) ?? []).map((line) => line.trimEnd())

/** For each entry of `linesToRemove`, removes one equal line. */
function removeLines(lines: string[], linesToRemove: string[]): string[] {
  const remaining = [...linesToRemove]
  return lines.filter((line) => {
    const index = remaining.indexOf(line)
    if (index >= 0) remaining.splice(index, 1)
    return index < 0
  })
}

export const formatMemoryText = (items: ManagerMemory[]): string => items.map(({ text }) => text).join('\n')

/**
 * Lists the facts to delete and to add after a member has edited the text. `items` may have changed since the edit
 * began. Facts that the member did not remove are kept.
 */
export function diffMemoryText(
  items: ManagerMemory[],
  { before, after }: { before: string; after: string },
): Required<MemoryChanges> {
  const lines = splitIntoLines(after)
  let removed = removeLines(splitIntoLines(before), lines)
  // An earlier attempt may have been saved although its answer was lost. Lines that it has added must not be added
  // again.
  const addedMeanwhile = removeLines(splitIntoLines(formatMemoryText(items)), splitIntoLines(before))
  const added = removeLines(removeLines(lines, splitIntoLines(before)), addedMeanwhile)
  const deleted: ManagerMemory[] = []
  // Starts with the newest, so that the older of two equal facts is kept.
  for (const item of items.toReversed()) {
    const itemLines = splitIntoLines(item.text)
    const keptLines = removeLines(itemLines, removed)
    if (keptLines.length === itemLines.length) continue
    removed = removeLines(removed, itemLines)
    deleted.push(item)
    // If only some lines of a fact were removed, the others become new facts.
    added.push(...keptLines)
  }
  const growth = added.length - deleted.length
  if (growth > 0 && items.length + growth > MEMORY_MAX) {
    throw i18nError('manager.memory.full', 'The memory is full.', { n: MEMORY_MAX })
  }
  return { deleted, added: added.sort((a, b) => lines.indexOf(a) - lines.indexOf(b)) }
}
