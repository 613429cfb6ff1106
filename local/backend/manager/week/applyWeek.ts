import { isDeepStrictEqual } from 'node:util'
import type { PlanDecisions } from '../../../../shared/manager/operations.ts'
import {
  isPlanClosed,
  type PlanDecision,
  type PlanItem,
  resultFor,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { languageOf } from '../../../language.ts'
import type { PublishingServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { refuseWith } from '../../call.ts'
import { ideaUsedWrites } from '../ideas.ts'
import { buildWeekPost } from './buildWeekPost.ts'
import { parseLocalTime } from './parseLocalTime.ts'
import { REFUSALS, type WeekProblem } from './refusals.ts'
import { closedCardWrites } from './weekOutcome.ts'

/** Characters, more than any platform accepts. */
const MAX_TEXT = 70_000

/**
 * Builds the writes that turn approved items into posts, and returns the plan as it will be afterwards. The plan is
 * closed unless some items are undecided. Calling this twice does not create a post twice.
 */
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
  const asker = { records, caller: { uid } }
  if (!plan) refuseWith(asker, REFUSALS, 'gone')
  const zone = timeZoneOf(services.records, workspace)
  const lang = languageOf(records, `users/${uid}`)
  const no = (reason: WeekProblem) => refuseWith(asker, REFUSALS, reason)
  const items = plan.items.map((item) => decidedItem(item, decisions[item.id] ?? {}, zone, no))
  if (isPlanClosed(plan)) {
    // The client retries after a lost answer.
    if (isDeepStrictEqual(items, plan.items)) return { plan, writes: [] }
    no(plan.status as WeekProblem)
  }

  const isPending = ({ id }: PlanItem) => decisions[id]?.decision === 'pending'
  const waiting = items.filter(({ id }) => !resultFor(plan, id))
  const isOpen = waiting.some(isPending)
  const approved = waiting.filter((item) => item.decision === 'approved')
  if (isOpen && approved.length === 0) return { plan, writes: [] }

  const now = new Date(clock.now())
  const standing = records.newestIn(workspace, 'posts')
  const results = [...plan.results]
  const writes: Write[] = []
  for (const item of approved) {
    const made = buildWeekPost(services, workspace, item, uid, lang)
    const twin = standing.find((other) => isSamePost(other, made.post))
    const post = { ...made.post, id: twin?.id ?? made.postId }
    const problems = [...made.problems, ...(twin ? [] : made.leftOut)]
    results.push({ itemId: item.id, postId: post.id, status: made.status, problems })
    writes.push(...(twin ? [] : made.writes), ...ideaUsedWrites(services, workspace, post))
    standing.push(post)
  }
  // While items are undecided, only the approved ones are updated.
  const settled = isOpen ? approved : waiting
  const next = {
    items: plan.items.map((item) => settled.find(({ id }) => id === item.id) ?? item),
    results,
    ...(!isOpen && { status: results.length > 0 ? 'applied' : 'rejected', decidedBy: uid }),
  }
  const decided = { ...plan, ...next }
  writes.push(mergeRecord(path, { ...next, updatedAt: now }))
  if (!isOpen) writes.push(...closedCardWrites(services, workspace, decided))
  return { plan: decided, writes }
}

/** Whether two posts have the same status, text, time, media, channels and hashtags. */
const isSamePost = (one: Post, other: Post): boolean => isDeepStrictEqual(essenceOf(one), essenceOf(other))

const essenceOf = ({ status, baseText = '', scheduledAt, mediaIds = [], targets = {} }: Post) => [
  status,
  baseText.trim(),
  timestampMs(scheduledAt),
  mediaIds,
  Object.entries(targets)
    .map(([id, { hashtags = [] }]) => [id, ...hashtags])
    .sort(),
]

/** Applies a member's decision and edits to an item. Everything but `approved` becomes `skipped`. Idempotent. */
function decidedItem(
  item: PlanItem,
  given: Partial<PlanDecision>,
  zone: string,
  no: (reason: WeekProblem) => never,
): PlanItem {
  const isApproved = given.decision === 'approved'
  const text = given.text?.trim() ?? item.text
  const date = given.date ?? item.date
  const time = given.time ?? item.time
  if (text.length > MAX_TEXT) no('tooLong')
  const isReal = parseLocalTime({ date, time }, zone) !== undefined
  if (isApproved && !isReal) no('noTime')
  return {
    ...item,
    ...(isReal && { date, time }),
    text,
    channelIds: given.channelIds ?? item.channelIds,
    mediaIds: given.mediaIds ?? item.mediaIds,
    decision: isApproved ? 'approved' : 'skipped',
  }
}
