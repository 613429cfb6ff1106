/*
 * Fakes Firestore with a map in memory, so that writing a segment needs no server.
 */
import { expect, test, vi } from 'vitest'
import { createSegment } from './segments.ts'

/**
 * Vitest moves `vi.mock` calls above the imports. `vi.hoisted` creates the map early enough for
 * the fake to use it.
 */
const stored = vi.hoisted(() => new Map<string, Record<string, unknown>>())
vi.mock('../../services/database.ts')
vi.mock('../../services/useWsCollection.ts', () => ({}))
vi.mock('firebase/firestore', () => {
  const transaction = {
    get: async (id: string) => ({ id, exists: () => stored.has(id), data: () => stored.get(id) }),
    set: (id: string, fields: Record<string, unknown>) => stored.set(id, fields),
  }
  return {
    collection: () => 'segments',
    // A reference is just its id here, which the transaction uses as the key of the map.
    doc: (_: unknown, id: string) => id,
    serverTimestamp: () => 'now',
    // Runs the action once, without Firestore's retries.
    runTransaction: (_: unknown, action: (one: typeof transaction) => Promise<unknown>) =>
      action(transaction),
  }
})

test('a segment that is saved again after a lost response gets the latest filter', async () => {
  await createSegment('w1', 's1', { name: 'Regulars', filters: { tagId: 'vip' } as never }, 'saga')
  await createSegment('w1', 's1', { name: 'Regulars', filters: { tagId: 'gold' } as never }, 'saga')
  expect(JSON.stringify(stored.get('s1'))).toContain('gold')
})
