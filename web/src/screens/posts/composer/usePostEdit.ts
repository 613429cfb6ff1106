import { useEffect, useMemo, useRef, useState } from 'react'
import {
  isEditable,
  type Post,
  type PostAutomation,
  type PostEdit,
} from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { EMPTY_EDIT, toPostEdit } from '../../../components/posts/merging/postRules.ts'
import {
  type PostBackup,
  type PostSave,
  type PostTime,
  sharedPosts,
} from '../../../components/posts/merging/sharedPosts.ts'
import { updateIdea } from '../../../data/manager/ideas.ts'
import { takeOpenedPost } from '../../../data/posts/openedPost.ts'
import { newPostId } from '../../../data/posts/posts.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { formatLocalInput, parseLocalInput, toDate } from '../../../utils/time.ts'
import { forgetNewPost, rememberNewPost } from './newPosts.ts'

export type PostWriting = ReturnType<typeof usePostEdit>

interface PostEditOptions {
  wsId: string
  uid: string
  zone: string
  postId: string | undefined
  /**
   * Key of the browser's history entry in which the composer was opened. Going back to it continues the same new post.
   */
  arrival: string
  /** The text with which a new post starts. */
  text: string
  /** The time with which a new post starts, such as "2026-03-05T09:00". Empty for none. */
  when: string
  ideaId: string | undefined
  canEdit: boolean
  isSuspended: boolean
}

export function usePostEdit(options: PostEditOptions) {
  const { wsId, uid, zone, arrival, canEdit, isSuspended } = options
  const [isNew] = useState(!options.postId)
  const [id] = useState(() => options.postId ?? newPostId(wsId))
  const [records] = useState(() => sharedPosts(zone))
  const [opened] = useState(() => takeOpenedPost(options.postId))
  /** Pauses autosaving while the post is being scheduled or published. */
  const [isSubmitting, setSubmitting] = useState(false)

  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [time, setTime] = useState<PostTime>(() => {
    const stored = opened ? timeOf(opened) : ''
    return { stored, when: opened ? stored : options.when }
  })
  const backupFields = useMemo(() => ({ time }), [time])
  // Saving a draft updates a stored time, but doesn't add one. A draft gets its first time when it is scheduled.
  const isTimeChanged = time.stored !== '' && time.when !== time.stored && !time.isPartial

  /**
   * Times that the member has chosen here. If one of them arrives from the server, it comes from the member's own save,
   * not from a colleague's change.
   */
  const [chosenTimes, setChosenTimes] = useState<string[]>([])
  const seenTimes = (post: Post | null) => [
    timestampMs(post?.scheduledAt),
    ...chosenTimes.map((when) => timestampMs(parseLocalInput(when, zone))),
  ]

  function draftSave(post: Post | null): PostSave {
    if (!isTimeChanged) return {}
    const plannedAt = parseLocalInput(time.when, zone)
    return { ...(plannedAt ? { plannedAt } : { scheduledAt: null }), seenTimes: seenTimes(post) }
  }

  /** The idea from which the post is created, until it is marked as used. */
  const idea = useRef(options.ideaId)
  function markIdeaUsed({ ideaId, status }: Post) {
    // If an agent made the draft from an idea, the idea counts as used only once the post is scheduled.
    const used = idea.current ?? (status === 'scheduled' ? ideaId : undefined)
    idea.current = undefined
    if (used) updateIdea(wsId, used, { status: 'used', usedPostId: id }).catch(() => {})
  }

  const sharedEdit = useSharedEdit<Post, PostEdit, PostSave>({
    records,
    wsId,
    uid,
    id,
    preview: opened,
    initial: isNew ? { ...EMPTY_EDIT, baseText: options.text } : undefined,
    canEdit: canEdit && !isSubmitting,
    autosaveArgument: draftSave,
    onSaved: markIdeaUsed,
    extra: { fields: backupFields, isUnsaved: time.when !== time.stored, needsSave: isTimeChanged },
  })
  const { record: post, setEdit, backup, isUnsaved } = sharedEdit
  const isHeld = isSuspended && post?.status === 'draft' && Boolean(post.heldAt)

  // When a scheduled post becomes a draft, the time field keeps its value, so that the post can be scheduled again.
  const stored = post ? timeOf(post) : ''
  const isPublishingOrPublished = post?.status === 'publishing' || post?.status === 'published'
  if (stored !== time.stored || (isPublishingOrPublished && time.when !== stored)) {
    const isChangedByOthers = stored !== '' && !chosenTimes.includes(stored)
    // A colleague's time replaces the one in the field. But if the post had no time yet, the member's entry stays.
    const showsStoredTime =
      isPublishingOrPublished || (isChangedByOthers && (time.stored !== '' || time.when === ''))
    const when = showsStoredTime ? stored : time.when
    setTime({ stored, when })
    if (when === stored) setChosenTimes([])
  }

  const [restored, setRestored] = useState<PostBackup | null>(null)
  if (backup && backup !== restored) {
    setRestored(backup)
    const { time: kept } = backup as PostBackup
    // The post's time may have changed since the backup was written.
    const isOutdated = time.stored !== '' && time.stored !== kept?.stored
    if (kept && kept.when !== kept.stored && !isOutdated) {
      setTime({ ...time, when: kept.when })
      setChosenTimes([...chosenTimes, kept.when])
    }
  }

  const hasBegun = isUnsaved || post !== null
  useEffect(() => {
    if (!isNew) return
    if (hasBegun) rememberNewPost(arrival, id)
    else forgetNewPost(arrival)
  }, [isNew, hasBegun, arrival, id])

  /** Links an auto-reply to the post. An existing post is saved at once, since the member may have left the screen. */
  async function linkAutomation(automation: PostAutomation) {
    const addAutomation = (held: PostEdit) => ({ ...held, automation })
    setEdit(addAutomation)
    if (!post) return
    const change = (now: Post | null) => {
      if (!now) throw i18nError('composer.notFound', 'Somebody has deleted the post meanwhile.')
      return addAutomation(toPostEdit(now))
    }
    await records.save(wsId, id, change, { isPressed: true })
  }

  return {
    ...sharedEdit,
    id,
    records,
    post,
    isHeld,
    /** False for a new post without text, link, media or channels, even if a time is chosen. */
    hasBegun: !isNew || hasBegun,
    time,
    setWhen(when: string, isPartial: boolean) {
      setTime({ ...time, when, isPartial })
      setChosenTimes([...chosenTimes, when])
    },
    /** The member has changes that can't be saved any more, because publishing has started or ended. */
    hasLateChanges: post !== null && !isEditable(post.status) && isUnsaved,
    draftSave,
    seenTimes,
    setSubmitting,
    linkAutomation,
    async reload() {
      const now = await sharedEdit.reload()
      if (now) setTime({ stored: timeOf(now), when: timeOf(now) })
      return now
    },
    discardChanges() {
      sharedEdit.discardChanges()
      setTime(({ stored: last }) => ({ stored: last, when: last }))
    },
  }
}
