import { getHeapStatistics } from 'node:v8'
import { StatusError } from '../status.ts'

/** The rest is for reading, deleting and whatever else keeps the server alive. */
const MOST_FILLED = 0.75

/** All documents are in memory, and a server without any ends. Clients keep what they have to write, and try again. */
export function demandMemory(): void {
  const { used_heap_size, heap_size_limit } = getHeapStatistics()
  if (used_heap_size < MOST_FILLED * heap_size_limit) return
  throw new StatusError(
    'RESOURCE_EXHAUSTED',
    'There is no room for more. Delete something, or try again later.',
  )
}
