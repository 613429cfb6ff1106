import { documentId, query, where } from 'firebase/firestore'
import { normalizePost } from '../../../../shared/posts/normalizePost.ts'
import type { PostStatus } from '../../../../shared/posts/post.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export interface PostState {
  status: PostStatus | 'deleted'
  baseText?: string
}

type PostStates = Partial<Record<string, PostState>>

/** An `in` filter may have at most 30 values. */
const MAX_IDS = 30

const NO_STATES: PostStates = {}

/** The posts' current states by id. A state is missing until it is known, and at most `MAX_IDS` posts get one. */
export function usePostStates(wsId: string, postIds: string[]): PostStates {
  const ids = [...new Set(postIds)].sort().slice(0, MAX_IDS)
  const { answer } = useLive<PostStates>(ids.length > 0 ? `${wsId}|${ids}` : '', (deliver) =>
    subscribeWithGrace(
      query(wsCollection(wsId, 'posts'), where(documentId(), 'in', ids)),
      ({ docs }, { timedOut }) => {
        const gone = timedOut ? [] : ids.map((id) => [id, { status: 'deleted' }])
        const found = docs.map((post) => [post.id, normalizePost(post.data(), post.id)])
        deliver(Object.fromEntries([...gone, ...found]))
      },
      (error) => console.error('[post states] listener', error),
      // Posts that the cache lacks may still exist.
      { isEmpty: ({ size }) => size < ids.length },
    ),
  )
  return answer ?? NO_STATES
}
