import { useEffect, useMemo, useRef, useState } from 'react'
import {
  isEditable,
  type Post,
  type PostAutomation,
  type PostEdit,
} from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { EMPTY_EDIT, editOf } from '../../../components/posts/writing/postRules.ts'
import {
  type KeptPost,
  type PostSave,
  type PostTime,
  sharedPosts,
} from '../../../components/posts/writing/sharedPosts.ts'
import { updateIdea } from '../../../data/manager/ideas.ts'
import { takeOpened } from '../../../data/posts/openedPost.ts'
import { newPostId } from '../../../data/posts/posts.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { formatLocalInput, parseLocalInput, toDate } from '../../../utils/time.ts'
import { forgetNewPost, rememberNewPost } from './newPosts.ts'

export type PostWriting = ReturnType<typeof usePostEdit>

interface PostEditOptions {
  wsId: string
  uid: string
  zone: string
  /** The post's id from the URL. Undefined for a new post. */
  postId: string | undefined
  /** Key of the history entry that opened this composer. */
  arrival: string
  /** Text and time with which a new post starts. */
  text: string
  when: string
  ideaId: string | undefined
  canEdit: boolean
  isSuspended: boolean
}

/** Everything that the composer edits in a post, including its time, merged with what is stored. */
export function usePostEdit(options: PostEditOptions) {
  const { wsId, uid, zone, arrival, canEdit, isSuspended } = options
  const [isNew] = useState(!options.postId)
  const [id] = useState(() => options.postId ?? newPostId(wsId))
  const [records] = useState(() => sharedPosts(zone))
  const [opened] = useState(() => takeOpened(options.postId))
  /** Pauses autosaving while the post is being scheduled or published. */
  const [isLeaving, setLeaving] = useState(false)

  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [time, setTime] = useState<PostTime>(() => {
    const stored = opened ? timeOf(opened) : ''
    return { stored, when: opened ? stored : options.when }
  })
  const keptFields = useMemo(() => ({ time }), [time])
  // A new draft stores its time only when it is scheduled. A stored time is visible on other screens, so changes are
  // saved.
  const isTimeChanged = time.stored !== '' && time.when !== time.stored && !time.isPartial

  /** All times that were chosen in this composer. Some may still be on their way to the server. */
  const [picked, setPicked] = useState<string[]>([])
  const seenTimes = (post: Post | null) => [
    timestampMs(post?.scheduledAt),
    ...picked.map((when) => timestampMs(parseLocalInput(when, zone))),
  ]

  /** How an autosave changes the draft's intended time. */
  function draftSave(post: Post | null): PostSave {
    if (!isTimeChanged) return {}
    const plannedAt = parseLocalInput(time.when, zone)
    return { ...(plannedAt ? { plannedAt } : { scheduledAt: null }), seenTimes: seenTimes(post) }
  }

  /** The idea from which the post is created, until it is marked as used. */
  const idea = useRef(options.ideaId)
  function noteIdea({ ideaId, status }: Post) {
    // If an agent made the draft from an idea, the idea counts as used only once the post is scheduled.
    const used = idea.current ?? (status === 'scheduled' ? ideaId : undefined)
    idea.current = undefined
    if (used) updateIdea(wsId, used, { status: 'used', usedPostId: id }).catch(() => {})
  }

  const written = useSharedEdit<Post, PostEdit, PostSave>({
    records,
    wsId,
    uid,
    id,
    opened,
    beginning: isNew ? { ...EMPTY_EDIT, baseText: options.text } : undefined,
    canEdit: canEdit && !isLeaving,
    how: draftSave,
    onSaved: noteIdea,
    beside: { fields: keptFields, isUnsaved: time.when !== time.stored, isToSave: isTimeChanged },
  })
  const { record: post, setEdit, found, isUnsaved } = written
  const isHeld = isSuspended && post?.status === 'draft' && Boolean(post.heldAt)

  // If the stored post loses its time, the field keeps it, so that the post can be scheduled again. Once the post is
  // being published, the field always shows the stored time.
  const stored = post ? timeOf(post) : ''
  const isOut = post?.status === 'publishing' || post?.status === 'published'
  if (stored !== time.stored || (isOut && time.when !== stored)) {
    const isTheirs = stored !== '' && !picked.includes(stored)
    const follows = isOut || (isTheirs && (time.stored !== '' || time.when === ''))
    const when = follows ? stored : time.when
    setTime({ stored, when })
    // The stored time is the one in the field, so no chosen time is on its way any more.
    if (when === stored) setPicked([])
  }

  /** The locally stored changes that were restored when the post was opened. */
  const [restored, setRestored] = useState<KeptPost | null>(null)
  if (found && found !== restored) {
    setRestored(found)
    const { time: kept } = found as KeptPost
    // A colleague may have changed the time after these changes were stored locally.
    const isOutdated = time.stored !== '' && time.stored !== kept?.stored
    if (kept && kept.when !== kept.stored && !isOutdated) {
      setTime({ ...time, when: kept.when })
      setPicked([...picked, kept.when])
    }
  }

  const hasBegun = isUnsaved || post !== null
  useEffect(() => {
    if (!isNew) return
    if (hasBegun) rememberNewPost(arrival, id)
    else forgetNewPost(arrival)
  }, [isNew, hasBegun, arrival, id])

  /** Links the post to an auto-reply that was created for it, even if the member has left the screen meanwhile. */
  async function bind(automation: PostAutomation) {
    const tie = (held: PostEdit) => ({ ...held, automation })
    setEdit(tie)
    if (!post) return
    const change = (now: Post | null) => {
      if (!now) throw i18nError('composer.notFound', 'Somebody has deleted the post meanwhile.')
      return tie(editOf(now))
    }
    await records.change(wsId, id, change, { isPressed: true })
  }

  return {
    ...written,
    id,
    records,
    post,
    isHeld,
    /** False for a new post without any content. */
    hasBegun: !isNew || hasBegun,
    time,
    setWhen(when: string, isPartial: boolean) {
      setTime({ ...time, when, isPartial })
      setPicked([...picked, when])
    },
    /** The post was published, or publishing started, while it still had unsaved changes. */
    isUnpublished: post !== null && !isEditable(post.status) && isUnsaved,
    draftSave,
    seenTimes,
    setLeaving,
    bind,
    /** Reloads the stored post, and resets the time field to its time. */
    async reload() {
      const now = await written.reload()
      if (now) setTime({ stored: timeOf(now), when: timeOf(now) })
      return now
    },
    revert() {
      written.revert()
      setTime(({ stored: last }) => ({ stored: last, when: last }))
    },
  }
}
