import type { PlanDecision, PlanItem } from '../../../../../shared/manager/weekPlan.ts'

/** What somebody has changed of one proposed post. */
export type ItemEdit = Partial<Pick<PlanItem, 'decision' | 'text' | 'time' | 'mediaIds'>>

/** By the item's id. */
export type PlanEdits = Record<string, ItemEdit>

export const withEdits = (items: PlanItem[], edits: PlanEdits): PlanItem[] =>
  items.map((item) => ({ ...item, ...edits[item.id] }))

/** One for every item. Whatever nobody has approved is skipped, as all of a plan is that is thrown away. */
export const decisionsOf = (items: PlanItem[], isApplied: boolean): Record<string, PlanDecision> =>
  Object.fromEntries(
    items.map(({ id, decision, text, time, date, channelIds, mediaIds }) => [
      id,
      {
        decision: isApplied && decision === 'approved' ? 'approved' : 'skipped',
        text,
        time,
        date,
        channelIds,
        mediaIds,
      },
    ]),
  )

/** The posts whose new text is not what the plan was closed with. */
export const unusedTexts = (items: PlanItem[], edits: PlanEdits): PlanItem[] =>
  withEdits(items, edits).filter(
    ({ text }, index) => text.trim() && text.trim() !== items[index]?.text.trim(),
  )
