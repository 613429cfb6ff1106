/*
 * Builds what a chat card shows now from its stored content and the current state of its post or
 * week plan. `useLiveCard` loads the data and takes one of three paths: the stored lines merged
 * with the post's status, a finished week with the results of its items, or a pending week from
 * `buildWeekCard`. Both week paths format their rows with `formatItem` and `describeResult`, so a
 * result reads the same in both.
 */
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import {
  findResult,
  groupItemsWithoutPost,
  isPlanClosed,
  type PlanItem,
  type WeekPlan,
} from '../../../../../shared/manager/weekPlan.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { usePlan } from '../../../data/manager/plans.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { countText } from '../../../i18n/countText.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { finalPlanStatus } from '../plan/finalPlanStatus.ts'
import { listItemWarnings } from '../plan/listItemWarnings.ts'
import { usePostStatusOfCard } from './usePostStatusOfCard.ts'

export interface LiveCard extends Pick<ActionCard, 'lines' | 'confirm' | 'link'> {
  canBeApproved: boolean
  /** Ids of the week's proposed posts that an approval includes. */
  itemIds?: string[]
  hasDraft?: boolean
  statusText?: string
}

/**
 * The current content of a card, which shows a proposal or a result of the agent. Its posts may have been changed on
 * another screen or by a colleague.
 */
export function useLiveCard(wsId: string, card: ActionCard): LiveCard {
  const { kind, status, lines, confirm, link } = card
  const { t, locale } = useT()
  const post = usePostStatusOfCard(wsId, card)
  const isWeek = kind === 'plan' && (status === 'pending' || status === 'done')
  // Hooks can't be skipped, so cards that show no week call this one with an empty workspace id.
  const { item: plan } = usePlan(isWeek ? wsId : '', link?.id ?? '')
  const isPendingWeek = isWeek && status === 'pending'
  // Channels and media serve only the warnings, which only a pending week shows.
  const wsIdToLoad = isPendingWeek ? wsId : ''
  const { current: workspace } = useWorkspace()
  const { byId: channels, isKnown: knowsChannels } = useChannels(wsIdToLoad)
  const { byId: mediaById, isComplete } = useAttachedMedia(
    wsIdToLoad,
    (isPendingWeek && plan?.items.flatMap(({ mediaIds }) => mediaIds)) || [],
  )
  // A proposed week can't be approved until its plan has loaded.
  if (!isWeek || !plan) return { lines, confirm, link, canBeApproved: !isPendingWeek, ...post }
  // A finished week lists only the items that have a result; if there are none, the stored lines
  // remain. It returns no `confirm`, because it can't be approved again.
  if (!isPendingWeek) {
    const createdItems = plan.items.filter(({ id }) => findResult(plan, id))
    const currentLines = createdItems.map((item) => formatItem(t, item, describeResult(t, plan, item)))
    return { lines: createdItems.length > 0 ? currentLines : lines, link, canBeApproved: false }
  }

  // Until channels and media are complete, no warnings are listed, since data that is still
  // loading could look like a problem with the post.
  const isKnown = knowsChannels && isComplete
  const listWarnings = (item: PlanItem) =>
    isKnown ? listItemWarnings(item, { workspace, channels, mediaById, locale }) : []
  return { ...buildWeekCard(t, plan, { confirm, listWarnings }), link }
}

function describeResult(t: T, plan: WeekPlan, { id }: PlanItem): string | undefined {
  const result = findResult(plan, id)
  if (!result) return undefined
  const status = knownText(t, `status.${result.status}`, result.status)
  return result.problems.length > 0 ? `${status}: ${result.problems.join(' ')}` : status
}

/**
 * Gives a row such as `Monday 09:00: Text (Skipped)`. An item without a weekday shows its date
 * instead, and an empty state adds no brackets.
 */
function formatItem(t: T, { weekday, date, time, text }: PlanItem, state?: string): string {
  const day = weekday ? t(`plan.day.${weekday}`) : date
  return `${day} ${time}: ${shortText(text, 90)}${state ? ` (${state})` : ''}`
}

interface WeekCardOptions extends Pick<ActionCard, 'confirm'> {
  listWarnings: (item: PlanItem) => string[]
}

function buildWeekCard(t: T, plan: WeekPlan, { confirm, listWarnings }: WeekCardOptions): LiveCard {
  const { approvesWholeWeek, itemsToSchedule, undecided } = groupItemsWithoutPost(plan)
  // Keyed by the item object, so `describeItem` finds warnings only if the groups hold the same
  // objects as `plan.items`. With warnings [A, B] for one post and [A] for another, A goes to the
  // end and B stays in its post's row. If there is only one post to schedule, all its warnings go
  // to the end.
  const warnings = new Map(itemsToSchedule.map((item) => [item, listWarnings(item)]))
  // Warnings that all these posts share are shown once, at the end.
  const commonWarnings = [...new Set([...warnings.values()].flat())].filter((warning) =>
    [...warnings.values()].every((itemWarnings) => itemWarnings.includes(warning)),
  )
  // The order matters: a result wins over a decision, and both win over warnings.
  const describeItem = (item: PlanItem) => {
    const result = describeResult(t, plan, item)
    if (result) return result
    if (item.decision === 'skipped') return t('plan.skipped')
    if (undecided.includes(item)) return t('plan.notDecided')
    return warnings
      .get(item)
      ?.filter((warning) => !commonWarnings.includes(warning))
      .join(' ')
  }
  const lines = plan.items.map((item) => formatItem(t, item, describeItem(item)))
  const isClosed = isPlanClosed(plan)
  // An open plan with nothing undecided gets an empty text once it has results, and undefined
  // before that.
  const describeWeek = () => {
    if (isClosed) return t(`plan.status.${finalPlanStatus(plan)}`)
    if (undecided.length > 0) return countText(t, 'plan.undecided', undecided.length)
    return plan.results.length > 0 ? '' : undefined
  }
  return {
    lines: [...lines, ...commonWarnings],
    confirm: approvesWholeWeek ? confirm : t('plan.apply', { n: itemsToSchedule.length }),
    canBeApproved: !isClosed && itemsToSchedule.length > 0,
    itemIds: itemsToSchedule.map(({ id }) => id),
    statusText: describeWeek(),
  }
}
