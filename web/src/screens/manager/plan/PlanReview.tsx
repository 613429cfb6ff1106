/*
 * Shows one week plan and lets a member with edit rights change, approve or skip its posts, then
 * apply or discard it. Unsaved changes live in `edits` and are laid over the plan's items at each
 * render. Cards, warnings, the question before leaving and the decisions that are sent read the
 * merged `items`, not the plan itself. Both action buttons ask for confirmation and then go
 * through `finish`. Once the plan is closed, the stored items are shown instead, without fields to
 * edit, and the edits no longer count.
 */
import { useState } from 'react'
import { Link, useNavigate } from 'react-router'
import {
  buildDecisions,
  findResult,
  isPlanClosed,
  type PlanEdit,
  type PlanItem,
  type WeekPlan,
} from '../../../../../shared/manager/weekPlan.ts'
import { isSame } from '../../../../../shared/merging.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import { useAskBeforeLeaving } from '../../../components/hooks/useAskBeforeLeaving.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { applyPlan } from '../../../data/manager/plans.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { isWaiting } from '../../../services/listState.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { listItemWarnings } from './listItemWarnings.ts'
import { PlanItemCard } from './PlanItemCard.tsx'
import './PlanReview.css'

interface PlanReviewProps {
  wsId: string
  plan: WeekPlan
}

/**
 * `plan` can change while this is on the screen, for example when it gets closed. What may be
 * edited is therefore worked out from it at each render, not kept in state.
 */
