import { isDeepStrictEqual } from 'node:util'
import type { PlanDecisions } from '../../../../shared/manager/operations.ts'
import {
  findResult,
  isPlanClosed,
  type PlanDecision,
  type PlanItem,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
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

/** The caller must commit the returned writes. The returned `plan` already contains their changes. */
export function applyWeek(
  services: PublishingServices,
  workspace: string,
  planId: string,
  decisions: PlanDecisions,
  uid: string,
): { plan: WeekPlan; writes: Write[] } {
  const { records, clock } = services
  const path = recordPath(workspace, 'plans', planId)
  const plan = records.read('plans', path)
  const call = { records, caller: { uid } }
  if (!plan) refuseWith(call, REFUSALS, 'gone')
  const zone = timeZoneOf(services.records, workspace)
  const lang = mainLanguageOf(records, `users/${uid}`)
  const refusePlan = (reason: WeekProblem) => refuseWith(call, REFUSALS, reason)
  const items = plan.items.map((item) => applyDecision(item, decisions[item.id] ?? {}, zone, refusePlan))
  if (isPlanClosed(plan)) {
    // If the answer got lost, the client repeats the call. The plan then has these decisions already, so nothing is
    // refused.
    if (isDeepStrictEqual(items, plan.items)) return { plan, writes: [] }
    refusePlan(plan.status as WeekProblem)
  }

  const isPending = ({ id }: PlanItem) => decisions[id]?.decision === 'pending'
  const waiting = items.filter(({ id }) => !findResult(plan, id))
  const isOpen = waiting.some(isPending)
  const approved = waiting.filter((item) => item.decision === 'approved')
  if (isOpen && approved.length === 0) return { plan, writes: [] }

  const now = new Date(clock.now())
  const existingPosts = records.newestIn(workspace, 'posts')
  const results = [...plan.results]
  const writes: Write[] = []
  for (const item of approved) {
    const built = buildWeekPost(services, workspace, item, uid, lang)
    const existing = existingPosts.find((other) => isSamePost(other, built.post))
    const post = { ...built.post, id: existing?.id ?? built.postId }
    const problems = [...built.problems, ...(existing ? [] : built.leftOut)]
    results.push({ itemId: item.id, postId: post.id, status: built.status, problems })
    writes.push(...(existing ? [] : built.writes), ...buildIdeaUsedWrites(services, workspace, post))
    existingPosts.push(post)
  }
  const itemsToUpdate = isOpen ? approved : waiting
  const next = {
    items: plan.items.map((item) => itemsToUpdate.find(({ id }) => id === item.id) ?? item),
    results,
    ...(!isOpen && { status: results.length > 0 ? 'applied' : 'rejected', decidedBy: uid }),
  }
  const decided = { ...plan, ...next }
  writes.push(mergeRecord(path, { ...next, updatedAt: now }))
  if (!isOpen) writes.push(...buildClosedCardWrites(services, workspace, decided))
  return { plan: decided, writes }
}

const isSamePost = (one: Post, other: Post): boolean =>
  isDeepStrictEqual(listComparedFields(one), listComparedFields(other))

const listComparedFields = ({ status, baseText = '', scheduledAt, mediaIds = [], targets = {} }: Post) => [
  status,
  baseText.trim(),
  timestampMs(scheduledAt),
  mediaIds,
  Object.entries(targets)
    .map(([id, { hashtags = [] }]) => [id, ...hashtags])
    .sort(),
]

function applyDecision(
  item: PlanItem,
  changes: Partial<PlanDecision>,
  zone: string,
  refusePlan: (reason: WeekProblem) => never,
): PlanItem {
  const isApproved = changes.decision === 'approved'
  const text = changes.text?.trim() ?? item.text
  const date = changes.date ?? item.date
  const time = changes.time ?? item.time
  if (text.length > MAX_TEXT) refusePlan('tooLong')
  const isValidTime = parseLocalTime({ date, time }, zone) !== undefined
  if (isApproved && !isValidTime) refusePlan('noTime')
  return {
    ...item,
    ...(isValidTime && { date, time }),
    text,
    channelIds: changes.channelIds ?? item.channelIds,
    mediaIds: changes.mediaIds ?? item.mediaIds,
    decision: isApproved ? 'approved' : 'skipped',
  }
}
