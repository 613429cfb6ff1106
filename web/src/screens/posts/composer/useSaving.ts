import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { copiedContent } from '../../../../../shared/posts/post.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { dropWordsOf } from '../../../components/editing/keptEdits.ts'
import type { SaveOptions } from '../../../components/editing/recordState.ts'
import { useKeepAsNew } from '../../../components/editing/useKeepAsNew.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import type { PostSave } from '../../../components/posts/writing/sharedPosts.ts'
import {
  cancelPost,
  deletePost,
  isTooFarPast,
  outcomeOf,
  publishNow,
  readPost,
  untilPublished,
} from '../../../data/posts/posts.ts'
import { errorText, isLostConnection } from '../../../i18n/errorText.ts'
import { named } from '../../../i18n/named.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../services/confirm.ts'
import { isQueued, queuedWrite, reached } from '../../../services/delivered.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostWriting } from './usePostEdit.ts'

interface SavingOptions {
  wsId: string
  uid: string
  zone: string
  canEdit: boolean
  isSuspended: boolean
  /** The id of the post in the address, if it has one yet. */
  routeId: string | undefined
  /** Names this composer in the history, so that a move of its own does not begin another. */
  arrival: string
  writing: PostWriting
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

type SavingAction = 'save' | 'schedule' | 'publish'

/** What each button does with the post, and where it leads. What was pressed goes on when its person leaves. */
export function useSaving(options: SavingOptions) {
  const { wsId, uid, zone, canEdit, isSuspended, routeId, arrival, writing, problems } = options
  const { id, post, latest, time, isGone, isContested, saveState } = writing
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const [action, setAction] = useState<SavingAction | null>(null)
  /** The post went out by itself until it was saved as a draft. */
  const [isTakenBack, setIsTakenBack] = useState(false)
  const path = `/w/${wsId}/compose/${id}`
  const { error, ...attempt } = useAttempt((failure) => {
    const isMissing = (failure as { code?: string }).code === 'not-found'
    return isMissing ? t('composer.notFound') : errorText(t, failure)
  })
  /** The button that was refused. Why, the post itself says, for as long as that holds. */
  const [refused, setRefused] = useState<'schedule' | 'publish' | null>(null)
  function fail(failure: unknown) {
    setRefused(null)
    attempt.fail(failure, post ? path : undefined)
  }

  const queue = `/w/${wsId}/queue`
  const address = { wsId, postId: id }
  const isScheduled = post?.status === 'scheduled'
  const isDraft = !post || post.status === 'draft'

  // A post gets its lasting address with its first save; the screen stays as it is.
  const isToStay = post !== null && (action === null || action === 'save')
  useEffect(() => {
    if (isToStay && routeId !== id && isStillHere()) navigate(path, { replace: true, state: { arrival } })
  }, [isToStay, routeId, id, path, arrival, isStillHere, navigate])

  // What kept it from being saved is over: it is back on the line, or was shortened. Or it is said beside the words.
  const isOver =
    ((saveState === 'saved' || !canEdit) && [t('error.queued'), t('error.tooLarge')].includes(error)) ||
    (isContested && error === t('editing.overtaken'))
  const clear = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (isOver) clear()
  }, [isOver])

  async function run(next: SavingAction, steps: () => Promise<void>) {
    setAction(next)
    writing.setLeaving(next !== 'save')
    setIsTakenBack(false)
    fail('')
    try {
      await undisturbed(() => writing.during(steps))
    } catch (failure) {
      fail(failure)
    }
    writing.setLeaving(false)
    setAction(null)
  }

  /** Saves what is on the screen, as somebody has pressed for it. */
  const saveNow = (how: PostSave, options?: SaveOptions) =>
    reached(writing.save({ ...how, isPressed: true, seenTimes: writing.seenTimes(post) }, options))

  /** What its person was told has failed must not go out later. */
  async function saveApproved(scheduledAt: Date | null) {
    let isWanted = true
    try {
      await saveNow({ scheduledAt, isApproved: true }, { asSeen: true, isWanted: () => isWanted })
    } finally {
      isWanted = false
    }
  }

  /** Of the latest edit that was drawn. */
  const latestProblems = useRef(problems)
  useEffect(() => {
    latestProblems.current = problems
  }, [problems])

  /** The first thing that keeps what would be written now from going out by the button. */
  function refusal(button: 'schedule' | 'publish', found = latestProblems.current): string {
    if (isSuspended && button === 'publish') return t('suspended.publishBlocked')
    if (isSuspended && !isScheduled) return t('suspended.blocked')
    if (Object.keys(latest.current.targets).length === 0) return t('composer.needChannel')
    const reasons = new Set(found.flatMap(({ errors }) => errors))
    if (reasons.size > 0) return [t('composer.fixErrors'), ...reasons].join(' ')
    if (button === 'publish') return ''
    const at = parseLocalInput(time.when, zone)
    if (!at) return t('composer.needTime')
    return isTooFarPast(at) ? t('composer.pastTime') : ''
  }
  const standing = refused ? refusal(refused, problems) : ''
  if (refused && !standing) setRefused(null)

  /** A post that was to go out by itself, or was stopped, loses its time; a draft keeps the one it is planned for. */
  const save = () =>
    run('save', async () => {
      try {
        // A colleague may have scheduled it by now: then it is no draft any more.
        if (isDraft) await reached(writing.save(writing.draftSave(post)))
        else await saveNow({ scheduledAt: null })
        setIsTakenBack(isScheduled)
      } catch (failure) {
        // A draft goes on trying by itself.
        throw isDraft && isLostConnection(failure as Error) ? queuedWrite() : failure
      }
    })

  const schedule = () =>
    run('schedule', async () => {
      const at = parseLocalInput(time.when, zone)
      if (refusal('schedule')) {
        setRefused('schedule')
        return
      }
      await saveApproved(at)
      if (isStillHere()) navigate(`/w/${wsId}/calendar`, { replace: true, state: { at: at?.getTime() } })
    })

  async function publish() {
    fail('')
    if (refusal('publish')) {
      setRefused('publish')
      return
    }
    const isSure = await askConfirm({
      title: t('composer.publishNowTitle'),
      message: t('composer.publishNowConfirm'),
      items: Object.entries(latest.current.targets).map(([channelId, { platform }]) =>
        named(PLATFORM_NAMES[platform], options.channels[channelId]?.name ?? channelId),
      ),
      confirmLabel: t('composer.publishNow'),
    })
    if (!isSure) return
    await run('publish', async () => {
      // Others may have changed the post while the question was open.
      if (refusal('publish')) {
        setRefused('publish')
        return
      }
      // Without a connection, a post that has its time keeps it.
      await saveApproved(null)
      try {
        await untilPublished(publishNow(address), address)
      } catch (failure) {
        const stays = await readPost(address).catch(() => null)
        setIsTakenBack(isScheduled && stays?.status === 'draft')
        throw failure
      }
      const status = await outcomeOf(address)
      // Its time is over.
      writing.revert()
      if (isStillHere()) navigate(queue, { replace: true, state: { status } })
    })
  }

  async function cancelOrDelete() {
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
      if (isScheduled) await cancelPost(address)
      else {
        // A deleted post is gone from this device, and soon from everywhere.
        const remove = () =>
          deletePost(address).catch((failure) => !isQueued(failure) && Promise.reject(failure))
        await writing.closeFor(remove)
        dropWordsOf(uid, id)
      }
      if (isStillHere()) navigate(queue)
    } catch (failure) {
      fail(failure)
    }
  }

  /** After the failed-post panel has done something. */
  async function reload(result: 'retried' | 'draft' | 'deleted', newId?: string) {
    if (!isStillHere()) return
    fail('')
    if (newId) {
      navigate(`/w/${wsId}/compose/${newId}`)
      return
    }
    try {
      const stored = result === 'deleted' ? null : await writing.reload()
      if (!stored && isStillHere()) navigate(queue)
    } catch (failure) {
      fail(failure)
    }
  }

  const keepAsNew = useKeepAsNew(writing)
  const saveAsNew = () =>
    keepAsNew(async (edit, newId) => {
      await reached(writing.records.change(wsId, newId, () => copiedContent(edit)))
      return `/w/${wsId}/compose/${newId}`
    })

  function discard() {
    writing.revert()
    // Of a post that is not stored nothing is left to look at.
    if (isGone || !post) navigate(queue, { replace: true })
  }

  return {
    action,
    error: standing || error,
    fail,
    isTakenBack,
    save,
    schedule,
    publish,
    cancelOrDelete,
    reload,
    saveAsNew,
    discard,
  }
}
