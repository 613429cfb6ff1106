/*
 * Turns a member's decisions about a week plan into posts and closes the plan. `applyWeek` refuses
 * a plan that is gone or already closed, merges the decisions into the items with `applyDecision`,
 * and builds a post for each approved item. The writes for posts, used ideas, the plan and its
 * card are gathered in one list, so the caller can commit them together.
 */
import type { PlanDecisions } from '../../../../shared/manager/operations.ts'
import {
  isPlanClosed,
  type PlanDecision,
  type PlanItem,
  type PlanResult,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { PublishingServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { refuseWith } from '../../call.ts'
import { buildIdeaUsedWrites } from '../ideas.ts'
import { buildWeekPost } from './buildWeekPost.ts'
import { parseLocalTime } from './parseLocalTime.ts'
import { REFUSALS, type WeekProblem } from './refusals.ts'
import { buildClosedCardWrites } from './weekOutcome.ts'

/** More characters than any platform accepts. */
const MAX_TEXT = 70_000

/** Closes the plan. The caller must commit the returned writes, which the returned `plan` already contains. */
export function applyWeek(
  services: PublishingServices,
  workspace: string,
  planId: string | undefined,
  decisions: PlanDecisions,
  uid: string,
): { plan: WeekPlan; writes: Write[] } {
  const { records, clock } = services
  const path = recordPath(workspace, 'plans', planId)
  const plan = records.read('plans', path)
  const refusePlan = (reason: WeekProblem) => refuseWith({ records, caller: { uid } }, REFUSALS, reason)
  // The `return` lets TypeScript know that `plan` exists from here on.
  if (!plan) return refusePlan('gone')
  // The status of a closed plan doubles as the reason for the refusal. This keeps a second call
  // from creating the posts again once the first has been committed.
  if (isPlanClosed(plan)) refusePlan(plan.status as WeekProblem)
  const zone = timeZoneOf(records, workspace)
  const lang = mainLanguageOf(records, `users/${uid}`)
  // All items are checked before the first post is built, so one bad item refuses the whole plan.
  // An item without a decision gets `{}` and ends up as skipped.
  const items = plan.items.map((item) => applyDecision(item, decisions[item.id] ?? {}, zone, refusePlan))

  const results: PlanResult[] = []
  const writes: Write[] = []
  for (const item of items.filter(({ decision }) => decision === 'approved')) {
    const { post, status, problems, leftOut, ...built } = buildWeekPost(services, workspace, item, uid, lang)
    // A post with problems still gets a result, so the member can see what was wrong or left out.
    results.push({ itemId: item.id, postId: post.id, status, problems: [...problems, ...leftOut] })
    writes.push(...built.writes, ...buildIdeaUsedWrites(services, workspace, post))
  }
  // One approved item is enough for `applied`, even if its post has problems. With none approved,
  // the plan is `rejected`.
  const changes = { items, results, status: results.length > 0 ? 'applied' : 'rejected', decidedBy: uid }
  const closed = { ...plan, ...changes }
  // Comes after the loop because the closed plan must contain all results; the card is built from
  // that same object.
  writes.push(
    mergeRecord(path, { ...changes, updatedAt: new Date(clock.now()) }),
    ...buildClosedCardWrites(services, workspace, closed),
  )
  return { plan: closed, writes }
}

function applyDecision(
  item: PlanItem,
  changes: Partial<PlanDecision>,
  zone: string,
  refusePlan: (reason: WeekProblem) => never,
): PlanItem {
  // Anything but an explicit approval means skipped.
  const isApproved = changes.decision === 'approved'
  // `??` keeps an emptied text: "  " becomes "" and doesn't bring back the item's own text.
  const text = changes.text?.trim() ?? item.text
  const date = changes.date ?? item.date
  const time = changes.time ?? item.time
  // Applies to skipped items too, since their text is stored in the plan as well.
  if (text.length > MAX_TEXT) refusePlan('tooLong')
  // Date and time are checked as a pair, so a changed time is tested together with the item's own
  // date if that wasn't changed.
  const isValidTime = parseLocalTime({ date, time }, zone) !== undefined
  if (isApproved && !isValidTime) refusePlan('noTime')
  // A skipped item with an invalid time isn't refused; it keeps the date and time it had, through
  // `...item`.
  return {
    ...item,
    ...(isValidTime && { date, time }),
    text,
    channelIds: changes.channelIds ?? item.channelIds,
    mediaIds: changes.mediaIds ?? item.mediaIds,
    decision: isApproved ? 'approved' : 'skipped',
  }
}
