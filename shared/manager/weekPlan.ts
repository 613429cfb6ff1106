import {
  createDocumentNormalizer,
  parseBoolean,
  parseDate,
  parseId,
  parseIds,
  parseList,
  parseMap,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
  type Stored,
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

export type PlanEdits = Record<string, PlanEdit | undefined>

/** The post that an approved item became. */
export interface PlanResult {
  itemId: string
  postId?: string
  /** The status that the post was created with. `useCurrentResults` replaces it by the current one. */
  status: string
  /** Why the post is a draft, or why one of its channels is missing. */
  problems: string[]
}

/**
 * Proposed posts for one week. The backend writes this record, and members' browsers may change only `begun`, `edits`
 * and `updatedAt`.
 */
export interface WeekPlan {
  id: string
  weekStart: string
  /** `applied`, `rejected` and `replaced` (by a newer plan) mean closed. Anything else means open. */
  status?: string
  /** Set when a member edits the plan, so that no newer plan replaces it. */
  begun?: boolean
  /** The member who closed the plan. */
  decidedBy?: string
  rationale?: string
  /**
   * The proposed posts, including the members' edits. Edits are ignored once the item is a post or the plan is closed.
   */
  items: PlanItem[]
  /** The members' edits by item id. */
  edits?: PlanEdits
  results: PlanResult[]
  updatedAt?: Date
}

export const isPlanClosed = ({ status }: Pick<WeekPlan, 'status'>): boolean =>
  parseOption(status, ['applied', 'rejected', 'replaced']) !== undefined

export const isPlanBegun = ({ begun, items }: Pick<WeekPlan, 'begun' | 'items'>): boolean =>
  begun === true || items.some(({ decision }) => decision)

export const findResult = ({ results }: Pick<WeekPlan, 'results'>, itemId: string): PlanResult | undefined =>
  results.find((result) => result.itemId === itemId)

export function groupItemsWithoutPost(plan: Pick<WeekPlan, 'items' | 'results'>) {
  const withoutPost = plan.items.filter(({ id }) => !findResult(plan, id))
  const approved = withoutPost.filter(({ decision }) => decision === 'approved')
  const undecided = withoutPost.filter(({ decision }) => !decision)
  // Until an item has been approved individually, approving the week approves all undecided items.
  const approvesWholeWeek = plan.items.every(({ decision }) => decision !== 'approved')
  return {
    approvesWholeWeek,
    itemsToSchedule: approvesWholeWeek ? undecided : approved,
    undecided: approvesWholeWeek ? [] : undecided,
  }
}

export const applyEdits = (items: PlanItem[], edits: PlanEdits): PlanItem[] =>
  items.map((item) => ({ ...item, ...edits[item.id] }))

/**
 * The editable fields of each item, by its id. Also includes edits that have no effect: those of items that are already
 * posts, and those in a closed plan.
 */
export const listEditableFields = ({ items, edits = {} }: WeekPlan): PlanEdits =>
  Object.fromEntries(
    applyEdits(items, edits).map(({ id, decision, text, time, mediaIds }) => [
      id,
      { decision, text, time, mediaIds },
    ]),
  )

/** Items with an edited text that is not used, because they are already posts or the plan is closed. */
export const findUnusedTexts = (plan: WeekPlan): PlanItem[] =>
  plan.items.flatMap((item) => {
    const text = plan.edits?.[item.id]?.text?.trim()
    const isTooLate = isPlanClosed(plan) || findResult(plan, item.id)
    return text && isTooLate && text !== item.text.trim() ? { ...item, text } : []
  })

export const listDrafts = ({ results }: Pick<WeekPlan, 'results'>): PlanResult[] =>
  results.filter(({ status }) => status === 'draft')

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

const parseEdit = (value: unknown): PlanEdit => {
  const { decision, text, time, mediaIds } = toRecord(value)
  const edit = {
    decision: parseOption(decision, DECISIONS),
    text: parseText(text),
    time: parseText(time),
    mediaIds: Array.isArray(mediaIds) ? parseIds(mediaIds) : undefined,
  }
  return Object.fromEntries(Object.entries(edit).filter(([, field]) => field !== undefined))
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

const parseResults = (value: unknown) => parseList(value, parseResult)

/** The items with the members' edits. Edits have no effect on items that are already posts, nor in a closed plan. */
function parseEditedItems(value: unknown, { status, edits, results }: Stored): PlanItem[] {
  const items = parseList(value, parseItem)
  if (isPlanClosed({ status: parseText(status) })) return items
  const idsWithPost = new Set(parseResults(results).map(({ itemId }) => itemId))
  const effectiveEdits = Object.entries(parseMap(edits, parseEdit)).filter(([id]) => !idsWithPost.has(id))
  return applyEdits(items, Object.fromEntries(effectiveEdits))
}

export const normalizePlan = createDocumentNormalizer<WeekPlan>({
  weekStart: parseTextOrEmpty,
  status: parseText,
  begun: parseBoolean,
  decidedBy: parseText,
  rationale: parseText,
  items: parseEditedItems,
  edits: (value) => parseMap(value, parseEdit),
  results: parseResults,
  updatedAt: parseDate,
})

/** `pending`: the member has not decided on the item yet, so the plan stays open. */
export type PlanDecision = Pick<PlanItem, 'text' | 'time' | 'date' | 'channelIds' | 'mediaIds'> & {
  decision: ItemDecision | 'pending'
}

export const buildDecisions = (
  items: PlanItem[],
  decide: (item: PlanItem) => PlanDecision['decision'],
): Record<string, PlanDecision> =>
  Object.fromEntries(
    items.map((item) => {
      const { id, text, time, date, channelIds, mediaIds } = item
      return [id, { decision: decide(item), text, time, date, channelIds, mediaIds }]
    }),
  )
