// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { saveAsNewCampaign } from './campaigns.ts'

/**
 * Stands in for the campaigns collection, from id to fields. It has to be hoisted, because vitest
 * moves the `vi.mock` calls above the other code.
 */
const stored = vi.hoisted(() => new Map<string, Record<string, unknown>>())
vi.mock('../../services/database.ts')
vi.mock('../../services/firebase.ts', () => ({ auth: { currentUser: { uid: 'saga' } } }))
vi.mock('../../services/useLiveList.ts', () => ({}))
vi.mock('../../services/useLiveDocument.ts', () => ({}))
vi.mock('firebase/firestore', () => {
  const transaction = {
    // `doc` below gives back the bare id, so a reference is the key in `stored`.
    get: async (id: string) => ({ id, exists: () => stored.has(id), data: () => stored.get(id) }),
    set: (id: string, fields: Record<string, unknown>) => stored.set(id, fields),
    // Merges at the top level only: a new `content` replaces the old one as a whole.
    update: (id: string, fields: object) => stored.set(id, { ...stored.get(id), ...fields }),
  }
  return {
    collection: () => 'campaigns',
    doc: (_: unknown, id: string) => id,
    serverTimestamp: () => 'now',
    // Runs the action once, with no retry as after a real conflict.
    runTransaction: (_: unknown, action: (one: typeof transaction) => Promise<unknown>) =>
      action(transaction),
  }
})

test('changes made while an e-mail is saved as a new one are saved too', async () => {
  const content = (subject: string) => ({ subject, blocks: [] })
  await saveAsNewCampaign('w1', 'new', { name: 'News', content: content('May') })
  // A second call with the same id saves what was typed during the first.
  await saveAsNewCampaign('w1', 'new', { name: 'News of May', content: content('May, and June') })
  // The second call's name and subject must both have replaced those of the first.
  expect(stored.get('new')).toMatchObject({ name: 'News of May', content: { subject: 'May, and June' } })
})
