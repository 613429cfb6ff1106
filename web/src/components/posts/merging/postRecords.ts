/*
 * Adapts posts to the autosave contract. The time zone is fixed when the records are created, and
 * goes along with each save.
 */
import { isEditable, type Post, type PostEdit } from '../../../../../shared/posts/post.ts'
import { mergePostEdits } from '../../../../../shared/posts/postChanges.ts'
import { savePost, watchPost } from '../../../data/posts/posts.ts'
import type { AutosavedRecords } from '../../editing/autosavedRecords.ts'
import { EMPTY_EDIT, toPostEdit } from './postRules.ts'

export const postRecords = (timezone: string): AutosavedRecords<Post, PostEdit> => ({
  kind: 'post',
  empty: EMPTY_EDIT,
  // Returns the plain function `toPostEdit`, which keeps no state between posts.
  createReader: () => toPostEdit,
  merge: mergePostEdits,
  canEdit: ({ status }) => isEditable(status),
  // Narrower than `canEdit`: a post can be editable and still not save itself, if it is no longer
  // a draft.
  savesItself: ({ status }) => status === 'draft',
  // The base text comes first, then each channel's own text, without the empty ones.
  toText: ({ baseText, targets }) =>
    [baseText, ...Object.values(targets).map(({ text }) => text)].filter(Boolean).join('\n\n'),
  notFoundText: 'composer.notFound',
  watch: (wsId, postId, onData, onError) => watchPost({ wsId, postId }, onData, onError),
  save: ({ wsId, id }, edit, stored) => savePost({ wsId, postId: id, edit, stored, timezone }),
})
