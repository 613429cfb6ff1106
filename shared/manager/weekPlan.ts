import {
  documentNormalizer,
  flagOf,
  idOf,
  idsOf,
  itemsOf,
  oneOf,
  plainTextOf,
  recordOf,
  textOf,
  textsOf,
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

export type ItemDecision = 'approved' | 'skipped'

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

/** What became of an approved item. */
export interface PlanResult {
  itemId: string
  postId?: string
  /** The post's status. */
  status: string
  /** Why it is a draft, and why a channel was left out. */
  problems: string[]
}

/** Posts for one week, to be looked through before any of them exists. The backend writes it. */
export interface WeekPlan {
  id: string
  weekStart: string
  /** `applied`, `rejected` and `replaced` by a newer one close it; anything else is open. */
  status?: string
  /** Somebody is at work on it. What they decide lies on their device until they apply it. */
  begun?: boolean
  /** Who closed it. */
  decidedBy?: string
  rationale?: string
  items: PlanItem[]
  results: PlanResult[]
}

export const isPlanClosed = ({ status }: Pick<WeekPlan, 'status'>): boolean =>
  oneOf(status, ['applied', 'rejected', 'replaced']) !== undefined

/** Somebody would miss what they have decided if another plan took its place. */
export const isPlanBegun = ({ begun, items }: Pick<WeekPlan, 'begun' | 'items'>): boolean =>
  begun === true || items.some(({ decision }) => decision)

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
  decision: (value) => oneOf(value, ['approved', 'skipped']),
})

const itemOf = (value: unknown) => {
  const id = idOf(recordOf(value).id)
  return id ? normalizeItem(value, id) : undefined
}

const resultOf = (value: unknown) => {
  const { itemId, postId, status, problems } = recordOf(value)
  const id = textOf(itemId)
  return id
    ? { itemId: id, postId: idOf(postId), status: plainTextOf(status), problems: textsOf(problems) }
    : undefined
}

export const normalizePlan = documentNormalizer<WeekPlan>({
  weekStart: plainTextOf,
  status: textOf,
  begun: flagOf,
  decidedBy: textOf,
  rationale: textOf,
  items: (value) => itemsOf(value, itemOf),
  results: (value) => itemsOf(value, resultOf),
})

/** What a member has made of one item. */
export type PlanDecision = Pick<PlanItem, 'text' | 'time' | 'date' | 'channelIds' | 'mediaIds'> & {
  decision: ItemDecision
}
