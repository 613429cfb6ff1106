import type { PostEdit } from '../../../../../shared/posts/post.ts'

interface UnsavedEdit {
  edit: PostEdit
  when: string
  /** The stored post that was being changed, as `editText` tells it. */
  basedOn: string
}

const kept = new Map<string, UnsavedEdit>()

/** A post that waits for its time is never saved by itself: what somebody leaves behind waits here. */
export function keepUnsaved(postId: string, unsaved: UnsavedEdit): void {
  kept.set(postId, unsaved)
}

/** What was left behind, once. */
export function takeUnsaved(postId: string | undefined): UnsavedEdit | undefined {
  const unsaved = kept.get(postId ?? '')
  kept.delete(postId ?? '')
  return unsaved
}
