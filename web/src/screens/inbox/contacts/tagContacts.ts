import { tagConversation } from '../../../data/inbox/conversationActions.ts'

const GROUP = 10

interface Tagging {
  wsId: string
  contactIds: readonly string[]
  add: string[]
  remove: string[]
}

/** Changes the tags in batches. After a failure, the current batch is finished, and no other starts. */
export async function tagContacts({ wsId, contactIds, add, remove }: Tagging) {
  let done = 0
  for (let start = 0; start < contactIds.length; start += GROUP) {
    const group = contactIds.slice(start, start + GROUP)
    const answers = await Promise.allSettled(
      group.map((conversationId) => tagConversation({ wsId, conversationId, add, remove })),
    )
    done += answers.filter(({ status }) => status === 'fulfilled').length
    const failed = answers.find((answer) => answer.status === 'rejected')
    if (failed) return { done, failure: failed.reason as unknown }
  }
  return { done, failure: null }
}
