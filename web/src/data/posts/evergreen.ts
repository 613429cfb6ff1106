import { collection, doc, limit, query, where } from 'firebase/firestore'
import type { EvergreenSettings } from '../../../../shared/posts/evergreen.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { db } from '../../services/firebase.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

/** The settings as they are stored, and what the backend says of its runs. */
export interface StoredEvergreen extends Partial<EvergreenSettings> {
  nextRunAt?: unknown
  lastRun?: { at?: unknown; result?: 'made' | 'none' | 'skipped' | 'failed' }
}

export function useEvergreenSettings(wsId: string): StoredEvergreen | undefined {
  const { answer } = useLive<StoredEvergreen>(wsId, (deliver) =>
    subscribeWithGrace(
      doc(db, 'workspaces', wsId, 'evergreen', 'settings'),
      (snapshot) => deliver(snapshot.data() ?? {}),
      (error) => {
        console.error('[evergreen] settings listener', error)
        deliver({})
      },
    ),
  )
  return answer
}

export const useEvergreenPosts = (wsId: string) =>
  useLiveQuery<Post>(
    wsId,
    () => query(collection(db, 'workspaces', wsId, 'posts'), where('evergreen.on', '==', true), limit(200)),
    { failure: '[evergreen] posts listener' },
  )

export const setPostEvergreen = serverOperation<{ wsId: string; postId: string; on: boolean }>(
  'setPostEvergreen',
)

export const saveEvergreenSettings = serverOperation<{ wsId: string; settings: EvergreenSettings }>(
  'saveEvergreenSettings',
)
