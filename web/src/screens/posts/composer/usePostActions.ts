import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { stampTikTokApprovals } from '../../../components/posts/merging/postRules.ts'
import {
  cancelPost,
  deletePost,
  isTooFarPast,
  publishNow,
  readPublishingResult,
  savePost,
} from '../../../data/posts/posts.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../services/confirm.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { requireDelivery, waitForDelivery } from '../../../services/waitForDelivery.ts'
import { isOffline } from '../../../utils/isOffline.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostWriting } from './usePostEdit.ts'

interface PostActionsOptions {
  wsId: string
  zone: string
  isSuspended: boolean
  writing: PostWriting
  problems: TargetProblems[]
  channels: Record<string, Channel | undefined>
}

/** How long a button waits for the server on a slow line. */
const MAX_WAIT_MS = 30_000

type PostAction = 'save' | 'schedule' | 'publish'

/** The actions continue if the member leaves the screen. */
export function usePostActions({ wsId, zone, isSuspended, writing, problems, channels }: PostActionsOptions) {
  const { id, post, when } = writing
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const [action, setAction] = useState<PostAction | null>(null)
  /** Publishing at once begins with turning a scheduled post into a draft. */
  const [isUnscheduled, setIsUnscheduled] = useState(false)
  const { error, failure, fail, attempt } = useAttempt(undefined, { path: `/w/${wsId}/compose/${id}` })

  const queue = `/w/${wsId}/queue`
  const address = { wsId, postId: id }
  const isScheduled = post?.status === 'scheduled'

  // Autosave has succeeded where an earlier save had failed. The refusal of an operation, such as the AI's, stays.
  const isSaveError = failure.code !== undefined && !String(failure.code).startsWith('functions/')
  const isErrorSolved = writing.saveState === 'saved' && isSaveError
  const clearError = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (isErrorSolved) clearError()
  }, [isErrorSolved])

  async function run(next: PostAction, steps: () => Promise<void>) {
    setAction(next)
    setIsUnscheduled(next === 'publish' && isScheduled)
    writing.setSubmitting(next !== 'save')
    fail('')
    await runUninterrupted(steps).catch(fail)
    writing.setSubmitting(false)
    setAction(null)
  }

  /** Writes the post as a scheduled one, or without a time as a draft. */
  function saveWithTime(scheduledAt: Date | null, isApproved: boolean) {
    // The field keeps its time, so that the post can be scheduled again.
    writing.setWhen(when)
    return writing.save((_address, edit, stored) =>
      savePost({
        ...address,
        edit: isApproved ? stampTikTokApprovals(edit) : edit,
        stored,
        timezone: zone,
        scheduledAt,
      }),
    )
  }

  /** A ref, because the problems may change while `publish` waits for a confirmation. */
  const latestProblems = useRef(problems)
  useEffect(() => {
    latestProblems.current = problems
  }, [problems])

  function findProblem(): string {
    if (Object.keys(writing.readLatest().targets).length === 0) return t('composer.needChannel')
    const reasons = new Set(latestProblems.current.flatMap(({ errors }) => errors))
    return reasons.size > 0 ? [t('composer.fixErrors'), ...reasons].join(' ') : ''
  }

  async function save() {
    const question = {
      message: t('composer.saveDraftConfirm'),
      confirmLabel: t('composer.saveDraft'),
      cancelLabel: t('composer.keepScheduled'),
    }
    if (isScheduled && !(await askConfirm(question))) return
    await run('save', () => waitForDelivery(saveWithTime(null, false), MAX_WAIT_MS))
  }

  const schedule = () =>
    run('schedule', async () => {
      const at = parseLocalInput(when, zone)
      const refusal =
        // A post that is scheduled later than the person expects could go out at a wrong time.
        (isOffline() && t('error.unreachable')) ||
        (isSuspended && !isScheduled && t('suspended.blocked')) ||
        findProblem() ||
        (!at && t('composer.needTime')) ||
        (at && isTooFarPast(at) && t('composer.pastTime'))
      if (refusal) throw new Error(refusal)
      await waitForDelivery(saveWithTime(at, true), MAX_WAIT_MS)
      if (isStillHere()) navigate(`/w/${wsId}/calendar`, { replace: true, state: { at: at?.getTime() } })
    })

  const publish = () =>
    attempt(async () => {
      const findRefusal = () => (isSuspended ? t('suspended.publishBlocked') : findProblem())
      if (findRefusal()) throw new Error(findRefusal())
      const isSure = await askConfirm({
        title: t('composer.publishNowTitle'),
        message: t('composer.publishNowConfirm'),
        items: Object.entries(writing.readLatest().targets).map(([channelId, { platform }]) =>
          formatNameAndValue(PLATFORM_NAMES[platform], channels[channelId]?.name ?? channelId),
        ),
        confirmLabel: t('composer.publishNow'),
      })
      if (!isSure) return
      await run('publish', async () => {
        // A scheduled post would become a draft later, when nobody looks.
        if (isOffline()) throw new Error(t('error.unreachable'))
        await requireDelivery(saveWithTime(null, true))
        await publishNow(address)
        const status = await readPublishingResult(address)
        if (isStillHere()) navigate(queue, { replace: true, state: { status } })
      })
    })

  const cancelOrDelete = () =>
    attempt(async () => {
      const isSure = isScheduled
        ? await askConfirm({
            message: t('composer.cancelConfirm'),
            confirmLabel: t('composer.cancelSchedule'),
            cancelLabel: t('composer.keepScheduled'),
          })
        : await confirmDelete(t, t('composer.deleteConfirm'))
      if (!isSure) return
      // The device keeps unsaved changes to a post whose schedule is cancelled.
      if (!isScheduled) writing.discardChanges()
      const ended = isScheduled ? cancelPost(address) : deletePost(address)
      navigate(queue)
      await ended
    })

  /** Called by `FailedPostPanel`. */
  function reload(result: 'retried' | 'draft' | 'deleted') {
    fail('')
    if (result === 'deleted' && isStillHere()) navigate(queue)
  }

  return { action, error, isUnscheduled, fail, save, schedule, publish, cancelOrDelete, reload }
}
