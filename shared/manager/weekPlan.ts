import {
  createDocumentNormalizer,
  parseId,
  parseIds,
  parseList,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
  toRecord,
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

export interface PlanItem {
  id: string
  weekday?: (typeof PLAN_DAYS)[number]
  /** Format: `2026-12-24`. */
  date: string
  /** Format: `10:00`, in the workspace's time zone. */
  time: string
  /** The content pillar: the brand's theme that the post belongs to. */
  pillar?: string
  channelIds: string[]
  text: string
  /** Without "#". */
  hashtags: string[]
  mediaHint?: string
  mediaIds: string[]
  ideaId?: string
  decision?: ItemDecision
}

export type PlanEdit = Partial<Pick<PlanItem, 'decision' | 'text' | 'time' | 'mediaIds'>>

/** The post that an approved item became. */
export interface PlanResult {
  itemId: string
  postId?: string
  /** The status that the post was created with. `usePlan` replaces it by the current one. */
  status: string
  /** Why the post is a draft, or why one of its channels is missing. */
  problems: string[]
}

/** Proposed posts for one week. Only the backend writes this record. */
export interface WeekPlan {
  id: string
  weekStart: string
  /** `applied` and `rejected` mean closed. Anything else means open. */
  status?: string
  /** The member who closed the plan. */
  decidedBy?: string
  rationale?: string
  items: PlanItem[]
  results: PlanResult[]
}

export const isPlanClosed = ({ status }: Pick<WeekPlan, 'status'>): boolean =>
  status === 'applied' || status === 'rejected'

export const findResult = ({ results }: Pick<WeekPlan, 'results'>, itemId: string): PlanResult | undefined =>
  results.find((result) => result.itemId === itemId)

const normalizeItem = createDocumentNormalizer<PlanItem>({
  weekday: (value) => parseOption(value, PLAN_DAYS),
  date: parseTextOrEmpty,
  time: parseTextOrEmpty,
  pillar: parseText,
  channelIds: parseIds,
  text: parseTextOrEmpty,
  hashtags: parseTexts,
  mediaHint: parseText,
  mediaIds: parseIds,
  ideaId: parseId,
  decision: (value) => parseOption(value, DECISIONS),
})

const parseItem = (value: unknown) => {
  const id = parseId(toRecord(value).id)
  return id ? normalizeItem(value, id) : undefined
}

const parseResult = (value: unknown) => {
  const { itemId, postId, status, problems } = toRecord(value)
  const id = parseText(itemId)
  return id
    ? {
        itemId: id,
        postId: parseId(postId),
        status: parseTextOrEmpty(status),
        problems: parseTexts(problems),
      }
    : undefined
}

export const normalizePlan = createDocumentNormalizer<WeekPlan>({
  weekStart: parseTextOrEmpty,
  status: parseText,
  decidedBy: parseText,
  rationale: parseText,
  items: (value) => parseList(value, parseItem),
  results: (value) => parseList(value, parseResult),
})

export type PlanDecision = Pick<PlanItem, 'text' | 'time' | 'date' | 'channelIds' | 'mediaIds'> & {
  decision: ItemDecision
}

export const buildDecisions = (
  items: PlanItem[],
  isApproved: (item: PlanItem) => boolean,
): Record<string, PlanDecision> =>
  Object.fromEntries(
    items.map((item) => {
      const { id, text, time, date, channelIds, mediaIds } = item
      const decision = isApproved(item) ? 'approved' : 'skipped'
      return [id, { decision, text, time, date, channelIds, mediaIds }]
    }),
  )
