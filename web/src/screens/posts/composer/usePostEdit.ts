import { useMemo, useRef, useState } from 'react'
import {
  isEditable,
  type Post,
  type PostAutomation,
  type PostEdit,
  type PostStatus,
} from '../../../../../shared/posts/post.ts'
import { mergeEdits } from '../../../../../shared/posts/postChanges.ts'
import type { EditStore, SavedEdit } from '../../../components/editing/EditStore.ts'
import { renameKept } from '../../../components/editing/keptEdits.ts'
import { useLiveEdit } from '../../../components/editing/useLiveEdit.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { takeOpened } from '../../../data/posts/openedPost.ts'
import { getPost, type NewTime, newPostId, savePost, watchPost } from '../../../data/posts/posts.ts'
import { useT } from '../../../i18n/useT.ts'
import type { WatchFlags } from '../../../services/watchDocument.ts'
import { formatLocalInput, toDate } from '../../../utils/time.ts'
import { briefNameOf, dropSavedPost, type KeptPost, type PostTime } from './keptPost.ts'
import { EMPTY_EDIT, editOf, POST_RULES } from './postEdit.ts'

interface HowSaved extends NewTime {
  /** What goes into the document, where that is more than what the person sees. */
  written?: PostEdit
}

export type PostStore = EditStore<PostEdit, HowSaved>
export type SavedPost = SavedEdit<PostEdit, HowSaved>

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

/** The post and its time as they are being written, and how far the backend has come with it. */
export function usePostEdit({ wsId, uid, zone, postId, arrival, text, when }: PostEditOptions) {
  const { t } = useT()
  const isShown = useIsShown()
  const [opened] = useState(() => takeOpened(postId))
  const [post, setPost] = useState<Post | null>(opened)
  const [live, setLive] = useState<Post | null>(null)
  const timeOf = (stored: Post) => formatLocalInput(toDate(stored.scheduledAt), zone)
  const [time, setTime] = useState<PostTime>(() => {
    const stored = opened ? timeOf(opened) : ''
    return { stored, when: opened ? stored : when }
  })
  const keptFields = useMemo(() => ({ time }), [time])
  const seen = useRef<{ status?: PostStatus; attempts?: number }>({})

  /** The post's state changes on the screen when it is another, or a run has ended. */
  function see(stored: Post, { fromCache }: WatchFlags) {
    const { status, attempts = 0 } = stored
    const before = seen.current
    const knowsAttempts = !fromCache || before.attempts !== undefined
    seen.current = { status, attempts: knowsAttempts ? attempts : undefined }
    setLive(stored)
    const hasEnded =
      status !== 'publishing' &&
      (before.status === 'publishing' || (before.attempts !== undefined && before.attempts !== attempts))
    setPost((held) => (hasEnded || held?.status !== status ? { ...held, ...stored } : held))
  }

  const written = useLiveEdit<Post, PostEdit, HowSaved>({
    wsId,
    uid,
    id: postId ?? post?.id,
    arrival,
    opened,
    beginning: { ...EMPTY_EDIT, baseText: text },
    rules: POST_RULES,
    editOf,
    isDraft: ({ status }) => status === 'draft',
    watch: (id, onData, onError) => {
      seen.current = {}
      const hear = (stored: Post | null, flags: WatchFlags) => {
        if (stored) see(stored, flags)
        onData(stored, flags)
      }
      return watchPost({ wsId, postId: id }, hear, onError)
    },
    newId: () => newPostId(wsId),
    write: async ({ id, create, edit, before, how: { written: data = edit, ...newTime } = {} }) => {
      const write = savePost({
        ...newTime,
        wsId,
        uid,
        postId: id,
        create,
        before,
        data: { ...data, timezone: zone },
      })
      if (create) renameKept(uid, briefNameOf(arrival), briefNameOf(id))
      await write
      dropSavedPost(uid, id, edit, newTime.scheduledAt !== undefined || newTime.plannedAt !== undefined)
    },
    notFound: t('composer.notFound'),
    // A post that loses its time keeps it in the field, to be scheduled again. One that is on its way out does not.
    onTake: (stored) => {
      const next = timeOf(stored)
      const isOut = stored.status === 'publishing' || stored.status === 'published'
      const follows = (held: PostTime) => isOut || (next && held.when === held.stored)
      setTime((held) => ({ stored: next, when: follows(held) ? next : held.when }))
    },
    onBeginAgain: () => setPost(null),
    beside: {
      fields: keptFields,
      isUnsaved: time.when !== time.stored,
      restore: ({ time: kept }: Partial<KeptPost>) => {
        if (!kept || kept.when === kept.stored) return
        // Somebody may have chosen another time since.
        const isOutdated = (held: PostTime) => held.stored !== '' && held.stored !== kept.stored
        setTime((held) => (isOutdated(held) ? held : { ...held, when: kept.when }))
      },
    },
  })
  const { store, edit, setEdit } = written

  /** After the backend has changed a failed post. */
  function takeResults(stored: Post) {
    setPost(stored)
    written.take(stored)
    const next = timeOf(stored)
    setTime({ stored: next, when: next })
  }

  /** Ties the post to an automation that was made for it, also when its person has left by then. */
  async function bind(automation: PostAutomation) {
    setEdit((held) => ({ ...held, automation }))
    if (store.id && !store.isClosed) await store.save({ ...store.sent, automation })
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
    if (!store.id || store.isClosed) return false
    const before = store.sent
    const stored = await getPost({ wsId, postId: store.id })
    if (stored?.status !== 'draft') return false
    const now = editOf(stored)
    store.take(now)
    await store.save(mergeEdits(before, now, change(before)))
    return true
  }

  return {
    ...written,
    post,
    setPost,
    live,
    time,
    setWhen: (next: string, isPartial: boolean) => setTime((held) => ({ ...held, when: next, isPartial })),
    /** Somebody was still writing when the post went out. */
    isUnpublished: written.isOpen && !isEditable(post?.status) && store.hasNews(edit),
    takeResults,
    bind,
    bringIn,
    revert: () => {
      written.revert()
      setTime(({ stored }) => ({ stored, when: stored }))
    },
  }
}
