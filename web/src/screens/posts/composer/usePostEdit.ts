import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { mergeServerTargetFields, type Post, type PostStatus } from '../../../../../shared/posts/post.ts'
import { takeOpened } from '../../../data/posts/openedPost.ts'
import { newPostId, savePost, watchPost } from '../../../data/posts/posts.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatLocalInput, toDate } from '../../../utils/time.ts'
import { PostStore } from './PostStore.ts'
import { EMPTY_EDIT, editOf, editText } from './postEdit.ts'
import { takeUnsaved } from './unsavedEdits.ts'

interface PostEditOptions {
  wsId: string
  uid: string
  zone: string
  /** The post that the address names; none for a new one. */
  postId: string | undefined
  /** What a new post begins with. */
  text: string
  when: string
}

/**
 * The post as it is being written, beside the post as it is stored. Until the stored one has come, there is
 * nothing to write on; what comes later from elsewhere is taken over where nobody has changed it here.
 */
export function usePostEdit({ wsId, uid, zone, postId, text, when: firstWhen }: PostEditOptions) {
  const { t } = useT()
  const [opened] = useState(() => takeOpened(postId))
  const [post, setPost] = useState<Post | null>(opened)
  const [live, setLive] = useState<Post | null>(null)
  const [unsaved] = useState(() => takeUnsaved(postId))
  /** What somebody left behind, if the post is still the one that they changed. */
  const leftBehind = (stored: Post) => (unsaved?.basedOn === editText(editOf(stored)) ? unsaved : undefined)
  const [edit, setEdit] = useState(() =>
    opened ? (leftBehind(opened)?.edit ?? editOf(opened)) : { ...EMPTY_EDIT, baseText: text },
  )
  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [when, setWhen] = useState(() => (opened ? (leftBehind(opened)?.when ?? timeOf(opened)) : firstWhen))
  const storedWhen = useRef(opened ? timeOf(opened) : '')
  const [isOpen, setIsOpen] = useState(!postId || opened !== null)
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
        write: ({ edit: written, ...address }) =>
          savePost({ wsId, uid, ...address, data: { ...written, timezone: zone } }),
      }),
  )

  function takeText(stored: Post) {
    const next = editOf(stored)
    const nextText = editText(next)
    if (nextText !== editText(edit)) setEdit(next)
    store.storedText = nextText
  }

  /** A time that somebody has changed here stays. */
  function takeTime(stored: Post) {
    const [before, next] = [storedWhen.current, timeOf(stored)]
    storedWhen.current = next
    setWhen((held) => (held === before ? next : held))
  }

  const follow = useEffectEvent((id: string, data: Omit<Post, 'id'> | null, fromCache: boolean) => {
    if (!data) {
      if (!isOpen) setMissing(t(fromCache ? 'error.unreachable' : 'composer.notFound'))
      return
    }
    const stored: Post = { ...data, id }
    const { status, attempts = 0 } = stored
    const before = seen.current
    const knowsAttempts = !fromCache || before.attempts !== undefined
    seen.current = { status, attempts: knowsAttempts ? attempts : undefined }
    setLive(stored)
    if (!isOpen) {
      setPost(stored)
      takeText(stored)
      takeTime(stored)
      const left = leftBehind(stored)
      if (left) {
        setEdit(left.edit)
        setWhen(left.when)
      }
      setMissing('')
      setIsOpen(true)
      return
    }
    const hasEnded =
      status !== 'publishing' &&
      (before.status === 'publishing' || (before.attempts !== undefined && before.attempts !== attempts))
    if (hasEnded || post?.status !== status) setPost({ ...post, ...stored })
    if (store.isSaving) return
    // A post that loses its time keeps it in the field, to be scheduled again.
    if (stored.scheduledAt) takeTime(stored)
    if (editText(edit) === store.storedText) {
      takeText(stored)
    } else if (hasEnded) {
      setEdit((held) => ({
        ...held,
        targets: mergeServerTargetFields(held.targets, stored.targets ?? {}),
      }))
      store.storedText = editText(editOf(stored))
    }
  })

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
      (data, { fromCache }) => follow(watchedId, data, fromCache),
      (error) => fail(error),
    )
  }, [wsId, watchedId, tries])

  /** After the backend has changed a failed post: its results and its time, not what is written here. */
  function takeResults(stored: Post) {
    setPost(stored)
    setEdit((held) => ({ ...held, targets: stored.targets ?? {} }))
    store.storedText = editText(editOf(stored))
    takeTime(stored)
  }

  return {
    post,
    setPost,
    live,
    edit,
    setEdit,
    when,
    setWhen,
    isOpen,
    wasLeftBehind: unsaved !== undefined && edit === unsaved.edit,
    missing,
    tryAgain: () => {
      setMissing('')
      setTries(tries + 1)
    },
    takeResults,
    store,
  }
}
