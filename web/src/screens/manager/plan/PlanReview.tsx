import { useEffect, useRef, useState } from 'react'
import { Link, useNavigate } from 'react-router'
import {
  applyEdits,
  buildDecisions,
  findResult,
  findUnusedTexts,
  isPlanClosed,
  type PlanEdit,
  type PlanItem,
  type WeekPlan,
} from '../../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { CannotSaveNotice } from '../../../components/editing/CannotSaveNotice.tsx'
import type { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import type { EditablePlan } from '../../../components/manager/sharedPlans.ts'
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
import { findApprovedDays } from './findApprovedDays.ts'
import { formatPlanDay } from './formatPlanDay.ts'
import { listItemWarnings } from './listItemWarnings.ts'
import { PlanItemCard } from './PlanItemCard.tsx'
import { PlanOutcome } from './PlanOutcome.tsx'
import { UnusedTexts } from './UnusedTexts.tsx'
import './PlanReview.css'

interface PlanReviewProps {
  wsId: string
  plan: WeekPlan
  writing: ReturnType<typeof useSharedEdit<WeekPlan, EditablePlan>>
}

export function PlanReview({ wsId, plan, writing }: PlanReviewProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const isStillOnPlan = useIsSamePath()
  const { current, canEdit } = useWorkspace()
  const isWide = useMediaQuery('(width >= 48rem)')
  const { edit, hasConflict, keepMine, discardChanges } = writing
  const { error, attempt } = useAttempt()
  const [running, setRunning] = useState<'apply' | 'discard' | null>(null)
  const [resultCountBefore, setResultCountBefore] = useState(0)
  const [pickingId, setPickingId] = useState('')
  const page = useFocusRecovery<HTMLElement>()

  const isClosed = isPlanClosed(plan)
  const isOpen = !isClosed && canEdit
  const isLocked = ({ id }: PlanItem) => isClosed || findResult(plan, id) !== undefined
  const items = plan.items.flatMap((item) => (isLocked(item) ? item : applyEdits([item], edit.posts)))
  const openItems = items.filter((item) => !isLocked(item))
  const approvedCount = openItems.filter(({ decision }) => decision === 'approved').length
  const undecidedCount = openItems.filter(({ decision }) => !decision).length
  const hasPosts = plan.results.length > 0
  // If the request succeeded and only its answer was lost, the plan already shows the result, so the error is hidden.
  const hasFailed = error !== '' && !isClosed && plan.results.length === resultCountBefore
  const itemForPicker = isOpen && openItems.find(({ id }) => id === pickingId)

  const channels = useChannels(wsId)
  const media = useAttachedMedia(
    wsId,
    items.flatMap(({ mediaIds }) => mediaIds),
  )

  const isKnown = channels.isKnown && media.isComplete
  const listWarnings = (item: PlanItem) =>
    listItemWarnings(item, { workspace: current, channels: channels.byId, mediaById: media.byId, locale })

  const changeItem = (id: string, changes: PlanEdit) =>
    writing.setEdit(({ posts }) => ({ posts: { ...posts, [id]: { ...posts[id], ...changes } } }))

  const isOnlyOnDevice = !isClosed && !hasConflict && ['kept', 'failed'].includes(writing.saveState)
  const isTooLate = isClosed && writing.isUnsaved
  const unusedTexts = findUnusedTexts({ ...plan, edits: edit.posts })
  // Edits to a closed plan can't be saved. They stay only while there are texts that the member may want to copy.
  useEffect(() => {
    if (isTooLate && unusedTexts.length === 0) discardChanges()
    // Merges in colleagues' changes. Otherwise, old texts of posts that only they have changed would be shown too.
    else if (isTooLate && hasConflict) keepMine()
  })

  /** The items as they are now. A colleague may decide on some while the member looks at the confirmation dialog. */
  const latestItems = useRef(items)
  useEffect(() => {
    latestItems.current = items
  })

  const title = t('plan.title', { week: plan.weekStart })
  const discardLabel = t(hasPosts ? 'plan.discardRest' : 'plan.discard')
  const buildCalendarLink = (day: string) => ({
    to: `/w/${wsId}/calendar`,
    state: { at: parseLocalInput(`${day}T12:00`, zoneOf(current))?.getTime() },
  })

  function showInCalendar() {
    const { day, early } = findApprovedDays({ ...plan, items: latestItems.current })
    const { to, state } = buildCalendarLink(day)
    navigate(to, { state })
    if (early)
      notify({ isSuccess: true, name: title, text: t('plan.early', { day: formatPlanDay(t, early) }) })
  }

  async function finish(action: 'apply' | 'discard') {
    setRunning(action)
    setResultCountBefore(plan.results.length)
    await attempt(async () => {
      await writing.saveAndVerify()
      const isApplied = action === 'apply'
      const decisions = buildDecisions(latestItems.current, (item) => {
        // Items that are already posts were approved before.
        if (isLocked(item)) return 'approved'
        return isApplied ? (item.decision ?? 'pending') : 'skipped'
      })
      const { drafts } = await applyPlan({ wsId, planId: plan.id, decisions })
      // Stay on the plan, which shows why posts became drafts.
      if (drafts > 0) {
        if (!isStillOnPlan())
          notify({ name: title, text: t('plan.drafts'), path: `/w/${wsId}/plans/${plan.id}` })
      } else if (isApplied && undecidedCount === 0 && isStillOnPlan()) showInCalendar()
    })
    setRunning(null)
  }

  async function apply() {
    const undecidedText = undecidedCount > 0 ? [countText(t, 'plan.undecided', undecidedCount)] : []
    const message = [countText(t, 'plan.applyConfirm', approvedCount), ...undecidedText].join(' ')
    if (await askConfirm({ message, confirmLabel: t('plan.apply', { n: approvedCount }) }))
      await finish('apply')
  }

  async function discard() {
    const message = t(hasPosts ? 'plan.discardRestConfirm' : 'plan.discardConfirm')
    const question = { message, confirmLabel: discardLabel, danger: true }
    if (await askConfirm(question)) await finish('discard')
  }

  return (
    <section ref={page} className="bm-plan-review" aria-label={title} tabIndex={-1}>
      <PageHeader
        title={title}
        subtitle={t(isClosed ? `plan.status.${finalPlanStatus(plan)}` : 'plan.subtitle')}
        actions={
          isClosed && (
            <Link className="bm-btn bm-btn-secondary" {...buildCalendarLink(findApprovedDays(plan).day)}>
              {t('calendar.title')}
            </Link>
          )
        }
      />
      {(isClosed || hasPosts) && <PlanOutcome plan={plan} />}
      {unusedTexts.length > 0 && (
        <UnusedTexts items={unusedTexts} onDiscard={isTooLate ? discardChanges : undefined} />
      )}
      {plan.rationale && <p className="bm-card bm-plan-rationale">{plan.rationale}</p>}
      {hasFailed && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {isOnlyOnDevice && <Message tone="warn">{t('editing.savedHere')}</Message>}

      <fieldset className="bm-group bm-plan" disabled={!isOpen || running !== null}>
        {items.map((item) => (
          <PlanItemCard
            key={item.id}
            wsId={wsId}
            item={item}
            result={findResult(plan, item.id)}
            warnings={
              isOpen && isKnown && !isLocked(item) && item.decision !== 'skipped' ? listWarnings(item) : []
            }
            channels={channels}
            media={media}
            isEditable={isOpen && !isLocked(item)}
            isWide={isWide}
            onChange={(changes) => changeItem(item.id, changes)}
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
                disabled={approvedCount === 0 || running === 'discard'}
                title={approvedCount === 0 ? t('plan.nothingApproved') : undefined}
                onClick={apply}
              >
                {t('plan.apply', { n: approvedCount })}
              </BusyButton>
            </>
          )}
        </div>
      )}

      {itemForPicker && (
        <MediaPicker
          wsId={wsId}
          initial={itemForPicker.mediaIds.filter((id) => media.byId[id] || !media.isComplete)}
          onClose={() => setPickingId('')}
          onDone={(mediaIds) => {
            setPickingId('')
            changeItem(itemForPicker.id, { mediaIds })
          }}
        />
      )}
    </section>
  )
}
