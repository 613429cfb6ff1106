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
import { itemNotes } from '../plan/itemNotes.ts'
import { planEnding } from '../plan/planEnding.ts'

interface LiveCard extends Pick<ActionCard, 'lines' | 'confirm'> {
  /** There is something to approve. */
  isReady: boolean
  /** What would be scheduled of a week. */
  itemIds?: string[]
  /** Stands below the card in place of what is said of every card that waits. */
  state?: string
}

/** What a card says by now. A week that waits can be changed on its own screen, and by colleagues. */
export function useLiveCard(wsId: string, { kind, status, lines, confirm, link }: ActionCard): LiveCard {
  const { t, locale } = useT()
  const isWaitingWeek = kind === 'plan' && status === 'pending' && link !== undefined
  const home = isWaitingWeek ? wsId : ''
  const { item: plan } = usePlan(home, link?.id ?? '')
  const { current: workspace } = useWorkspace()
  const { byId: channels, loading } = useChannels(home)
  const { byId: mediaById, isComplete } = useAttachedMedia(
    home,
    plan?.items.flatMap(({ mediaIds }) => mediaIds) ?? [],
  )
  if (!isWaitingWeek || !plan) return { lines, confirm, isReady: true }

  const isKnown = !loading && isComplete
  const notesOf = (item: PlanItem) =>
    isKnown ? itemNotes(item, { workspace, channels, mediaById, locale }) : []
  return weekCard(t, plan, { confirm, notesOf })
}

interface WeekCard extends Pick<ActionCard, 'confirm'> {
  /** Why a post would not go out as it is. */
  notesOf: (item: PlanItem) => string[]
}

function weekCard(t: T, plan: WeekPlan, { confirm, notesOf }: WeekCard): LiveCard {
  const { isWhole, wanted, undecided } = waitingItems(plan)
  const notes = new Map(wanted.map((item) => [item, notesOf(item)]))
  // What holds for the whole week is said once.
  const common = [...new Set([...notes.values()].flat())].filter((note) =>
    [...notes.values()].every((own) => own.includes(note)),
  )
  const stateOf = (item: PlanItem) => {
    const result = resultFor(plan, item.id)
    if (result) return knownText(t, `status.${result.status}`, result.status)
    if (item.decision === 'skipped') return t('plan.skipped')
    if (undecided.includes(item)) return t('plan.notDecided')
    return notes
      .get(item)
      ?.filter((note) => !common.includes(note))
      .join(' ')
  }
  const lines = plan.items.map((item) => {
    const state = stateOf(item)
    const day = item.weekday ? t(`plan.day.${item.weekday}`) : item.date
    return `${day} ${item.time}: ${shortText(item.text, 90)}${state ? ` (${state})` : ''}`
  })
  const isClosed = isPlanClosed(plan)
  const stateOfWeek = () => {
    if (isClosed) return t(`plan.status.${planEnding(plan)}`)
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
