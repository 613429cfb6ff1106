/*
 * Checks that `saveFirstKit` writes only if the profile read inside the transaction has no kit,
 * using a fake transaction.
 */
import { expect, test, vi } from 'vitest'
import { saveFirstKit } from './brand.ts'

/**
 * Hoisted because `vi.mock` factories run before ordinary declarations in the module.
 */
const profile = vi.hoisted(() => ({ stored: undefined as unknown, set: vi.fn() }))

vi.mock('../../services/database.ts')
vi.mock('../manager/suggestions.ts', () => ({ dropCachedSuggestions: () => {} }))
vi.mock('firebase/firestore', () => ({
  doc: () => 'profile',
  serverTimestamp: () => 'now',
  runTransaction: (_: unknown, update: (transaction: object) => Promise<void>) =>
    update({ get: async () => ({ data: () => profile.stored }), set: profile.set }),
}))

test('the first kit does not replace one that another member has saved meanwhile', async () => {
  profile.stored = { website: 'salongsaga.se', kit: { bg: '#112233' } }
  await saveFirstKit('w1', { bg: '#445566' })
  expect(profile.set).not.toHaveBeenCalled()

  // The mock is not reset in between, so "exactly once" below counts the calls of both halves.
  profile.stored = { website: 'salongsaga.se' }
  await saveFirstKit('w1', { bg: '#445566' })
  const fields = { kit: { bg: '#445566' }, updatedAt: 'now' }
  expect(profile.set).toHaveBeenCalledExactlyOnceWith('profile', fields, { merge: true })
})
