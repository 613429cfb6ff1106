/*
 * Computes how many workspaces were created and became active, how the waiting list grows and how
 * revenue developed by month. `buildPlanMetrics` first reduces workspaces and waiting list to
 * creation times, then derives the totals, the windows of days and the weekly rows from those same
 * arrays, so the figures agree with each other.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { AdminPlanMetrics } from '../../../shared/admin/planMetrics.ts'
import { isDisconnected } from '../../../shared/channels/channelHealth.ts'
import { DAY_MS, WEEK_MS } from '../../../shared/durations.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseDate, parseNumber, toRecord } from '../../../shared/stored.ts'
import type { Services } from '../../services.ts'
import { listWaitlist } from '../account/waitlist.ts'
import { type OperationsOf, requireOperator } from '../call.ts'
import { sequencesPath } from '../mail/automations/sequenceRecord.ts'
import { listRevenueMonths } from './revenue.ts'

const WEEKS = 12
/** The first Monday after the Unix epoch, which was a Thursday. Weeks are counted from here. */
const FIRST_MONDAY_MS = 4 * DAY_MS
const POSTS_TO_ACTIVATE = 3

export const growthMetrics = {
  adminPlanMetrics(call) {
    requireOperator(call)
    return buildPlanMetrics(call)
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * Shifts the time so that weeks begin on Monday, rounds down to whole weeks and shifts back. Day
 * 12 after the epoch gives (12 - 4) / 7, rounded down to 1, so the week starts on day 11, a
 * Monday.
 */
const startOfWeekUtc = (time: number): number =>
  Math.floor((time - FIRST_MONDAY_MS) / WEEK_MS) * WEEK_MS + FIRST_MONDAY_MS

function buildPlanMetrics(services: Services): AdminPlanMetrics {
  const { records, documents, clock } = services
  const now = clock.now()
  const waitlistTimes = listWaitlist(records).map(({ createdAt = 0 }) => createdAt)
  const createdWorkspaces: { at: number; isActive: boolean }[] = []
  for (const { path } of documents.collection('workspaces')) {
    // Without a readable creation time a workspace counts as created at 0: it is part of the total
    // but of no recent window or week.
    const at = parseDate(records.get(path)?.createdAt)?.getTime() ?? 0
    // Activation is looked up only for recent workspaces, as it reads several collections. Older
    // ones stay false, which affects no figure: the mature ones are at most 84 days old, and the
    // first weekly row starts 11 weeks before the current week. If either range grows, this limit
    // must grow too.
    createdWorkspaces.push({
      at,
      isActive: at >= startOfWeekUtc(now) - WEEKS * WEEK_MS && isActivated(services, path),
    })
  }
  const within = (days: number) => (at: number) => at > now - days * DAY_MS
  // Leaves out the last 7 days, as new workspaces have had little time to get going. One created
  // 10 days ago is included, one from 3 or 100 days ago isn't.
  const mature = createdWorkspaces.filter(({ at }) => within(WEEKS * 7)(at) && !within(7)(at))
  return {
    at: now,
    history: listRevenueMonths(records).map(({ id, mrr }) => ({
      month: id,
      mrrCents: parseNumber(toRecord(mrr).usd) ?? 0,
    })),
    workspaces: {
      last30: createdWorkspaces.filter(({ at }) => within(30)(at)).length,
      total: createdWorkspaces.length,
      activated: mature.filter(({ isActive }) => isActive).length,
      mature: mature.length,
    },
    waitlist: {
      total: waitlistTimes.length,
      last7: waitlistTimes.filter(within(7)).length,
      last30: waitlistTimes.filter(within(30)).length,
    },
    weeks: Array.from({ length: WEEKS }, (_, index) => {
      // Index 11 is the current, unfinished week and index 0 the one 11 weeks earlier, so the rows
      // run from old to new.
      const start = startOfWeekUtc(now) - (WEEKS - 1 - index) * WEEK_MS
      const isInWeek = (at: number) => startOfWeekUtc(at) === start
      const createdInWeek = createdWorkspaces.filter(({ at }) => isInWeek(at))
      return {
        start,
        waitlist: waitlistTimes.filter(isInWeek).length,
        workspaces: createdInWeek.length,
        activated: createdInWeek.filter(({ isActive }) => isActive).length,
      }
    }),
    capped: false,
  }
}

/**
 * A channel that is still connected is required. In addition, one of these is enough: three posts,
 * an enabled flow or an active sequence.
 */
function isActivated({ records, documents }: Services, workspace: string): boolean {
  const hasChannel = records.listIn(workspace, 'channels').some((channel) => !isDisconnected(channel))
  return (
    hasChannel &&
    (Array.from(documents.collection(collectionPath(workspace, 'posts'))).length >= POSTS_TO_ACTIVATE ||
      Array.from(documents.collection(collectionPath(workspace, 'flows'))).some(
        ({ fields }) => fields.enabled?.booleanValue === true,
      ) ||
      Array.from(documents.collection(sequencesPath(workspace))).some(
        ({ fields }) => fields.status?.stringValue === 'active',
      ))
  )
}
