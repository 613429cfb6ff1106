import { isEditable, type Post, type PostEdit } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { changePost, type NewTime, readPost, watchPost } from '../../../data/posts/posts.ts'
import type { KeptEdit } from '../../editing/keptEdits.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { editOf, POST_RULES, stampTikTokApprovals } from './postRules.ts'

/** The time field, beside the time that is stored. */
export interface PostTime {
  when: string
  stored: string
  /** Somebody has emptied a part of the field, and is about to fill it. */
  isPartial?: boolean
}

/** What lies on the device of a post that somebody is writing. */
export interface KeptPost extends KeptEdit<PostEdit> {
  time?: PostTime
}

/** What a save makes of the post beside its words. */
export interface PostSave extends NewTime {
  /** Somebody has pressed a button for it: what is to go out changes only then. */
  isPressed?: boolean
  /** Its writer sends it out as they see it. */
  isApproved?: boolean
  /** When the post is to go out, as far as its writer knows: what they have picked may be stored by now, or not. */
  seenTimes?: number[]
}

/** What is to go out changes only by a press, and what is held only by somebody who has it open. */
function maySavePost({ status, heldAt, scheduledAt }: Post, how?: PostSave): boolean {
  if (how?.seenTimes && !how.seenTimes.includes(timestampMs(scheduledAt))) return false
  return status === 'draft' ? !heldAt || how !== undefined : how?.isPressed === true && isEditable(status)
}

/** The posts of a workspace in this time zone. */
export const sharedPosts = (timezone: string): SharedRecords<Post, PostEdit, PostSave> => ({
  rules: POST_RULES,
  reader: () => editOf,
  maySave: maySavePost,
  isOurs: ({ baseText }) => baseText !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/compose/${id}`,
  notFound: 'composer.notFound',
  watch: (wsId, postId, onData, onError) => watchPost({ wsId, postId }, onData, onError),
  read: (wsId, postId) => readPost({ wsId, postId }),
  change: (wsId, postId, change, { isApproved, ...time } = {}) =>
    changePost({
      wsId,
      postId,
      timezone,
      time,
      change: (stored) => (isApproved ? stampTikTokApprovals(change(stored)) : change(stored)),
    }),
  begins: true,
  isRestSaved: ({ time }: KeptPost) => time?.when === time?.stored,
})
