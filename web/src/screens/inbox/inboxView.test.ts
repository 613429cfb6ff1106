/*
 * Checks which conversation `inboxView` shows and which rows it lists, one table row per
 * situation. Each case changes a few inputs of a common starting state: the 'open' filter, nothing
 * selected, and a layout where the first conversation opens by itself. The expected values are
 * plain ids, with the rows joined by spaces.
 */
import { expect, test } from 'vitest'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { inboxView } from './inboxView.ts'

const conversation = (id: string, fields = {}): Conversation => normalizeConversation(fields, id)

const ida = conversation('ida')
const bo = conversation('bo', { assignedTo: 'me' })
const eva = conversation('eva', { status: 'closed' })
const old = conversation('old', { status: 'closed' })

/**
 * `eva` is listed but closed, so the 'open' filter yields "ida bo". `old` is left out, so it can
 * only come through `single` or `last`.
 */
const listed = [ida, bo, eva]
const NO_SINGLE = { item: null, missing: false }

type Case = [what: string, state: Partial<Parameters<typeof inboxView>[0]>, shown?: string, rows?: string]

test.each<Case>([
  ['the first of the filter opens by itself', {}, 'ida', 'ida bo'],
  ['on a phone none does', { opensFirst: false }, '', 'ida bo'],
  ['what is selected stays', { selectedId: 'bo' }, 'bo', 'ida bo'],
  ['what the filter leaves out stands above the rest', { selectedId: 'eva' }, 'eva', 'eva ida bo'],
  ['one that is not listed has not come yet', { selectedId: 'old' }, '', 'ida bo'],
  ['it comes by itself', { selectedId: 'old', single: { item: old, missing: false } }, 'old', 'old ida bo'],
  ['one that has dropped out of the list stays', { selectedId: 'old', last: old }, 'old', 'old ida bo'],
  ['what was shown before is not what is selected now', { selectedId: 'old', last: ida }, '', 'ida bo'],
  [
    'the first takes the place of one that is gone',
    { selectedId: 'old', last: old, single: { item: null, missing: true } },
    'ida',
    'ida bo',
  ],
  [
    'on a phone nothing does',
    { selectedId: 'old', single: { item: null, missing: true }, opensFirst: false },
    '',
    'ida bo',
  ],
  ['an empty filter shows nothing', { filter: 'unassigned', listed: [bo, eva] }, '', ''],
  ['my own', { filter: 'mine' }, 'bo', 'bo'],
])('%s', (_, state, shown, rows) => {
  // The case's own state is spread last, so it replaces these defaults.
  const view = inboxView({
    listed,
    single: NO_SINGLE,
    filter: 'open',
    selectedId: '',
    uid: 'me',
    opensFirst: true,
    ...state,
  })
  // An expected '' means that no conversation is shown.
  expect(view.shown?.id ?? '').toBe(shown)
  expect(view.rows.map(({ id }) => id).join(' ')).toBe(rows)
})
