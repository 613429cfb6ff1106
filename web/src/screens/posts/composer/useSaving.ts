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
  /** The post's id from the URL. Undefined until a new post gets its permanent URL. */
  routeId: string | undefined
  /**
   * Key of the history entry that opened this composer. Passed on in redirects, so that the same composer continues.
   */
  arrival: string
  writing: PostWriting
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

type SavingAction = 'save' | 'schedule' | 'publish'

/**
 * The composer's save, schedule, publish and delete buttons. Their actions continue if the member leaves the screen.
 */
export function useSaving(options: SavingOptions) {
  const { wsId, uid, zone, canEdit, isSuspended, routeId, arrival, writing, problems } = options
  const { id, post, latest, time, isGone, isContested, saveState } = writing
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const [action, setAction] = useState<SavingAction | null>(null)
  /** The post was scheduled, and saving it as a draft has cancelled that. */
  const [isTakenBack, setIsTakenBack] = useState(false)
  const path = `/w/${wsId}/compose/${id}`
  const { error, ...attempt } = useAttempt((failure) => {
    const isMissing = (failure as { code?: string }).code === 'not-found'
    return isMissing ? t('composer.notFound') : errorText(t, failure)
  })
  /** The button that was pressed although the post still has problems. They are shown until they are solved. */
  const [refused, setRefused] = useState<'schedule' | 'publish' | null>(null)
  function fail(failure: unknown) {
    setRefused(null)
    attempt.fail(failure, post ? path : undefined)
  }

  const queue = `/w/${wsId}/queue`
  const address = { wsId, postId: id }
  const isScheduled = post?.status === 'scheduled'
  const isDraft = !post || post.status === 'draft'

  // A new post gets its permanent URL with its first save, while the screen stays as it is.
  const isToStay = post !== null && (action === null || action === 'save')
  useEffect(() => {
    if (isToStay && routeId !== id && isStillHere()) navigate(path, { replace: true, state: { arrival } })
  }, [isToStay, routeId, id, path, arrival, isStillHere, navigate])

  // The error no longer applies, since the connection is back or the text was shortened. Or another notice explains it.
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

  /** Saves because a button was pressed, which may change a scheduled post. Autosave may not. */
  const saveNow = (how: PostSave, options?: SaveOptions) =>
    reached(writing.save({ ...how, isPressed: true, seenTimes: writing.seenTimes(post) }, options))

  /** Saves the approved content. If the member is told that this failed, it must not be saved later after all. */
  async function saveApproved(scheduledAt: Date | null) {
    let isWanted = true
    try {
      await saveNow({ scheduledAt, isApproved: true }, { asSeen: true, isWanted: () => isWanted })
    } finally {
      isWanted = false
    }
  }

  /** Problems of the latest rendered edit, for actions that have waited for an answer meanwhile. */
  const latestProblems = useRef(problems)
  useEffect(() => {
    latestProblems.current = problems
  }, [problems])

  /** The first reason why the post can't be scheduled or published now, or an empty text. */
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

  /** Saves the post as a draft. A scheduled or cancelled post loses its time; a draft keeps its intended one. */
  const save = () =>
    run('save', async () => {
      try {
        // Not `saveNow`: if a colleague has scheduled the post meanwhile, this must not cancel that.
        if (isDraft) await reached(writing.save(writing.draftSave(post)))
        else await saveNow({ scheduledAt: null })
        setIsTakenBack(isScheduled)
      } catch (failure) {
        // Autosave repeats the save of a draft once the device is online.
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
      // Others may have changed the post while the confirmation was open.
      if (refusal('publish')) {
        setRefused('publish')
        return
      }
      // Without a connection this fails, and a scheduled post keeps its time.
      await saveApproved(null)
      try {
        await untilPublished(publishNow(address), address)
      } catch (failure) {
        const stays = await readPost(address).catch(() => null)
        setIsTakenBack(isScheduled && stays?.status === 'draft')
        throw failure
      }
      const status = await outcomeOf(address)
      // Resets the time field, since the chosen time no longer applies.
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
        // A deletion that is queued until the device is online counts as done.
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

  /** Called after the panel for failed posts has retried, moved or deleted the post. */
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
    // If the post is not stored, there is nothing left to show.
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
