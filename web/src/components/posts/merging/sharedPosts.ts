import { isEditable, type Post, type PostEdit } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { getPost, type NewTime, savePost, watchPost } from '../../../data/posts/posts.ts'
import type { EditBackup } from '../../editing/editBackup.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { POST_MERGE_RULES, stampTikTokApprovals, toPostEdit } from './postRules.ts'

/** The state of the time field. Both times look like "2026-12-24T09:00", or are empty. */
export interface PostTime {
  /** The time in the field. */
  when: string
  /** The post's time in the database. */
  stored: string
  /** The field is only partly filled in. */
  isPartial?: boolean
}

/** The unsaved edit of a post, as kept in the browser's storage. */
export interface PostBackup extends EditBackup<PostEdit> {
  time?: PostTime
}

export interface PostSave extends NewTime {
  /**
   * The member has pressed a button to save. Without this, only drafts are saved, because autosave must not change a
   * scheduled post.
   */
  isPressed?: boolean
  /** The member approves the post as it is, by scheduling or publishing it. */
  isApproved?: boolean
  /**
   * The publishing times that the member has seen or chosen. Saving is refused if the post in the database has another
   * one.
   */
  seenTimes?: number[]
}

/**
 * `heldAt` marks a scheduled post that waits as a draft while its workspace is suspended. If it is edited, it is not
 * scheduled again afterwards. So saves without an open editor, which pass no `how`, must not change it.
 */
function canSavePost({ status, heldAt, scheduledAt }: Post, how?: PostSave): boolean {
  if (how?.seenTimes && !how.seenTimes.includes(timestampMs(scheduledAt))) return false
  return status === 'draft' ? !heldAt || how !== undefined : how?.isPressed === true && isEditable(status)
}

export const sharedPosts = (timezone: string): SharedRecords<Post, PostEdit, PostSave> => ({
  rules: POST_MERGE_RULES,
  createReader: () => toPostEdit,
  canSave: canSavePost,
  isOfThisKind: ({ baseText }) => baseText !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/compose/${id}`,
  notFoundText: 'composer.notFound',
  watch: (wsId, postId, onData, onError) => watchPost({ wsId, postId }, onData, onError),
  read: (wsId, postId) => getPost({ wsId, postId }),
  save: (wsId, postId, change, { isApproved, ...time } = {}) =>
    savePost({
      wsId,
      postId,
      timezone,
      time,
      change: (stored) => (isApproved ? stampTikTokApprovals(change(stored)) : change(stored)),
    }),
  canCreate: true,
  isFullySaved: ({ time }: PostBackup) => time?.when === time?.stored,
})
