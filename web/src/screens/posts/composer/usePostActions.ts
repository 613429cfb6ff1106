import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { copyPostContent } from '../../../../../shared/posts/post.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { deleteBackups } from '../../../components/editing/editBackup.ts'
import type { SaveOptions } from '../../../components/editing/recordState.ts'
import { useSaveAsNew } from '../../../components/editing/useSaveAsNew.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import type { PostSave } from '../../../components/posts/merging/sharedPosts.ts'
import {
  cancelPost,
  deletePost,
  getPost,
  isTooFarPast,
  publishNow,
  readStatusAfterPublishing,
  waitForPublishAttempt,
} from '../../../data/posts/posts.ts'
import { errorText, isLostConnection } from '../../../i18n/errorText.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../services/confirm.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { createQueuedError, isQueued, requireDelivery } from '../../../services/waitForDelivery.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostWriting } from './usePostEdit.ts'

interface PostActionsOptions {
  wsId: string
  uid: string
  zone: string
  canEdit: boolean
  isSuspended: boolean
  /** The post's id from the URL. Undefined until a new post gets its permanent URL. */
  routeId: string | undefined
  /**
   * Key of the history entry that opened this composer. Passed on with the permanent URL, so that React keeps the same
   * composer while the member types.
   */
  arrival: string
  writing: PostWriting
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

type PostAction = 'save' | 'schedule' | 'publish'

/** The actions continue if the member leaves the screen. */
export function usePostActions(options: PostActionsOptions) {
  const { wsId, uid, zone, canEdit, isSuspended, routeId, arrival, writing, problems } = options
  const { id, post, latest, time, isGone, hasConflict, saveState } = writing
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const [action, setAction] = useState<PostAction | null>(null)
  /** The member's action has turned a scheduled post into a draft. */
  const [wasUnscheduled, setWasUnscheduled] = useState(false)
  const path = `/w/${wsId}/compose/${id}`
  const { error, ...attempt } = useAttempt((failure) => {
    const isMissing = (failure as { code?: string }).code === 'not-found'
    return isMissing ? t('composer.notFound') : errorText(t, failure)
  })
  /** The button whose action `findRefusal` has refused. The reason is shown as the error. */
  const [refusedButton, setRefusedButton] = useState<'schedule' | 'publish' | null>(null)
  function fail(failure: unknown) {
    setRefusedButton(null)
    attempt.fail(failure, post ? path : undefined)
  }

  const queue = `/w/${wsId}/queue`
  const address = { wsId, postId: id }
  const isScheduled = post?.status === 'scheduled'
  const isDraft = !post || post.status === 'draft'

  // A new post gets its permanent URL after its first save, while the screen stays as it is. Scheduling and publishing
  // open another screen instead.
  const needsPermanentUrl = post !== null && (action === null || action === 'save')
  useEffect(() => {
    if (needsPermanentUrl && routeId !== id && isStillHere())
      navigate(path, { replace: true, state: { arrival } })
  }, [needsPermanentUrl, routeId, id, path, arrival, isStillHere, navigate])

  // The error is out of date: the changes were saved, or `CannotSavePostNotice` says why they can't be.
  const isErrorSolved =
    ((saveState === 'saved' || !canEdit) && [t('error.queued'), t('error.tooLarge')].includes(error)) ||
    (hasConflict && error === t('editing.overtaken'))
  const clear = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (isErrorSolved) clear()
  }, [isErrorSolved])

  async function run(next: PostAction, steps: () => Promise<void>) {
    setAction(next)
    writing.setSubmitting(next !== 'save')
    setWasUnscheduled(false)
    fail('')
    try {
      await runUninterrupted(() => writing.keepOpenDuring(steps))
    } catch (failure) {
      fail(failure)
    }
    writing.setSubmitting(false)
    setAction(null)
  }

  /** Unlike autosave, this may change a scheduled post. */
  const saveNow = (how: PostSave, options?: SaveOptions) =>
    requireDelivery(writing.save({ ...how, isPressed: true, seenTimes: writing.seenTimes(post) }, options))

  /**
   * Saves the content that the member is scheduling or publishing. If the server doesn't answer in time, the member
   * sees an error. `isWanted` then cancels the save, so that it can't succeed later.
   */
  async function saveApproved(scheduledAt: Date | null) {
    let isWanted = true
    try {
      await saveNow({ scheduledAt, isApproved: true }, { onlyIfSeen: true, isStillExpected: () => isWanted })
    } finally {
      isWanted = false
    }
  }

  /** A ref, because the problems may change while `publish` waits for a confirmation. */
  const latestProblems = useRef(problems)
  useEffect(() => {
    latestProblems.current = problems
  }, [problems])

  function findRefusal(button: 'schedule' | 'publish', found = latestProblems.current): string {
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
  const currentRefusal = refusedButton ? findRefusal(refusedButton, problems) : ''
  if (refusedButton && !currentRefusal) setRefusedButton(null)

  /** Saves the post as a draft. A scheduled or cancelled one loses its time. */
  const save = () =>
    run('save', async () => {
      try {
        // Not `saveNow`: a colleague may have scheduled the post meanwhile, and it must stay scheduled.
        if (isDraft) await requireDelivery(writing.save(writing.draftSave(post)))
        else await saveNow({ scheduledAt: null })
        setWasUnscheduled(isScheduled)
      } catch (failure) {
        // Autosave repeats the save of a draft once the device is online.
        throw isDraft && isLostConnection(failure as Error) ? createQueuedError() : failure
      }
    })

  const schedule = () =>
    run('schedule', async () => {
      const at = parseLocalInput(time.when, zone)
      if (findRefusal('schedule')) {
        setRefusedButton('schedule')
        return
      }
      await saveApproved(at)
      if (isStillHere()) navigate(`/w/${wsId}/calendar`, { replace: true, state: { at: at?.getTime() } })
    })

  async function publish() {
    fail('')
    if (findRefusal('publish')) {
      setRefusedButton('publish')
      return
    }
    const isSure = await askConfirm({
      title: t('composer.publishNowTitle'),
      message: t('composer.publishNowConfirm'),
      items: Object.entries(latest.current.targets).map(([channelId, { platform }]) =>
        formatNameAndValue(PLATFORM_NAMES[platform], options.channels[channelId]?.name ?? channelId),
      ),
      confirmLabel: t('composer.publishNow'),
    })
    if (!isSure) return
    await run('publish', async () => {
      // Others may have changed the post while the confirmation was open.
      if (findRefusal('publish')) {
        setRefusedButton('publish')
        return
      }
      await saveApproved(null)
      try {
        await waitForPublishAttempt(publishNow(address), address)
      } catch (failure) {
        const stored = await getPost(address).catch(() => null)
        setWasUnscheduled(isScheduled && stored?.status === 'draft')
        throw failure
      }
      const status = await readStatusAfterPublishing(address)
      // Resets the time field, since the chosen time no longer applies.
      writing.discardChanges()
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
        await writing.deleteRecord(remove)
        deleteBackups(uid, id)
      }
      if (isStillHere()) navigate(queue)
    } catch (failure) {
      fail(failure)
    }
  }

  /** Called by `FailedPostPanel`. `newId` is the draft with the failed channels of a partly published post. */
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

  const saveAsNewRecord = useSaveAsNew(writing)
  const saveAsNew = () =>
    saveAsNewRecord(async (edit, newId) => {
      await requireDelivery(writing.records.save(wsId, newId, () => copyPostContent(edit)))
      return `/w/${wsId}/compose/${newId}`
    })

  function discard() {
    writing.discardChanges()
    if (isGone || !post) navigate(queue, { replace: true })
  }

  return {
    action,
    error: currentRefusal || error,
    fail,
    wasUnscheduled,
    save,
    schedule,
    publish,
    cancelOrDelete,
    reload,
    saveAsNew,
    discard,
  }
}