export function PlanReview({ wsId, plan }: PlanReviewProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { user } = useAuth()
  const { current, canEdit } = useWorkspace()
  const isWide = useMediaQuery('(width >= 48rem)')
  /** The member's changes by item id. They stay on the screen until the plan is applied. */
  const [edits, setEdits] = useState<Record<string, PlanEdit>>({})
  const { error, attempt } = useAttempt()
  // The request under way. It disables the posts and the other button, and turns off the question
  // before leaving.
  const [running, setRunning] = useState<'apply' | 'discard' | null>(null)
  // The id of the post whose media are being chosen, or an empty string while the picker is
  // closed.
  const [pickingId, setPickingId] = useState('')

  const isClosed = isPlanClosed(plan)
  const isEditable = !isClosed && canEdit
  // An edit replaces just the fields it holds: with `{ b: { text: 'Mine' } }`, post b keeps its
  // time and channels. A post without edits spreads `undefined`, which adds nothing.
  const items = isClosed ? plan.items : plan.items.map((item) => ({ ...item, ...edits[item.id] }))
  // Holds the same objects as `items`, which `finish` relies on when it calls
  // `approved.includes(item)`.
  const approved = items.filter(({ decision }) => decision === 'approved')
  // Looked up again at each render, so the picker also disappears if the plan is closed or the
  // right to edit is lost while it is open.
  const itemForPicker = isEditable && items.find(({ id }) => id === pickingId)

  const channels = useChannels(wsId)
  const media = useAttachedMedia(
    wsId,
    items.flatMap(({ mediaIds }) => mediaIds),
  )
  // Warnings wait for both channels and media. A channel that is still loading would look like one
  // that doesn't exist, and cause a false warning.
  const showsWarnings = isEditable && !isWaiting(channels) && !channels.error && media.isComplete
  const listWarnings = (item: PlanItem) =>
    showsWarnings && item.decision !== 'skipped'
      ? listItemWarnings(item, { workspace: current, channels: channels.byId, mediaById: media.byId, locale })
      : []

  // Merges into the latest state, not the rendered one, so two quick changes add up: `{ time:
  // '14:30' }` and then `{ mediaIds: ['m1'] }` leave both in the entry.
  const changeItem = (id: string, changes: PlanEdit) =>
    setEdits((latest) => ({ ...latest, [id]: { ...latest[id], ...changes } }))

  // `finish` navigates while `running` is still set, so a plan that was just applied doesn't
  // trigger the question.
  useAskBeforeLeaving({
    hasChanges: isEditable && running === null && !isSame(items, plan.items),
    message: t('plan.notApplied'),
  })

  const applyLabel = t('plan.apply', { n: approved.length })
  // The last approved post in the plan's order, which need not have the latest date. With none
  // approved, it is the first day of the week.
  const day = approved.at(-1)?.date ?? plan.weekStart
  // Noon in the workspace's time zone is far from both midnights, so the moment stays on the same
  // date in time zones a few hours away.
  const calendar = {
    to: `/w/${wsId}/calendar`,
    state: { at: parseLocalInput(`${day}T12:00`, zoneOf(current))?.getTime() },
  }

  // If `applyPlan` fails, the message ends up in `error` and `edits` is left alone, so the member
  // can try again.
  async function finish(action: 'apply' | 'discard') {
    setRunning(action)
    await attempt(async () => {
      // Every item gets a decision. When discarding, the callback is false even for approved
      // posts.
      const decisions = buildDecisions(items, (item) => action === 'apply' && approved.includes(item))
      await applyPlan({ wsId, planId: plan.id, decisions })
      // A member who has moved on to another page during the request is not pulled to the
      // calendar.
      if (action === 'apply' && isStillHere()) navigate(calendar.to, { state: calendar.state })
    })
    // Comes after the navigation, because clearing it earlier would let the question before
    // leaving appear.
    setRunning(null)
  }

  async function apply() {
    const message = countText(t, 'plan.applyConfirm', approved.length)
    if (await askConfirm({ message, confirmLabel: applyLabel })) await finish('apply')
  }

  async function discard() {
    const question = { message: t('plan.discardConfirm'), confirmLabel: t('plan.discard'), danger: true }
    if (await askConfirm(question)) await finish('discard')
  }

  const title = t('plan.title', { week: plan.weekStart })
  const isApplied = plan.status === 'applied'
  // The texts about the outcome are wrong if a post was deleted since, or if a colleague has discarded the plan.
  const showsOutcome = isApplied
    ? plan.results.every(({ status }) => status !== 'deleted')
    : isClosed && (!plan.decidedBy || plan.decidedBy === user?.uid)
  return (
    <section className="bm-plan-review" aria-label={title}>
      <PageHeader
        title={title}
        subtitle={t(isClosed ? `plan.status.${isApplied ? 'applied' : 'rejected'}` : 'plan.subtitle')}
        actions={
          isClosed && (
            <Link className="bm-btn bm-btn-secondary" {...calendar}>
              {t('calendar.title')}
            </Link>
          )
        }
      />
      {showsOutcome && <Message tone="accent">{t(isApplied ? 'plan.applied' : 'plan.discarded')}</Message>}
      {plan.rationale && <p className="bm-card bm-plan-rationale">{plan.rationale}</p>}
      {error && !isClosed && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}

      <fieldset className="bm-group bm-plan" disabled={!isEditable || running !== null}>
        {items.map((item) => (
          <PlanItemCard
            key={item.id}
            wsId={wsId}
            item={item}
            result={findResult(plan, item.id)}
            warnings={listWarnings(item)}
            channels={channels}
            media={media}
            isEditable={isEditable}
            isWide={isWide}
            onChange={(changes) => changeItem(item.id, changes)}
            onPickMedia={() => setPickingId(item.id)}
          />
        ))}
      </fieldset>

      {isEditable && (
        <div ref={reserveBarSpace} className="bm-plan-actions">
          <BusyButton disabled={running === 'apply'} onClick={discard}>
            {t('plan.discard')}
          </BusyButton>
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={approved.length === 0 || running === 'discard'}
            title={approved.length === 0 ? t('plan.nothingApproved') : undefined}
            onClick={apply}
          >
            {applyLabel}
          </BusyButton>
        </div>
      )}

      {itemForPicker && (
        <MediaPicker
          wsId={wsId}
          initial={itemForPicker.mediaIds.filter((id) => media.byId[id] || !media.isComplete)}
          onClose={() => setPickingId('')}
          onDone={(mediaIds) => {
            // `itemForPicker` belongs to the render that created this callback, so it can still be
            // used after the id has been cleared.
            setPickingId('')
            changeItem(itemForPicker.id, { mediaIds })
          }}
        />
      )}
    </section>
  )
}
