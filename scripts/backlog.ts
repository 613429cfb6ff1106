/*
 * Turns the list of gaps, which is kept by hand, into the data that operators see. The sections
 * keep the order in which they are written below. The counts are worked out from the same items,
 * so they need no care when the list changes. Time and commit come from the build, not from the
 * moment of the call.
 */
import {
  BACKLOG_STATUSES,
  type BacklogFile,
  type BacklogSection,
  type BacklogStatus,
} from '../shared/admin/backlog.ts'
import type { BuildInfo } from './buildInfo.ts'

/** Known gaps of Brindlemark, shown to its operators. Update the list when you close a gap or leave one. */
const SECTIONS: Record<string, [status: BacklogStatus, text: string][]> = {
  'Other programs': [
    ['open', 'There is no REST API. Other programs work in a workspace through /api/mcp alone.'],
    ['open', 'Mailchimp goes on getting contacts from a workspace that is suspended.'],
  ],
  Academy: [['open', 'Its lessons are still to be written.']],
  'Posts and calendar': [['open', 'The calendar shows posts only, no emails.']],
  Emails: [
    [
      'open',
      'After an import that an operator has approved, the next email goes to everybody at once unless it is the first one of the workspace.',
    ],
  ],
  'Landing pages': [
    ['open', 'A photo that is deleted stays on published pages until they are published again.'],
    ['open', 'Taking a page offline does not say which other pages link to it.'],
    ['open', 'The sign-up forms that have a page of their own cannot be reported by visitors.'],
  ],
  'Local copy': [
    ['blocked', 'Nobody pays here, so the revenue is made of sample figures.'],
    ['blocked', 'It reaches no platform, sends no mail and has no AI. Simple rules write in its place.'],
    ['blocked', 'The apps for phones are built elsewhere.'],
  ],
}

export function buildBacklog({ short, builtAt }: BuildInfo): BacklogFile {
  const sections = Object.entries(SECTIONS).map(
    ([title, items]): BacklogSection => ({
      title,
      items: items.map(([status, text]) => ({ status, text })),
    }),
  )
  // Counting needs the items of all sections in one flat list.
  const all = sections.flatMap(({ items }) => items)
  const countOf = (wanted: BacklogStatus) => all.filter(({ status }) => status === wanted).length
  // Every status in `BACKLOG_STATUSES` gets a count, also when no item has it: then it is 0. The
  // list above gives 8 for `open` and 3 for `blocked`, with a total of 11.
  const counts = Object.fromEntries(BACKLOG_STATUSES.map((status) => [status, countOf(status)]))
  return {
    generatedAt: Date.parse(builtAt),
    commit: short,
    counts: { ...(counts as Record<BacklogStatus, number>), total: all.length },
    sections,
  }
}
