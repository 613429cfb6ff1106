import { useEffect, useEffectEvent, useState } from 'react'
import { Link, useNavigate } from 'react-router'
import { isPlanClosed, type PlanItem, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { oneOf } from '../../../../../shared/stored.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { keepClear } from '../../../components/ui/keepClear.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useGoOnFrom } from '../../../components/ui/useGoOnFrom.ts'
import { useKeptFields } from '../../../components/ui/useKeptFields.ts'
import { useStillHere } from '../../../components/ui/useStillHere.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { applyPlan, beginPlan } from '../../../data/manager/plans.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { notify } from '../../../services/notices.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { itemNotes } from './itemNotes.ts'
import { PlanItemCard } from './PlanItemCard.tsx'
import { PlanOutcome } from './PlanOutcome.tsx'
import { decisionsOf, type ItemEdit, type PlanEdits, unusedTexts, withEdits } from './planEdits.ts'
import { UnusedTexts } from './UnusedTexts.tsx'
import './PlanReview.css'

const NO_EDITS: PlanEdits = {}

interface PlanReviewProps {
  wsId: string
  plan: WeekPlan
  /** Why no news of the plan come any more. */
  failure?: Error
}

export function PlanReview({ wsId, plan, failure }: PlanReviewProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const { current, canEdit } = useWorkspace()
  const isWide = useMediaQuery('(min-width: 768px)')
  const { fields: edits, change, forget, reset } = useKeptFields(`plan.${wsId}.${plan.id}`, NO_EDITS)
  const { error, attempt } = useAttempt()
  const [running, setRunning] = useState<'apply' | 'discard' | null>(null)
  const [pickingId, setPickingId] = useState('')
  const page = useGoOnFrom<HTMLElement>()

  const isClosed = isPlanClosed(plan)
  const isOpen = !isClosed && canEdit
  // Once it is closed, everybody sees what has really come of it.
  const items = isClosed ? plan.items : withEdits(plan.items, edits)
  const approved = items.filter(({ decision }) => decision === 'approved').length
  const picking = isOpen && items.find(({ id }) => id === pickingId)

  const channels = useChannels(wsId)
  const media = useAttachedMedia(
    wsId,
    items.flatMap(({ mediaIds }) => mediaIds),
  )

  const isKnown = !channels.loading && media.isComplete
  const notesOf = (item: PlanItem) =>
    itemNotes(item, { workspace: current, channels: channels.byId, mediaById: media.byId, locale })

  const unused = isClosed && !running ? unusedTexts(plan.items, edits) : []
  const isDone = isClosed && !running && unused.length === 0
  const forgetEdits = useEffectEvent(forget)
  useEffect(() => {
    if (isDone) forgetEdits()
  }, [isDone])

  function changeItem(id: string, news: ItemEdit) {
    change({ [id]: { ...edits[id], ...news } })
    if (!plan.begun) beginPlan(wsId, plan.id)
  }

  const title = t('plan.title', { week: plan.weekStart })
  const calendar = {
    to: `/w/${wsId}/calendar`,
    state: { at: parseLocalInput(`${plan.weekStart}T12:00`, zoneOf(current))?.getTime() },
  }

  async function close(action: 'apply' | 'discard') {
    setRunning(action)
    await attempt(async () => {
      const isApplied = action === 'apply'
      const { drafts } = await applyPlan({ wsId, planId: plan.id, decisions: decisionsOf(items, isApplied) })
      reset(edits)
      // The closed plan says what the drafts still need.
      if (drafts > 0) {
        if (!isStillHere())
          notify({ name: title, text: t('plan.drafts'), path: `/w/${wsId}/plans/${plan.id}` })
      } else if (isApplied && isStillHere()) navigate(calendar.to, { state: calendar.state })
    })
    setRunning(null)
  }

  async function apply() {
    const message = t('plan.applyConfirm', { n: approved })
    if (await askConfirm({ message, confirmLabel: t('plan.apply', { n: approved }) })) await close('apply')
  }

  async function discard() {
    const question = { message: t('plan.discardConfirm'), confirmLabel: t('plan.discard'), danger: true }
    if (await askConfirm(question)) await close('discard')
  }

  const outcome = oneOf(plan.status, ['applied', 'replaced']) ?? 'rejected'
  return (
    <section ref={page} className="bm-plan-review" aria-label={title} tabIndex={-1}>
      <PageHeader
        title={title}
        subtitle={t(isClosed ? `plan.status.${outcome}` : 'plan.subtitle')}
        actions={
          isClosed && (
            <Link className="bm-btn bm-btn-secondary" {...calendar}>
              {t('calendar.title')}
            </Link>
          )
        }
      />
      {isClosed && <PlanOutcome plan={plan} />}
      {unused.length > 0 && <UnusedTexts items={unused} onClose={() => reset(edits)} />}
      {plan.rationale && <p className="bm-card bm-plan-rationale">{plan.rationale}</p>}
      {error && !isClosed && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {failure && <Message tone="danger">{errorText(t, failure)}</Message>}

      <fieldset className="bm-group bm-plan" disabled={!isOpen || running !== null}>
        {items.map((item) => (
          <PlanItemCard
            key={item.id}
            wsId={wsId}
            item={item}
            result={plan.results.find(({ itemId }) => itemId === item.id)}
            notes={isOpen && isKnown && item.decision !== 'skipped' ? notesOf(item) : []}
            channels={channels}
            media={media}
            isOpen={isOpen}
            isWide={isWide}
            onChange={(news) => changeItem(item.id, news)}
            onPickMedia={() => setPickingId(item.id)}
          />
        ))}
      </fieldset>

      {isOpen && (
        <div ref={keepClear} className="bm-plan-actions">
          <BusyButton disabled={running === 'apply'} onClick={discard}>
            {t('plan.discard')}
          </BusyButton>
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={approved === 0 || running === 'discard'}
            title={approved === 0 ? t('plan.nothingApproved') : undefined}
            onClick={apply}
          >
            {t('plan.apply', { n: approved })}
          </BusyButton>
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
