import { getHeapStatistics } from 'node:v8'
import { StatusError } from '../status.ts'

/** New data is refused above this share of the heap, so that reading and deleting still work. */
const MAX_HEAP_SHARE = 0.75

/**
 * All documents are in memory, so too many would crash the server. When this throws, clients keep their unsaved writes
 * and try again.
 */
export function requireMemory(): void {
  const { used_heap_size, heap_size_limit } = getHeapStatistics()
  if (used_heap_size < MAX_HEAP_SHARE * heap_size_limit) return
  throw new StatusError(
    'RESOURCE_EXHAUSTED',
    'There is no room for more. Delete something, or try again later.',
  )
}
