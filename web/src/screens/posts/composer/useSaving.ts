import { type Dispatch, type RefObject, type SetStateAction, useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import type { Post, PostEdit } from '../../../../../shared/posts/post.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { updateIdea } from '../../../data/manager/ideas.ts'
import {
  cancelPost,
  deletePost,
  duplicatePost,
  getPost,
  isTooFarPast,
  newPostId,
  outcomeOf,
  publishNow,
  untilPublished,
} from '../../../data/posts/posts.ts'
import { errorText, i18nError } from '../../../i18n/errorText.ts'
import { named } from '../../../i18n/named.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../services/confirm.ts'
import { writesKept } from '../../../services/database.ts'
import { isOffline, isQueued, queuedWrite } from '../../../services/delivered.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import { dropUnsaved } from '../../../services/unsaved.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostTime } from './keptPost.ts'
import { stampTikTokApprovals } from './postEdit.ts'
import { type SavingAction, useDraftSaving } from './useDraftSaving.ts'
import type { PostStore, SavedPost } from './usePostEdit.ts'

export interface SavingOptions {
  wsId: string
  uid: string
  zone: string
  isSuspended: boolean
  editable: boolean
  isContested: boolean
  /** The id of the post in the address, if it has one yet. */
  routeId: string | undefined
  /** The idea that a new post is made from. */
  ideaId: string | undefined
  /** Names this composer in the history, so that a move of its own does not begin another. */
  arrival: string
  store: PostStore
  edit: PostEdit
  latest: RefObject<PostEdit>
  time: PostTime
  post: Post | null
  isHeld: boolean
  setPost: Dispatch<SetStateAction<Post | null>>
  takeResults: (post: Post) => void
  revert: () => void
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

/** Writes the post: what each button does, and where it leads. What was pressed goes on when its person leaves. */
export function useSaving(options: SavingOptions) {
  const { wsId, zone, isSuspended, editable, routeId, arrival, store, edit, latest, time, post, problems } =
    options
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const [action, setAction] = useState<SavingAction | null>(null)
  /** The post went out by itself until it was saved as a draft. */
  const [isTakenBack, setIsTakenBack] = useState(false)
  /** The idea that the post is made from, until it is marked as used. */
  const idea = useRef(options.ideaId)
  const attempt = useAttempt((failure) => {
    const isGone = (failure as { code?: string }).code === 'not-found'
    return isGone ? t('composer.notFound') : errorText(t, failure)
  })

  const queue = `/w/${wsId}/queue`
  const isScheduled = post?.status === 'scheduled'

  const fail = (failure: unknown) =>
    attempt.fail(failure, store.id ? `/w/${wsId}/compose/${store.id}` : undefined)

  /** Gives the post its lasting address; the screen stays as it is. */
  function stay(postId: string) {
    if (routeId !== postId && isStillHere()) {
      navigate(`/w/${wsId}/compose/${postId}`, { replace: true, state: { arrival } })
    }
  }

  function settle({ id, create, how }: SavedPost) {
    const isDraft = create || how?.scheduledAt === null
    const status = how?.scheduledAt ? 'scheduled' : isDraft ? 'draft' : undefined
    // The agent's draft of an idea uses it only now.
    const ideaId = idea.current ?? (status === 'scheduled' ? post?.ideaId : undefined)
    if (ideaId) {
      idea.current = undefined
      updateIdea(wsId, ideaId, { status: 'used', usedPostId: id }).catch(() => {})
    }
    options.setPost((held) => ({ ...held, id, status: status ?? held?.status ?? 'draft' }))
  }

  const { label, setLabel, saveDraft } = useDraftSaving({
    store,
    edit,
    latest,
    time,
    zone,
    post,
    isHeld: options.isHeld,
    editable,
    isContested: options.isContested,
    action,
    onSaved(saved) {
      // It has been shortened.
      if (attempt.error === t('error.tooLarge')) fail('')
      if (saved.isQueued) saved.landed.catch(fail)
      settle(saved)
      stay(saved.id)
    },
  })

  async function run(next: SavingAction, steps: () => Promise<void>) {
    setAction(next)
    setIsTakenBack(false)
    fail('')
    await store.idle()
    try {
      await undisturbed(steps)
    } catch (failure) {
      fail(failure)
    }
    setAction(null)
  }

  const saveApproved = (scheduledAt: Date | null) =>
    store.save(latest.current, { scheduledAt, written: stampTikTokApprovals(latest.current) })

  /** Of the latest edit that was drawn. */
  const latestProblems = useRef(problems)
  useEffect(() => {
    latestProblems.current = problems
  }, [problems])

  /** The first thing that keeps what would be written now from going out, besides its time. */
  function refusal(): string | null {
    if (Object.keys(latest.current.targets).length === 0) return t('composer.needChannel')
    const reasons = new Set(latestProblems.current.flatMap(({ errors }) => errors))
    return reasons.size > 0 ? [t('composer.fixErrors'), ...reasons].join(' ') : null
  }

  const save = () =>
    run('save', async () => {
      const saved = await saveDraft()
      settle(saved)
      setLabel('saved')
      setIsTakenBack(isScheduled && !saved.isQueued)
      stay(saved.id)
      if (saved.isQueued) fail(queuedWrite(saved.landed))
    })

  const schedule = () =>
    run('schedule', async () => {
      const isBlocked = isSuspended && !isScheduled
      const at = parseLocalInput(time.when, zone)
      const refused =
        (isBlocked && t('suspended.blocked')) ||
        refusal() ||
        (!at && t('composer.needTime')) ||
        (at && isTooFarPast(at) && t('composer.pastTime'))
      if (refused) {
        fail(refused)
        return
      }
      const saved = await saveApproved(at)
      settle(saved)
      setLabel('')
      if (saved.isQueued) {
        stay(saved.id)
        fail(queuedWrite(saved.landed))
      } else if (isStillHere()) {
        navigate(`/w/${wsId}/calendar`, { replace: true, state: { at: at?.getTime() } })
      }
    })

  async function publish() {
    const refused = isSuspended ? t('suspended.publishBlocked') : refusal()
    if (refused) {
      fail(refused)
      return
    }
    const isSure = await askConfirm({
      title: t('composer.publishNowTitle'),
      message: t('composer.publishNowConfirm'),
      items: Object.entries(edit.targets).map(([id, { platform }]) =>
        named(PLATFORM_NAMES[platform], options.channels[id]?.name ?? id),
      ),
      confirmLabel: t('composer.publishNow'),
    })
    if (!isSure) return
    await run('publish', async () => {
      // Others may have changed the post while the question was open.
      const refusedSince = refusal()
      if (refusedSince) {
        fail(refusedSince)
        return
      }
      // A post that has its time keeps it: nothing could begin now.
      if (isOffline()) throw unreachable()
      const saved = await saveApproved(null)
      settle(saved)
      stay(saved.id)
      const address = { wsId, postId: saved.id }
      try {
        if (saved.isQueued) throw unreachable()
        await untilPublished(publishNow(address))
      } catch (failure) {
        const stays = await getPost(address).catch(() => null)
        setIsTakenBack(isScheduled && stays?.status === 'draft')
        throw failure
      }
      const status = await outcomeOf(address)
      if (isStillHere()) navigate(queue, { replace: true, state: { status } })
    })
  }

  async function cancelOrDelete() {
    if (!post) return
    const address = { wsId, postId: post.id }
    const isSure = isScheduled
      ? await askConfirm({
          message: t('composer.cancelConfirm'),
          confirmLabel: t('composer.cancelSchedule'),
          cancelLabel: t('composer.keepScheduled'),
        })
      : await confirmDelete(t, t('composer.deleteConfirm'))
    if (!isSure) return
    fail('')
    try {
      if (isScheduled) {
        await cancelPost(address)
      } else {
        store.isClosed = true
        await store.idle()
        await deletePost(address)
        dropUnsaved(options.uid, post.id)
      }
      if (isStillHere()) navigate(queue)
    } catch (failure) {
      // A deleted post is gone from this device, and soon from everywhere.
      if (!isScheduled && isQueued(failure)) {
        dropUnsaved(options.uid, post.id)
        if (isStillHere()) navigate(queue)
      } else {
        store.isClosed = false
        fail(failure)
      }
    }
  }

  /** After the failed-post panel has done something. */
  async function reload(result: 'retried' | 'draft' | 'deleted', newId?: string) {
    if (!post || !isStillHere()) return
    fail('')
    if (newId) {
      navigate(`/w/${wsId}/compose/${newId}`)
      return
    }
    try {
      const stored = result === 'deleted' ? null : await getPost({ wsId, postId: post.id })
      if (!isStillHere()) return
      if (stored) options.takeResults(stored)
      else navigate(queue)
    } catch (failure) {
      fail(failure)
    }
  }

  /** What can't be saved where it was written begins a post of its own. */
  async function saveAsNew() {
    const postId = newPostId(wsId)
    try {
      await duplicatePost({ wsId, uid: options.uid, post: edit, postId })
    } catch (failure) {
      if (!isQueued(failure)) throw failure
      await writesKept()
    }
    options.revert()
    if (isStillHere()) navigate(`/w/${wsId}/compose/${postId}`, { replace: true })
  }

  function discard() {
    options.revert()
    // Of a post that is not stored nothing is left to look at.
    if (store.isClosed || !store.exists) navigate(queue, { replace: true })
  }

  return {
    action,
    error: attempt.error,
    fail,
    isTakenBack,
    label,
    save,
    schedule,
    publish,
    cancelOrDelete,
    reload,
    saveAsNew,
    discard,
  }
}

const unreachable = () => i18nError('error.unreachable', 'The server is out of reach.')
