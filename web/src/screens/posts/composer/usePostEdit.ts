import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { isEditable, type Post } from '../../../../../shared/posts/post.ts'
import { useAutosavedRecord } from '../../../components/editing/useAutosavedRecord.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { postRecords } from '../../../components/posts/merging/postRecords.ts'
import { EMPTY_EDIT } from '../../../components/posts/merging/postRules.ts'
import { updateIdea } from '../../../data/manager/ideas.ts'
import { takeOpenedPost } from '../../../data/posts/openedPost.ts'
import { newPostId } from '../../../data/posts/posts.ts'
import { formatLocalInput, toDate } from '../../../utils/time.ts'

export type PostWriting = ReturnType<typeof usePostEdit>

interface PostEditOptions {
  wsId: string
  uid: string
  zone: string
  postId: string | undefined
  /** Passed on with the permanent URL of a new post, so that React keeps the same composer while the member types. */
  arrival: string
  /** The text with which a new post starts. */
  text: string
  /** The time with which a new post starts, such as "2026-03-05T09:00". Empty for none. */
  when: string
  ideaId: string | undefined
  canEdit: boolean
}

export function usePostEdit(options: PostEditOptions) {
  const { wsId, uid, zone, postId, arrival, canEdit } = options
  const [id] = useState(() => postId ?? newPostId(wsId))
  const [records] = useState(() => postRecords(zone))
  const [opened] = useState(() => takeOpenedPost(postId))
  /** Pauses autosaving while the post is being scheduled or published. */
  const [isSubmitting, setSubmitting] = useState(false)

  /** The idea from which the post is created, until it is marked as used. */
  const idea = useRef(postId ? undefined : options.ideaId)
  function markIdeaUsed() {
    if (idea.current) updateIdea(wsId, idea.current, { status: 'used', usedPostId: id }).catch(() => {})
    idea.current = undefined
  }

  const { record: post, ...autosaved } = useAutosavedRecord({
    records,
    wsId,
    uid,
    id,
    preview: opened,
    initial: postId ? undefined : { ...EMPTY_EDIT, baseText: options.text },
    canEdit: canEdit && !isSubmitting,
    onSaved: markIdeaUsed,
  })

  // A new post gets its permanent URL as soon as it has content, so that a reload or the Back button leads to it.
  const [isNew] = useState(!postId)
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const urlId = isNew && !post && !autosaved.hasChanges ? undefined : id
  const needsOtherUrl = urlId !== postId && !isSubmitting
  useEffect(() => {
    if (needsOtherUrl && isStillHere())
      navigate(`/w/${wsId}/compose${urlId ? `/${urlId}` : ''}`, { replace: true, state: { arrival } })
  }, [needsOtherUrl, wsId, urlId, arrival, isStillHere, navigate])

  /** What the member has entered in the time field. Until then, the field shows the post's time. */
  const [typedWhen, setWhen] = useState<string | null>(postId ? null : options.when || null)
  const canWrite = canEdit && autosaved.isOpen && isEditable(post?.status)
  const storedWhen = formatWhen(post, zone)
  const when = canWrite && typedWhen !== null ? typedWhen : storedWhen
  /** Only drafts save themselves. */
  const isDraft = !post || post.status === 'draft'

  return {
    ...autosaved,
    id,
    isNew,
    post,
    isDraft,
    when,
    /** The post has changes that are saved only by pressing a button. */
    needsManualSave:
      canWrite &&
      !isDraft &&
      !isSubmitting &&
      autosaved.saveState !== 'saving' &&
      (autosaved.hasChanges || when !== storedWhen),
    setWhen,
    setSubmitting,
    isEditable: canWrite,
  }
}

const formatWhen = (post: Post | null, zone: string) => formatLocalInput(toDate(post?.scheduledAt), zone)
