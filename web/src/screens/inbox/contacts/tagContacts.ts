/*
 * Changes the tags of many contacts in batches of parallel calls, and returns how many succeeded
 * with the first failure, instead of throwing.
 */
import { tagConversation } from '../../../data/inbox/conversationActions.ts'

const BATCH_SIZE = 10

interface Tagging {
  wsId: string
  contactIds: readonly string[]
  add: string[]
  remove: string[]
}

/** After a failure, the current batch is finished, and no other starts. */
export async function tagContacts({ wsId, contactIds, add, remove }: Tagging) {
  let done = 0
  for (let start = 0; start < contactIds.length; start += BATCH_SIZE) {
    const batch = contactIds.slice(start, start + BATCH_SIZE)
    // `allSettled` waits for the whole batch, where `Promise.all` would reject at the first
    // failure and lose the count of the others.
    const answers = await Promise.allSettled(
      batch.map((conversationId) => tagConversation({ wsId, conversationId, add, remove })),
    )
    done += answers.filter(({ status }) => status === 'fulfilled').length
    const failed = answers.find((answer) => answer.status === 'rejected')
    if (failed) return { done, failure: failed.reason as unknown }
  }
  return { done, failure: null }
}
