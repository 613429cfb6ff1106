import { documentId, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import { normalizePost } from '../../../../shared/posts/normalizePost.ts'
import type { PostStatus } from '../../../../shared/posts/post.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export type PostState = PostStatus | 'deleted'

/** An `in` filter may have at most 30 values. */
const MAX_IDS = 30

/** The posts' current states by id. A state is missing until it is known, and at most `MAX_IDS` posts get one. */
export function usePostStates(wsId: string, ids: string[]): Partial<Record<string, PostState>> {
  const key = [...new Set(ids)].sort().slice(0, MAX_IDS).join()
  const { items, loading, error } = useLiveList(
    wsId && key && `${wsId}|${key}`,
    () => query(wsCollection(wsId, 'posts'), where(documentId(), 'in', key.split(','))),
    { label: '[post states] listener', toItem: normalizePost },
  )
  const isKnown = !loading && !error
  return useMemo(() => {
    const gone = isKnown && key ? key.split(',').map((id) => [id, 'deleted']) : []
    return Object.fromEntries([...gone, ...items.map(({ id, status }) => [id, status])])
  }, [key, items, isKnown])
}
