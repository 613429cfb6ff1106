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
  /** The post that the address names; none for a new one. */
  postId: string | undefined
  /** Names this composer in the history. */
  arrival: string
  /** What a new post begins with. */
  text: string
  when: string
  /** The idea that a new post is made from. */
  ideaId: string | undefined
  canEdit: boolean
  isSuspended: boolean
}

/** The post and its time as they are being written, and how far the backend has come with it. */
export function usePostEdit(options: PostEditOptions) {
  const { wsId, uid, zone, arrival, canEdit, isSuspended } = options
  const [isNew] = useState(!options.postId)
  const [id] = useState(() => options.postId ?? newPostId(wsId))
  const [records] = useState(() => sharedPosts(zone))
  const [opened] = useState(() => takeOpened(options.postId))
  /** What is on its way out is not saved by itself. */
  const [isLeaving, setLeaving] = useState(false)

  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [time, setTime] = useState<PostTime>(() => {
    const stored = opened ? timeOf(opened) : ''
    return { stored, when: opened ? stored : options.when }
  })
  const keptFields = useMemo(() => ({ time }), [time])
  // A new draft has no time yet. Where one is stored, every other screen goes by it.
  const isTimeChanged = time.stored !== '' && time.when !== time.stored && !time.isPartial

  /** All that was picked here, and may be on its way to the post. */
  const [picked, setPicked] = useState<string[]>([])
  const seenTimes = (post: Post | null) => [
    timestampMs(post?.scheduledAt),
    ...picked.map((when) => timestampMs(parseLocalInput(when, zone))),
  ]

  /** The time that a draft is planned for. */
  function draftSave(post: Post | null): PostSave {
    if (!isTimeChanged) return {}
    const plannedAt = parseLocalInput(time.when, zone)
    return { ...(plannedAt ? { plannedAt } : { scheduledAt: null }), seenTimes: seenTimes(post) }
  }

  /** The idea that the post is made from, until it is marked as used. */
  const idea = useRef(options.ideaId)
  function noteIdea({ ideaId, status }: Post) {
    // The agent's draft of an idea uses it only now.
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

  // A post that loses its time keeps it in the field, to be scheduled again. One that is on its way out does not.
  const stored = post ? timeOf(post) : ''
  const isOut = post?.status === 'publishing' || post?.status === 'published'
  if (stored !== time.stored || (isOut && time.when !== stored)) {
    const isTheirs = stored !== '' && !picked.includes(stored)
    const follows = isOut || (isTheirs && (time.stored !== '' || time.when === ''))
    const when = follows ? stored : time.when
    setTime({ stored, when })
    // Nothing is on its way any more.
    if (when === stored) setPicked([])
  }

  /** What lay on the device when it was opened. */
  const [restored, setRestored] = useState<KeptPost | null>(null)
  if (found && found !== restored) {
    setRestored(found)
    const { time: kept } = found as KeptPost
    // Somebody may have chosen another time since.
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

  /** Ties the post to an auto-reply that was made for it, also when its person has left by then. */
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
    /** False for a new one in which nothing is written yet. */
    hasBegun: !isNew || hasBegun,
    time,
    setWhen(when: string, isPartial: boolean) {
      setTime({ ...time, when, isPartial })
      setPicked([...picked, when])
    },
    /** Somebody was still writing when the post went out. */
    isUnpublished: post !== null && !isEditable(post.status) && isUnsaved,
    draftSave,
    seenTimes,
    setLeaving,
    bind,
    /** As it is stored, with its time. */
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
