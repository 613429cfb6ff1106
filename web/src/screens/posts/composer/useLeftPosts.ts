import { useEffect } from 'react'
import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { isOfNewRecord } from '../../../components/editing/keptEdits.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { getPost, savePost } from '../../../data/posts/posts.ts'
import { readUnsaved, unsavedNames, useUnsavedIds } from '../../../services/unsaved.ts'
import { dropSavedPost, type KeptPost } from './keptPost.ts'
import { EMPTY_EDIT, editOf, hasContent } from './postEdit.ts'

/** An id as the database makes them. What a composer calls itself before its post has one is shorter. */
const POST_ID = /^[A-Za-z0-9]{20}$/

/**
 * Saves new posts whose page went before the device had them, as on a phone that ends it without asking. Their words
 * lie on the device, but no list has them. Gives those that their writer may not save any more.
 */
export function useLeftPosts(): { id: string; edit: PostEdit }[] {
  const uid = useAuth().user?.uid ?? ''
  const { current, canEdit, workspaces } = useWorkspace()
  const wsId = current?.id
  const timezone = zoneOf(current)
  // Words from before they named their workspace may only be of this one.
  const isOnly = workspaces.length === 1
  const keptIds = useUnsavedIds(uid, '')

  useEffect(() => {
    if (!wsId || !canEdit) return

    async function save(postId: string) {
      if (!leftIn(uid, postId, wsId, isOnly)) return
      const stored = await getPost({ wsId: wsId as string, postId })
      if (stored) {
        // Else they would bring the post back after somebody has deleted it.
        dropSavedPost(uid, postId, editOf(stored), false)
        return
      }
      const edit = leftIn(uid, postId, wsId, isOnly)
      if (!edit) return
      await savePost({ wsId: wsId as string, uid, postId, data: { ...edit, timezone }, create: true })
      dropSavedPost(uid, postId, edit, false)
    }

    for (const postId of unsavedNames(uid)) {
      save(postId).catch((error) => console.warn('[posts] a post that was left is not saved', error))
    }
  }, [uid, wsId, canEdit, timezone, isOnly])

  if (!wsId || canEdit) return []
  return keptIds.flatMap((id) => {
    const edit = leftIn(uid, id, wsId, isOnly)
    return edit ? [{ id, edit }] : []
  })
}

/** What lies on the device of a new post of this workspace. */
function leftIn(uid: string, postId: string, wsId: string | undefined, isOnly: boolean): PostEdit | null {
  const kept = POST_ID.test(postId) ? readUnsaved<KeptPost>(uid, postId) : null
  if (!kept || !isOfNewRecord(kept, EMPTY_EDIT) || !hasContent(kept.edit)) return null
  return (kept.wsId ? kept.wsId === wsId : isOnly) ? kept.edit : null
}
