import { shortText } from '../../../../../shared/channels/platform.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import {
  isPlanClosed,
  type PlanItem,
  resultFor,
  type WeekPlan,
  waitingItems,
} from '../../../../../shared/manager/weekPlan.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { usePlan } from '../../../data/manager/plans.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { countText } from '../../../i18n/countText.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { finalPlanStatus } from '../plan/finalPlanStatus.ts'
import { listItemNotes } from '../plan/listItemNotes.ts'
import { usePostCard } from './usePostCard.ts'

export interface LiveCard extends Pick<ActionCard, 'lines' | 'confirm' | 'link'> {
  isReady: boolean
  /** Ids of the week's posts that an approval would schedule. */
  itemIds?: string[]
  /** True if the proposed post is already saved as a draft. */
  hasDraft?: boolean
  /** Replaces the general text for the card's status. */
  state?: string
}

/** The current content of a card. Its posts may have been changed on another screen or by a colleague. */
export function useLiveCard(wsId: string, card: ActionCard): LiveCard {
  const { kind, status, lines, confirm, link } = card
  const { t, locale } = useT()
  const post = usePostCard(wsId, card)
  const isWeek = kind === 'plan' && (status === 'pending' || status === 'done')
  const { item: plan } = usePlan(isWeek ? wsId : '', link?.id ?? '')
  const isWaiting = isWeek && status === 'pending'
  const home = isWaiting ? wsId : ''
  const { current: workspace } = useWorkspace()
  const { byId: channels, isKnown: knowsChannels } = useChannels(home)
  const { byId: mediaById, isComplete } = useAttachedMedia(
    home,
    (isWaiting && plan?.items.flatMap(({ mediaIds }) => mediaIds)) || [],
  )
  // A week can't be approved before its current state is shown.
  if (!isWeek || !plan) return { lines, confirm, link, isReady: !isWaiting, ...post }
  if (!isWaiting) {
    const made = plan.items.filter(({ id }) => resultFor(plan, id))
    const linesNow = made.map((item) => formatItem(t, item, describeResult(t, plan, item)))
    return { lines: made.length > 0 ? linesNow : lines, link, isReady: false }
  }

  const isKnown = knowsChannels && isComplete
  const notesOf = (item: PlanItem) =>
    isKnown ? listItemNotes(item, { workspace, channels, mediaById, locale }) : []
  return { ...weekCard(t, plan, { confirm, notesOf }), link }
}

/** The status of an item's post, and its problems. Undefined if the item is not a post yet. */
function describeResult(t: T, plan: WeekPlan, { id }: PlanItem): string | undefined {
  const result = resultFor(plan, id)
  if (!result) return undefined
  const status = knownText(t, `status.${result.status}`, result.status)
  return result.problems.length > 0 ? `${status}: ${result.problems.join(' ')}` : status
}

function formatItem(t: T, { weekday, date, time, text }: PlanItem, state?: string): string {
  const day = weekday ? t(`plan.day.${weekday}`) : date
  return `${day} ${time}: ${shortText(text, 90)}${state ? ` (${state})` : ''}`
}

interface WeekCard extends Pick<ActionCard, 'confirm'> {
  /** Lists the reasons why a post could not be published as it is. */
  notesOf: (item: PlanItem) => string[]
}

function weekCard(t: T, plan: WeekPlan, { confirm, notesOf }: WeekCard): LiveCard {
  const { isWhole, wanted, undecided } = waitingItems(plan)
  const notes = new Map(wanted.map((item) => [item, notesOf(item)]))
  // Reasons that apply to every post are shown once, at the end.
  const common = [...new Set([...notes.values()].flat())].filter((note) =>
    [...notes.values()].every((own) => own.includes(note)),
  )
  const stateOf = (item: PlanItem) => {
    const made = describeResult(t, plan, item)
    if (made) return made
    if (item.decision === 'skipped') return t('plan.skipped')
    if (undecided.includes(item)) return t('plan.notDecided')
    return notes
      .get(item)
      ?.filter((note) => !common.includes(note))
      .join(' ')
  }
  const lines = plan.items.map((item) => formatItem(t, item, stateOf(item)))
  const isClosed = isPlanClosed(plan)
  const stateOfWeek = () => {
    if (isClosed) return t(`plan.status.${finalPlanStatus(plan)}`)
    if (undecided.length > 0) return countText(t, 'plan.undecided', undecided.length)
    return plan.results.length > 0 ? '' : undefined
  }
  return {
    lines: [...lines, ...common],
    confirm: isWhole ? confirm : t('plan.apply', { n: wanted.length }),
    isReady: !isClosed && wanted.length > 0,
    itemIds: wanted.map(({ id }) => id),
    state: stateOfWeek(),
  }
}
