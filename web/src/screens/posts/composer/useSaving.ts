import { type Dispatch, type SetStateAction, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import type { Post, PostEdit } from '../../../../../shared/posts/post.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { useStillHere } from '../../../components/ui/useStillHere.ts'
import { updateIdea } from '../../../data/manager/ideas.ts'
import {
  cancelPost,
  deletePost,
  getPost,
  isTooFarPast,
  publishNow,
  untilPublished,
} from '../../../data/posts/posts.ts'
import { errorText } from '../../../i18n/errorText.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../services/confirm.ts'
import { isQueued } from '../../../services/delivered.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostStore, StoredPost } from './PostStore.ts'
import { stampTikTokApprovals } from './postEdit.ts'
import { useAutosave } from './useAutosave.ts'

export interface SavingOptions {
  wsId: string
  zone: string
  isSuspended: boolean
  editable: boolean
  /** The id of the post in the address, if it has one yet. */
  routeId: string | undefined
  /** The idea that a new post is made from. */
  ideaId: string | undefined
  /** Names this composer in the history, so that a move of its own does not begin another. */
  arrival: string
  store: PostStore
  edit: PostEdit
  when: string
  post: Post | null
  setPost: Dispatch<SetStateAction<Post | null>>
  takeResults: (post: Post) => void
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

export type SavingAction = 'save' | 'schedule' | 'publish'

/** Writes the post: what each button does, and where it leads. */
export function useSaving(options: SavingOptions) {
  const { wsId, zone, isSuspended, editable, routeId, arrival, store, edit, when, post, problems } = options
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const [action, setAction] = useState<SavingAction | null>(null)
  const [error, setError] = useState('')
  /** The idea that the post is made from, until it is marked as used. */
  const idea = useRef(options.ideaId)

  const queue = `/w/${wsId}/queue`

  function fail(failure: unknown) {
    const isGone = (failure as { code?: string }).code === 'not-found'
    setError(isGone ? t('composer.notFound') : errorText(t, failure))
  }

  /** Gives the post its lasting address; the screen stays as it is. */
  function stay(postId: string) {
    if (routeId !== postId) navigate(`/w/${wsId}/compose/${postId}`, { replace: true, state: { arrival } })
  }

  function settle({ postId, status }: StoredPost) {
    const ideaId = idea.current
    if (ideaId) {
      idea.current = undefined
      updateIdea(wsId, ideaId, { status: 'used', usedPostId: postId }).catch(() => {})
    }
    options.setPost((held) => ({ ...held, id: postId, status }))
  }

  const { label, setLabel } = useAutosave({
    store,
    edit,
    when,
    post,
    editable,
    action,
    onStored(stored) {
      settle(stored)
      if (isStillHere()) stay(stored.postId)
    },
  })

  async function run(next: SavingAction, steps: () => Promise<void>) {
    setAction(next)
    setError('')
    await store.idle()
    try {
      await steps()
    } catch (failure) {
      fail(failure)
    }
    setAction(null)
  }

  /** The first thing that keeps a post from being scheduled, besides its time. */
  function refusal(): MessageKey | null {
    if (Object.keys(edit.targets).length === 0) return 'composer.needChannel'
    return problems.length > 0 ? 'composer.fixErrors' : null
  }

  const saveDraft = () =>
    run('save', async () => {
      const stored = await store.save(edit)
      settle(stored)
      setLabel('saved')
      if (!isStillHere()) return
      stay(stored.postId)
      if (stored.isQueued) setError(t('error.queued'))
    })

  const schedule = () =>
    run('schedule', async () => {
      const isBlocked = isSuspended && post?.status !== 'scheduled'
      const time = parseLocalInput(when, zone)
      const refused =
        (isBlocked && 'suspended.blocked') ||
        refusal() ||
        (!time && 'composer.needTime') ||
        (time && isTooFarPast(time) && 'composer.pastTime')
      if (refused) {
        setError(t(refused))
        return
      }
      const stored = await store.save(edit, time, stampTikTokApprovals(edit))
      settle(stored)
      setLabel('')
      if (!isStillHere()) return
      if (stored.isQueued) {
        stay(stored.postId)
        setError(t('error.queued'))
      } else {
        navigate(`/w/${wsId}/calendar`, { replace: true })
      }
    })

  async function publish() {
    const refused = isSuspended ? 'suspended.publishBlocked' : refusal()
    if (refused) {
      setError(t(refused))
      return
    }
    const isSure = await askConfirm({
      title: t('composer.publishNowTitle'),
      message: t('composer.publishNowConfirm'),
      items: Object.entries(edit.targets).map(
        ([id, { platform }]) => `${PLATFORM_NAMES[platform]}: ${options.channels[id]?.name ?? id}`,
      ),
      confirmLabel: t('composer.publishNow'),
    })
    if (!isSure) return
    await run('publish', async () => {
      const stored = await store.save(edit, null, stampTikTokApprovals(edit))
      settle(stored)
      if (!isStillHere()) return
      stay(stored.postId)
      if (stored.isQueued) {
        setError(t('error.unreachable'))
        return
      }
      await untilPublished(publishNow({ wsId, postId: stored.postId }))
      if (isStillHere()) navigate(queue, { replace: true })
    })
  }

  async function cancelOrDelete() {
    if (!post) return
    const address = { wsId, postId: post.id }
    const isScheduled = post.status === 'scheduled'
    const isSure = isScheduled
      ? await askConfirm({
          message: t('composer.cancelConfirm'),
          confirmLabel: t('composer.cancelSchedule'),
          cancelLabel: t('composer.keepScheduled'),
        })
      : await confirmDelete(t, t('composer.deleteConfirm'))
    if (!isSure) return
    setError('')
    try {
      if (isScheduled) {
        await cancelPost(address)
      } else {
        store.isClosed = true
        await store.idle()
        await deletePost(address)
      }
      if (isStillHere()) navigate(queue)
    } catch (failure) {
      // A deleted post is gone from this device, and soon from everywhere.
      if (!isScheduled && isQueued(failure)) {
        if (isStillHere()) navigate(queue)
      } else {
        store.isClosed = false
        fail(failure)
      }
    }
  }

  /** After the failed-post panel has done something. */
  async function reload(result: 'retried' | 'draft' | 'deleted') {
    if (!post || !isStillHere()) return
    setError('')
    try {
      const stored = result === 'deleted' ? null : await getPost({ wsId, postId: post.id })
      if (!isStillHere()) return
      if (stored) options.takeResults(stored)
      else navigate(queue)
    } catch (failure) {
      fail(failure)
    }
  }

  return { action, error, setError, fail, label, saveDraft, schedule, publish, cancelOrDelete, reload }
}
