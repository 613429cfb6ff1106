import { useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  isEditable,
  type Post,
  type PostAutomation,
  type PostEdit,
  type PostStatus,
} from '../../../../../shared/posts/post.ts'
import { mergeEdits } from '../../../../../shared/posts/postChanges.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { takeOpened } from '../../../data/posts/openedPost.ts'
import { getPost, newPostId, savePost, watchPost } from '../../../data/posts/posts.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { writesKept } from '../../../services/database.ts'
import { holdingPage } from '../../../services/pageWork.ts'
import { dropUnsaved } from '../../../services/unsaved.ts'
import { formatLocalInput, toDate } from '../../../utils/time.ts'
import { forgetNewPost, rememberNewPost } from './newPosts.ts'
import { PostStore } from './PostStore.ts'
import { EMPTY_EDIT, editOf } from './postEdit.ts'
import {
  dropSaved,
  isOfNewPost,
  keepRefused,
  type PostTime,
  readKept,
  renameKept,
  useKeptEdit,
} from './useKeptEdit.ts'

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
}

/**
 * The post as it is being written, beside the post as it is stored. Until the stored one has come, there is
 * nothing to write on; what comes later from elsewhere is taken over where nobody has changed it here.
 */
export function usePostEdit(options: PostEditOptions) {
  const { wsId, uid, zone, postId, arrival } = options
  const { t } = useT()
  const isShown = useIsShown()
  const [opened] = useState(() => takeOpened(postId))
  const [post, setPost] = useState<Post | null>(opened)
  const [live, setLive] = useState<Post | null>(null)
  const [edit, setEdit] = useState<PostEdit>(() =>
    opened ? editOf(opened) : { ...EMPTY_EDIT, baseText: options.text },
  )
  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [time, setTime] = useState<PostTime>(() => {
    const stored = opened ? timeOf(opened) : ''
    return { stored, when: opened ? stored : options.when }
  })
  const [isOpen, setIsOpen] = useState(!postId || opened !== null)
  /** Somebody has deleted the post while it was open here. */
  const [isGone, setIsGone] = useState(false)
  /** Why the post can't be shown yet. */
  const [missing, setMissing] = useState('')
  const [tries, setTries] = useState(0)
  const seen = useRef<{ status?: PostStatus; attempts?: number }>({})

  const [store] = useState(
    () =>
      new PostStore({
        postId: postId ?? null,
        edit: opened ? editOf(opened) : EMPTY_EDIT,
        newPostId: () => newPostId(wsId),
        write: ({ edit: written, ...address }) => {
          const write = savePost({ wsId, uid, ...address, data: { ...written, timezone: zone } })
          if (address.create) {
            rememberNewPost(arrival, address.postId)
            renameKept(uid, arrival, address.postId)
            write.catch(() => forgetNewPost(arrival))
            // Its writer may have left the composer, and then no screen leads to its words.
            void holdingPage(writesKept)
          }
          return write
        },
        kept: writesKept,
        onLanded: ({ postId: id, edit: landed, scheduledAt, plannedAt }) =>
          dropSaved(uid, id, landed, scheduledAt !== undefined || plannedAt !== undefined),
        onRefused: (id, words) => keepRefused(wsId, uid, id, words),
      }),
  )

  const name = store.postId ?? arrival
  const kept = useKeptEdit({
    wsId,
    uid,
    name,
    isNew: !post && !postId,
    isOpen,
    isGone,
    store,
    edit,
    setEdit,
    time,
    setTime,
  })

  /** Lays what is written here over what is stored now. */
  function take(stored: Post) {
    const next = editOf(stored)
    const before = store.take(next)
    kept.compareWith(before, next, stored.status === 'draft')
    setEdit((held) => mergeEdits(before, held, next))
    // A post that loses its time keeps it in the field, to be scheduled again.
    const when = timeOf(stored)
    setTime((held) => ({ stored: when, when: when && held.when === held.stored ? when : held.when }))
  }

  /** Nothing is stored of the post; what was written of it may still lie on this device. */
  function openMissing(fromCache: boolean) {
    const words = fromCache ? null : readKept(uid, name)
    if (!words) setMissing(t(fromCache ? 'error.unreachable' : 'composer.notFound'))
    else loseStored()
  }

  /** Somebody has deleted the post, unless the server has never had it. */
  function loseStored() {
    const words = readKept(uid, name)
    if (words && isOfNewPost(words)) {
      store.beginAgain()
      setPost(null)
    } else {
      store.isClosed = true
      setIsGone(true)
    }
    setIsOpen(true)
  }

  const lookAgain = useEffectEvent(() => {
    if (store.exists && !store.isClosed) loseStored()
  })

  const follow = useEffectEvent(
    (stored: Post | null, { fromCache, isPending }: { fromCache: boolean; isPending: boolean }) => {
      if (!stored) {
        if (!isOpen) openMissing(fromCache)
        // Whether its first save was refused is heard of in the same breath.
        else if (!fromCache) setTimeout(lookAgain)
        return
      }
      const { status, attempts = 0 } = stored
      const before = seen.current
      const knowsAttempts = !fromCache || before.attempts !== undefined
      seen.current = { status, attempts: knowsAttempts ? attempts : undefined }
      setLive(stored)
      const hasEnded =
        status !== 'publishing' &&
        (before.status === 'publishing' || (before.attempts !== undefined && before.attempts !== attempts))
      if (!isOpen || hasEnded || post?.status !== status) setPost((held) => ({ ...held, ...stored }))
      // What this device has only sent may still be refused, and then nothing written here may go with it.
      if (!isOpen || !isPending) take(stored)
      setMissing('')
      setIsOpen(true)
    },
  )

  const watchedId = postId ?? post?.id
  const fail = useEffectEvent((error: Error) => {
    if (!isOpen) setMissing(errorText(t, error))
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies(tries): another try listens anew.
  useEffect(() => {
    if (!watchedId) return
    seen.current = {}
    return watchPost(
      { wsId, postId: watchedId },
      (stored, flags) => follow(stored, flags),
      (error) => fail(error),
    )
  }, [wsId, watchedId, tries])

  /** After the backend has changed a failed post. */
  function takeResults(stored: Post) {
    setPost(stored)
    take(stored)
    const when = timeOf(stored)
    setTime({ stored: when, when })
  }

  /** Ties the post to an automation that was made for it, also when its person has left by then. */
  async function bind(automation: PostAutomation) {
    setEdit((held) => ({ ...held, automation }))
    if (store.postId && !store.isClosed) await store.save({ ...store.sent, automation })
  }

  /**
   * Changes the post as it is by now, also when its person has left the composer: a draft then gets it where nobody
   * has written anything else. False when the change can't be kept.
   */
  async function bringIn(change: (edit: PostEdit) => PostEdit): Promise<boolean> {
    if (isShown()) {
      setEdit(change)
      return true
    }
    await store.idle()
    if (!store.postId || store.isClosed) return false
    const before = store.sent
    const stored = await getPost({ wsId, postId: store.postId })
    if (stored?.status !== 'draft') return false
    const now = editOf(stored)
    store.take(now)
    await store.save(mergeEdits(before, now, change(before)))
    return true
  }

  return {
    name,
    post,
    setPost,
    live,
    edit,
    setEdit,
    time,
    setWhen: (when: string, isPartial: boolean) => setTime((held) => ({ ...held, when, isPartial })),
    isOpen,
    isGone,
    isUnsaved: kept.isUnsaved,
    wasLeftBehind: kept.wasLeftBehind,
    isContested: kept.isContested,
    /** Somebody was still writing when the post went out. */
    isUnpublished: isOpen && !isEditable(post?.status) && store.hasNews(edit),
    missing,
    tryAgain: () => {
      setMissing('')
      setTries(tries + 1)
    },
    takeResults,
    bind,
    bringIn,
    /** Gives up what was written here and not saved. */
    revert: () => {
      dropUnsaved(uid, name)
      setEdit(isGone ? EMPTY_EDIT : store.stored)
      setTime(({ stored }) => ({ stored, when: stored }))
    },
    store,
  }
}
