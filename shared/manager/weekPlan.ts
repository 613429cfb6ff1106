import {
  documentNormalizer,
  flagOf,
  idOf,
  idsOf,
  itemsOf,
  mapOf,
  oneOf,
  plainTextOf,
  recordOf,
  type Stored,
  textOf,
  textsOf,
  timeOf,
} from '../stored.ts'

export const PLAN_DAYS = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
] as const

const DECISIONS = ['approved', 'skipped'] as const

export type ItemDecision = (typeof DECISIONS)[number]

/** A post that is proposed for a day. */
export interface PlanItem {
  id: string
  weekday?: (typeof PLAN_DAYS)[number]
  /** As `2026-12-24`. */
  date: string
  /** As `10:00`, by the workspace's clock. */
  time: string
  pillar?: string
  channelIds: string[]
  text: string
  /** Without "#". */
  hashtags: string[]
  /** The picture that would suit it, in words. */
  mediaHint?: string
  mediaIds: string[]
  /** The saved idea that it was made from. */
  ideaId?: string
  decision?: ItemDecision
}

/** What a member makes of one item. */
export type PlanEdit = Partial<Pick<PlanItem, 'decision' | 'text' | 'time' | 'mediaIds'>>

/** By the item's id. */
export type PlanEdits = Record<string, PlanEdit | undefined>

/** What became of an approved item. */
export interface PlanResult {
  itemId: string
  postId?: string
  /** The post's status; `deleted` where it is no more. */
  status: string
  /** Why it is a draft, or why one of its channels waits. */
  problems: string[]
}

/**
 * Posts for one week, to be looked through before any of them exists. The backend writes it, but for what members make
 * of its items. Some may be posts already while others wait for a decision.
 */
export interface WeekPlan {
  id: string
  weekStart: string
  /** `applied`, `rejected` and `replaced` by a newer one close it; anything else is open. */
  status?: string
  /** Somebody is at work on it. */
  begun?: boolean
  /** Who closed it. */
  decidedBy?: string
  rationale?: string
  /** As members have left them. */
  items: PlanItem[]
  /** What members have written, field by field. What came too late for an item is here alone. */
  edits?: PlanEdits
  results: PlanResult[]
  updatedAt?: Date
}

export const isPlanClosed = ({ status }: Pick<WeekPlan, 'status'>): boolean =>
  oneOf(status, ['applied', 'rejected', 'replaced']) !== undefined

/** Somebody would miss what they have decided if another plan took its place. */
export const isPlanBegun = ({ begun, items }: Pick<WeekPlan, 'begun' | 'items'>): boolean =>
  begun === true || items.some(({ decision }) => decision)

/** What became of an item; missing as long as no post was made of it. */
export const resultFor = ({ results }: Pick<WeekPlan, 'results'>, itemId: string): PlanResult | undefined =>
  results.find((result) => result.itemId === itemId)

/** The items that are no posts yet, by what becomes of them when the week is scheduled as it stands. */
export function waitingItems(plan: Pick<WeekPlan, 'items' | 'results'>) {
  const waiting = plan.items.filter(({ id }) => !resultFor(plan, id))
  const approved = waiting.filter(({ decision }) => decision === 'approved')
  const undecided = waiting.filter(({ decision }) => !decision)
  // Until somebody approves a post by itself, a yes to the week means all that is in it.
  const isWhole = plan.items.every(({ decision }) => decision !== 'approved')
  return { isWhole, wanted: isWhole ? undecided : approved, undecided: isWhole ? [] : undecided }
}

export const withEdits = (items: PlanItem[], edits: PlanEdits): PlanItem[] =>
  items.map((item) => ({ ...item, ...edits[item.id] }))

/** All that members can change of a plan, as they have left it. What came too late for an item is there too. */
export const editsIn = ({ items, edits = {} }: WeekPlan): PlanEdits =>
  Object.fromEntries(
    withEdits(items, edits).map(({ id, decision, text, time, mediaIds }) => [
      id,
      { decision, text, time, mediaIds },
    ]),
  )

/** The posts whose text somebody rewrote when it was too late, with that text. */
export const unusedTexts = (plan: WeekPlan): PlanItem[] =>
  plan.items.flatMap((item) => {
    const text = plan.edits?.[item.id]?.text?.trim()
    const isLate = isPlanClosed(plan) || resultFor(plan, item.id)
    return text && isLate && text !== item.text.trim() ? { ...item, text } : []
  })

/** The approved items that could not be scheduled. */
export const draftsOf = ({ results }: Pick<WeekPlan, 'results'>): PlanResult[] =>
  results.filter(({ status }) => status === 'draft')

const normalizeItem = documentNormalizer<PlanItem>({
  weekday: (value) => oneOf(value, PLAN_DAYS),
  date: plainTextOf,
  time: plainTextOf,
  pillar: textOf,
  channelIds: idsOf,
  text: plainTextOf,
  hashtags: textsOf,
  mediaHint: textOf,
  mediaIds: idsOf,
  ideaId: idOf,
  decision: (value) => oneOf(value, DECISIONS),
})

const itemOf = (value: unknown) => {
  const id = idOf(recordOf(value).id)
  return id ? normalizeItem(value, id) : undefined
}

const editOf = (value: unknown): PlanEdit => {
  const { decision, text, time, mediaIds } = recordOf(value)
  const edit = {
    decision: oneOf(decision, DECISIONS),
    text: textOf(text),
    time: textOf(time),
    mediaIds: Array.isArray(mediaIds) ? idsOf(mediaIds) : undefined,
  }
  return Object.fromEntries(Object.entries(edit).filter(([, given]) => given !== undefined))
}

const resultOf = (value: unknown) => {
  const { itemId, postId, status, problems } = recordOf(value)
  const id = textOf(itemId)
  return id
    ? { itemId: id, postId: idOf(postId), status: plainTextOf(status), problems: textsOf(problems) }
    : undefined
}

const resultsOf = (value: unknown) => itemsOf(value, resultOf)

/** What is a post already, or was thrown away, stays as it was then. */
function editedItems(value: unknown, { status, edits, results }: Stored): PlanItem[] {
  const items = itemsOf(value, itemOf)
  if (isPlanClosed({ status: textOf(status) })) return items
  const made = new Set(resultsOf(results).map(({ itemId }) => itemId))
  const waiting = Object.entries(mapOf(edits, editOf)).filter(([id]) => !made.has(id))
  return withEdits(items, Object.fromEntries(waiting))
}

export const normalizePlan = documentNormalizer<WeekPlan>({
  weekStart: plainTextOf,
  status: textOf,
  begun: flagOf,
  decidedBy: textOf,
  rationale: textOf,
  items: editedItems,
  edits: (value) => mapOf(value, editOf),
  results: resultsOf,
  updatedAt: timeOf,
})

/** How a member wants one item to be applied. What is `pending` keeps the plan open. */
export type PlanDecision = Pick<PlanItem, 'text' | 'time' | 'date' | 'channelIds' | 'mediaIds'> & {
  decision: ItemDecision | 'pending'
}

/** One for every item. */
export const decisionsFor = (
  items: PlanItem[],
  decide: (item: PlanItem) => PlanDecision['decision'],
): Record<string, PlanDecision> =>
  Object.fromEntries(
    items.map((item) => {
      const { id, text, time, date, channelIds, mediaIds } = item
      return [id, { decision: decide(item), text, time, date, channelIds, mediaIds }]
    }),
  )
