import { tagConversation } from '../../../data/inbox/conversationActions.ts'

const GROUP = 10

interface Tagging {
  wsId: string
  contactIds: readonly string[]
  add: string[]
  remove: string[]
}

/** Ten contacts at a time. After a failure the other nine still come to their end, and nobody follows them. */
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
