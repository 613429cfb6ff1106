import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { dropSaved, type KeptEdit } from '../../../components/editing/keptEdits.ts'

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

/** Where the few words lie that the assistant writes the post from. */
export const briefNameOf = (name: string) => `brief.${name}`

/** Forgets what the server has taken. A time that was only picked stays. */
export const dropSavedPost = (uid: string, postId: string, saved: PostEdit, isTimeSaved: boolean): void =>
  dropSaved<KeptPost>(uid, postId, saved, ({ time }) => isTimeSaved || time?.when === time?.stored)
