/*
 * Checks with a mocked `tagConversation` how far the tagging gets when one contact fails.
 */
import { expect, test, vi } from 'vitest'
import { tagConversation } from '../../../data/inbox/conversationActions.ts'
import { tagContacts } from './tagContacts.ts'

vi.mock('../../../data/inbox/conversationActions.ts', () => ({ tagConversation: vi.fn() }))

const contactIds = Array.from({ length: 25 }, (_, n) => `c${n}`)
const tagging = { wsId: 'w1', contactIds, add: ['vip'], remove: [] }

// The batches are c0–c9, c10–c19 and c20–c24. With c12 failing, 10 + 9 = 19 are done after 20
// calls.
test('after a failure, the current batch is finished and counted, but no other starts', async () => {
  const failure = new Error('This contact has been deleted.')
  vi.mocked(tagConversation).mockImplementation(async ({ conversationId }) => {
    if (conversationId === 'c12') throw failure
  })
  expect(await tagContacts(tagging)).toEqual({ done: 19, failure })
  expect(tagConversation).toHaveBeenCalledTimes(20)

  // Removes the failing behaviour; the mock then returns undefined, which counts as fulfilled.
  vi.mocked(tagConversation).mockReset()
  expect(await tagContacts(tagging)).toEqual({ done: 25, failure: null })
})
