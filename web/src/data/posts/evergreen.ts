/*
 * Covers posts that are repeated automatically: the workspace's settings and the list of marked
 * posts are watched live, and changes to either go through server operations. The hooks therefore
 * show a change once it arrives through their listeners.
 */
import { limit, query, where } from 'firebase/firestore'
import { normalizeEvergreen, type StoredEvergreen } from '../../../../shared/posts/evergreen.ts'
import { normalizePost } from '../../../../shared/posts/normalizePost.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export type { StoredEvergreen } from '../../../../shared/posts/evergreen.ts'

/**
 * The settings for repeating older posts automatically. Undefined until they have loaded, so that nobody saves the
 * defaults over them.
 */
export function useEvergreenSettings(wsId: string): StoredEvergreen | undefined {
  // An empty workspace id gives an empty path instead of a malformed one.
  const path = wsId && recordPath(`workspaces/${wsId}`, 'evergreen', 'settings')
  return useLiveDocument(path, { label: '[evergreen] settings listener', toItem: normalizeEvergreen }).item
}

/**
 * The query names no order, so Firestore sorts by document id. Beyond 200 marked posts, the limit
 * cuts by id and not by age.
 */
export const useEvergreenPosts = (wsId: string) =>
  useLiveList(wsId, () => query(wsCollection(wsId, 'posts'), where('evergreen.on', '==', true), limit(200)), {
    label: '[evergreen] posts listener',
    toItem: normalizePost,
  })

export const setPostEvergreen = serverOperation('setPostEvergreen')
export const saveEvergreenSettings = serverOperation('saveEvergreenSettings')
