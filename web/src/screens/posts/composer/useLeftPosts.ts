import { useEffect } from 'react'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { getPost, savePost } from '../../../data/posts/posts.ts'
import { unsavedNames } from '../../../services/unsaved.ts'
import { EMPTY_EDIT, editOf, editText, hasContent } from './postEdit.ts'
import { dropSaved, readKept } from './useKeptEdit.ts'

/** An id as the database makes them. What a composer calls itself before its post has one is shorter. */
const POST_ID = /^[A-Za-z0-9]{20}$/

/**
 * Saves new posts whose page went before the device had them, as on a phone that ends it without asking. Their words
 * lie on the device, but no list has them.
 */
export function useLeftPosts(): void {
  const uid = useAuth().user?.uid ?? ''
  const { current, canEdit, workspaces } = useWorkspace()
  const wsId = canEdit ? current?.id : undefined
  const timezone = zoneOf(current)
  // Words from before they named their workspace may only be of this one.
  const isOnly = workspaces.length === 1

  useEffect(() => {
    if (!wsId) return
    const leftIn = (postId: string) => {
      const kept = POST_ID.test(postId) ? readKept(uid, postId) : null
      const isNew = kept && editText(kept.before) === editText(EMPTY_EDIT) && hasContent(kept.edit)
      return isNew && (kept.wsId ? kept.wsId === wsId : isOnly) ? kept.edit : null
    }

    async function save(postId: string) {
      if (!leftIn(postId)) return
      const stored = await getPost({ wsId: wsId as string, postId })
      if (stored) {
        // Else they would bring the post back after somebody has deleted it.
        dropSaved(uid, postId, editOf(stored), false)
        return
      }
      const edit = leftIn(postId)
      if (!edit) return
      await savePost({ wsId: wsId as string, uid, postId, data: { ...edit, timezone }, create: true })
      dropSaved(uid, postId, edit, false)
    }

    for (const postId of unsavedNames(uid)) {
      save(postId).catch((error) => console.warn('[posts] a post that was left is not saved', error))
    }
  }, [uid, wsId, timezone, isOnly])
}
