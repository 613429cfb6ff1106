import { useEffect, useRef, useState } from 'react'
import { Link, useNavigate } from 'react-router'
import {
  applyEdits,
  buildDecisions,
  findUnusedTexts,
  isPlanClosed,
  type PlanEdit,
  type PlanItem,
  resultFor,
  type WeekPlan,
} from '../../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { CannotSaveNotice } from '../../../components/editing/CannotSaveNotice.tsx'
import type { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import type { PlanWriting } from '../../../components/manager/sharedPlans.ts'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { applyPlan } from '../../../data/manager/plans.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { notify } from '../../../services/notices.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { finalPlanStatus } from './finalPlanStatus.ts'
import { findCalendarDay } from './findCalendarDay.ts'
import { formatPlanDay } from './formatPlanDay.ts'
import { listItemNotes } from './listItemNotes.ts'
import { PlanItemCard } from './PlanItemCard.tsx'
import { PlanOutcome } from './PlanOutcome.tsx'
import { UnusedTexts } from './UnusedTexts.tsx'
import './PlanReview.css'

interface PlanReviewProps {
  wsId: string
  plan: WeekPlan
  writing: ReturnType<typeof useSharedEdit<WeekPlan, PlanWriting>>
}

export function PlanReview({ wsId, plan, writing }: PlanReviewProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { current, canEdit } = useWorkspace()
  const isWide = useMediaQuery('(width >= 48rem)')
  const { edit, hasConflict, keepMine, discardChanges } = writing
  const { error, attempt } = useAttempt()
  const [running, setRunning] = useState<'apply' | 'discard' | null>(null)
  const [madeBefore, setMadeBefore] = useState(0)
  const [pickingId, setPickingId] = useState('')
  const page = useFocusRecovery<HTMLElement>()

  const isClosed = isPlanClosed(plan)
  const isOpen = !isClosed && canEdit
  // Items that are already posts, or belong to a closed plan, ignore unsaved edits.
  const isSettled = ({ id }: PlanItem) => isClosed || resultFor(plan, id) !== undefined
  const items = plan.items.flatMap((item) => (isSettled(item) ? item : applyEdits([item], edit.posts)))
  const waiting = items.filter((item) => !isSettled(item))
  const approved = waiting.filter(({ decision }) => decision === 'approved').length
  const undecided = waiting.filter(({ decision }) => !decision).length
  const isBegun = plan.results.length > 0
  // If only the answer was lost, the plan itself shows the result. The error is then hidden.
  const hasFailed = error !== '' && !isClosed && plan.results.length === madeBefore
  const picking = isOpen && waiting.find(({ id }) => id === pickingId)

  const channels = useChannels(wsId)
  const media = useAttachedMedia(
    wsId,
    items.flatMap(({ mediaIds }) => mediaIds),
  )

  const isKnown = channels.isKnown && media.isComplete
  const notesOf = (item: PlanItem) =>
    listItemNotes(item, { workspace: current, channels: channels.byId, mediaById: media.byId, locale })

  const changeItem = (id: string, news: PlanEdit) =>
    writing.setEdit(({ posts }) => ({ posts: { ...posts, [id]: { ...posts[id], ...news } } }))

  const isOnlyHere = !isClosed && !hasConflict && ['kept', 'failed'].includes(writing.saveState)
  const isTooLate = isClosed && writing.isUnsaved
  const unused = findUnusedTexts({ ...plan, edits: edit.posts })
  // Edits to a closed plan can't be saved. Changed texts stay visible, so that they can be copied. All other edits are
  // dropped.
  useEffect(() => {
    if (isTooLate && unused.length === 0) discardChanges()
    else if (isTooLate && hasConflict) keepMine()
  })

  /** A colleague may decide on items while the confirmation dialog is open. */
  const latest = useRef(items)
  useEffect(() => {
    latest.current = items
  })

  const title = t('plan.title', { week: plan.weekStart })
  const discardLabel = t(isBegun ? 'plan.discardRest' : 'plan.discard')
  const calendarAt = (day: string) => ({
    to: `/w/${wsId}/calendar`,
    state: { at: parseLocalInput(`${day}T12:00`, zoneOf(current))?.getTime() },
  })

  function showInCalendar() {
    const { day, early } = findCalendarDay({ ...plan, items: latest.current })
    const { to, state } = calendarAt(day)
    navigate(to, { state })
    if (early) notify({ isGood: true, name: title, text: t('plan.early', { day: formatPlanDay(t, early) }) })
  }

  async function close(action: 'apply' | 'discard') {
    setRunning(action)
    setMadeBefore(plan.results.length)
    await attempt(async () => {
      await writing.saveAndVerify()
      const isApplied = action === 'apply'
      const decisions = buildDecisions(latest.current, (item) => {
        // Items that are already posts were approved before.
        if (isSettled(item)) return 'approved'
        return isApplied ? (item.decision ?? 'pending') : 'skipped'
      })
      const { drafts } = await applyPlan({ wsId, planId: plan.id, decisions })
      // Stay on the plan, which shows why posts became drafts.
      if (drafts > 0) {
        if (!isStillHere())
          notify({ name: title, text: t('plan.drafts'), path: `/w/${wsId}/plans/${plan.id}` })
      } else if (isApplied && undecided === 0 && isStillHere()) showInCalendar()
    })
    setRunning(null)
  }

  async function apply() {
    const later = undecided > 0 ? [countText(t, 'plan.undecided', undecided)] : []
    const message = [countText(t, 'plan.applyConfirm', approved), ...later].join(' ')
    if (await askConfirm({ message, confirmLabel: t('plan.apply', { n: approved }) })) await close('apply')
  }

  async function discard() {
    const message = t(isBegun ? 'plan.discardRestConfirm' : 'plan.discardConfirm')
    const question = { message, confirmLabel: discardLabel, danger: true }
    if (await askConfirm(question)) await close('discard')
  }

  return (
    <section ref={page} className="bm-plan-review" aria-label={title} tabIndex={-1}>
      <PageHeader
        title={title}
        subtitle={t(isClosed ? `plan.status.${finalPlanStatus(plan)}` : 'plan.subtitle')}
        actions={
          isClosed && (
            <Link className="bm-btn bm-btn-secondary" {...calendarAt(findCalendarDay(plan).day)}>
              {t('calendar.title')}
            </Link>
          )
        }
      />
      {(isClosed || isBegun) && <PlanOutcome plan={plan} />}
      {unused.length > 0 && <UnusedTexts items={unused} onDiscard={isTooLate ? discardChanges : undefined} />}
      {plan.rationale && <p className="bm-card bm-plan-rationale">{plan.rationale}</p>}
      {hasFailed && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {isOnlyHere && <Message tone="warn">{t('editing.savedHere')}</Message>}

      <fieldset className="bm-group bm-plan" disabled={!isOpen || running !== null}>
        {items.map((item) => (
          <PlanItemCard
            key={item.id}
            wsId={wsId}
            item={item}
            result={resultFor(plan, item.id)}
            notes={isOpen && isKnown && !isSettled(item) && item.decision !== 'skipped' ? notesOf(item) : []}
            channels={channels}
            media={media}
            isOpen={isOpen && !isSettled(item)}
            isWide={isWide}
            onChange={(news) => changeItem(item.id, news)}
            onPickMedia={() => setPickingId(item.id)}
          />
        ))}
      </fieldset>

      {isOpen && (
        <div ref={reserveBarSpace} className="bm-plan-actions">
          {hasConflict ? (
            <CannotSaveNotice
              reason={t('plan.contested')}
              writing={writing}
              discardLabel={t('editing.undo')}
            />
          ) : (
            <>
              <BusyButton disabled={running === 'apply'} onClick={discard}>
                {discardLabel}
              </BusyButton>
              <BusyButton
                className="bm-btn bm-btn-primary"
                disabled={approved === 0 || running === 'discard'}
                title={approved === 0 ? t('plan.nothingApproved') : undefined}
                onClick={apply}
              >
                {t('plan.apply', { n: approved })}
              </BusyButton>
            </>
          )}
        </div>
      )}

      {picking && (
        <MediaPicker
          wsId={wsId}
          initial={picking.mediaIds.filter((id) => media.byId[id] || !media.isComplete)}
          onClose={() => setPickingId('')}
          onDone={(mediaIds) => {
            setPickingId('')
            changeItem(picking.id, { mediaIds })
          }}
        />
      )}
    </section>
  )
}
