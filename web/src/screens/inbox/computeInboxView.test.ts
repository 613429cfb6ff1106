/*
 * Checks which conversation the inbox opens and which rows it lists. Each case overrides some
 * fields of a common state. The results are compared as ids: one for the shown conversation, and a
 * space-separated string for the rows, which also fixes their order.
 */
import { expect, test } from 'vitest'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { computeInboxView } from './computeInboxView.ts'

const conversation = (id: string, fields = {}): Conversation => normalizeConversation(fields, id)

const ida = conversation('ida')
/**
 * Assigned to the `uid` of the common state, so it matches "mine" but not "unassigned".
 */
const bo = conversation('bo', { assignedTo: 'me' })
const eva = conversation('eva', { status: 'closed' })
const old = conversation('old', { status: 'closed' })

/**
 * `old` is not in it, so the cases that select `old` depend on `unlisted` or `lastShown`.
 */
const listed = [ida, bo, eva]
/**
 * No item, but not missing either: the state while a selected conversation outside the list is
 * loading.
 */
const NOTHING_UNLISTED = { item: null, missing: false }

type Case = [
  what: string,
  state: Partial<Parameters<typeof computeInboxView>[0]>,
  shown?: string,
  rows?: string,
]

// With the filter "open", `ida` and `bo` match. Selecting the closed `eva` puts it in front of
// them: "eva ida bo".
test.each<Case>([
  ['the first matching conversation opens automatically', {}, 'ida', 'ida bo'],
  ['on phones, none opens automatically', { opensFirst: false }, '', 'ida bo'],
  ['the selected conversation stays open', { selectedId: 'bo' }, 'bo', 'ida bo'],
  ['one that the filter excludes is listed first if selected', { selectedId: 'eva' }, 'eva', 'eva ida bo'],
  ['a selected one outside the list is still loading', { selectedId: 'old' }, '', 'ida bo'],
  [
    'loaded separately, it opens',
    { selectedId: 'old', unlisted: { item: old, missing: false } },
    'old',
    'old ida bo',
  ],
  ['one that drops out of the list stays open', { selectedId: 'old', lastShown: old }, 'old', 'old ida bo'],
  [
    'the one shown before does not replace the selected one',
    { selectedId: 'old', lastShown: ida },
    '',
    'ida bo',
  ],
  [
    'the first conversation replaces a deleted one',
    { selectedId: 'old', lastShown: old, unlisted: { item: null, missing: true } },
    'ida',
    'ida bo',
  ],
  [
    'on phones, nothing replaces a deleted one',
    { selectedId: 'old', unlisted: { item: null, missing: true }, opensFirst: false },
    '',
    'ida bo',
  ],
  ['a filter without matches shows nothing', { filter: 'unassigned', listed: [bo, eva] }, '', ''],
  ['the filter "mine"', { filter: 'mine' }, 'bo', 'bo'],
])('%s', (_, state, shown, rows) => {
  const view = computeInboxView({
    listed,
    unlisted: NOTHING_UNLISTED,
    filter: 'open',
    selectedId: '',
    uid: 'me',
    opensFirst: true,
    ...state,
  })
  // An empty string in a case stands for no shown conversation.
  expect(view.shown?.id ?? '').toBe(shown)
  expect(view.rows.map(({ id }) => id).join(' ')).toBe(rows)
})
