import { type ManagerMemory, MEMORY_MAX, MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import { trimTo } from '../../../../../shared/stored.ts'
import type { MemoryChanges } from '../../../data/manager/memory.ts'

export const formatMemoryText = (items: ManagerMemory[]): string => items.map(({ text }) => text).join('\n')

/** Each line of the edited text is one fact. A fact whose text is still among the lines stays as it is. */
export function diffMemoryText(items: ManagerMemory[], editedText: string): MemoryChanges {
  const lines = editedText.split('\n').map((line) => trimTo(line, MEMORY_TEXT_MAX))
  const added = lines.filter(Boolean).slice(0, MEMORY_MAX)
  const deleted = items.filter(({ text }) => {
    const index = added.indexOf(text)
    if (index >= 0) added.splice(index, 1)
    return index < 0
  })
  return { deletedIds: deleted.map(({ id }) => id), added }
}
