/*
 * Runs the admin text builders with the English messages and compares the results with what an
 * admin should read. The first import is there for its side effects alone. Small helpers build an
 * item from a kind and its data, so a table of cases can cover both full and missing data. Later
 * tests cover import consent, log lines, dialog values and customer texts that contain
 * placeholders.
 */
import '../../i18n/adminTexts.ts'
import { expect, test } from 'vitest'
import type { AdminTodoItem, TodoPriority } from '../../../../shared/admin/overview.ts'
import { translate } from '../../i18n/messages.ts'
import type { T } from '../../i18n/useT.ts'
import { adminItemText, autoLogLine, csvConsentLines, importSourceLabel, itemTextVars } from './itemText.ts'

/**
 * Fixed to English, so the expected texts do not depend on a user's language.
 */
const t: T = (key, variables) => translate('en', key, variables)

/**
 * `kind` and `data` are what the cases vary. The fallback has its own wording, so a case shows
 * clearly whether it was used.
 */
const item = (kind: string, data: Record<string, unknown> = {}): AdminTodoItem => ({
  key: 'k',
  priority: 'normal' as TodoPriority,
  kind,
  wsName: 'Salong Saga',
  data,
  fallback: { title: 'From the backend', text: 'Its text' },
})
const textOf = (kind: string, data?: Record<string, unknown>) => adminItemText(t, item(kind, data))

/**
 * Leaves out the count of rows without a date, which should then read as 0. The record has row 4,
 * and its line is expected to say 'Row 5'.
 */
const CSV = {
  how: 'other',
  howText: 'På mässan',
  withTime: 1200,
  records: [{ row: 4, email: 'a@b.se', text: 'Ja' }],
}

// The expected objects are partial, because `toMatchObject` ignores fields they do not name.
// Several cases leave data out on purpose and expect '?' or 0 in its place. Lists are split: the
// first reason or error is not repeated in `lines`, so errors a, b and c leave 'b' and 'c' there.
// An import with source 'brevo' reads as Mailchimp unless it also has `csv`.
test.each([
  [
    'alert',
    { title: 'A job failed', lines: ['No room'], count: 2 },
    { title: 'A job failed', lines: ['No room', 'Happened 2 times'] },
  ],
  ['alert', { title: 'A job failed', count: 1 }, { lines: [] }],
  [
    'campaign_paused',
    { reason: 'odd', sent: 1250 },
    { text: expect.stringMatching(/^odd\. So far 1,250 sent, 0 /) },
  ],
  ['campaign_review', { reasons: ['first_large'] }, { lines: [] }],
  ['campaign_review', { reasons: ['first_large', 'words', 'links'] }, { lines: ['words, links'] }],
  [
    'import_review',
    { list: 'Alla', source: 'brevo' },
    { text: expect.stringContaining('from Mailchimp'), lines: [] },
  ],
  [
    'import_review',
    { source: 'brevo', csv: CSV },
    { text: expect.stringMatching(/from Brevo: .*from Brevo\.$/) },
  ],
  [
    'import_review',
    { csv: CSV, why: 'large', max: 5000 },
    { text: expect.stringContaining('the file'), why: expect.stringContaining('it has 5,000 people') },
  ],
  ['sequence_paused', {}, { text: expect.stringMatching(/^\?\. 0 people/) }],
  ['sender_review', {}, { text: expect.stringContaining('Status: review. Why: ?.') }],
  [
    'access_request',
    { email: 'bo@gym.se', reason: 'Ja' },
    { title: 'bo@gym.se asks for early access', text: 'bo@gym.se', lines: ['"Ja"'] },
  ],
  [
    'channel_expired',
    { channel: 'Saga', platform: 'x', reason: 'dms' },
    { title: 'Saga on X stopped working', text: expect.stringContaining('(Meta does not') },
  ],
  [
    'failed_posts',
    { count: 1, platform: 'mastodon' },
    { title: 'A post to mastodon failed', text: expect.stringMatching(/The error: \?$/) },
  ],
  [
    'failed_posts',
    { count: 3, errors: ['a', 'b', 'c'] },
    { title: '3 posts to ? failed', lines: ['b', 'c'] },
  ],
  ['mail_domain', { state: 'removing', domain: 'a.se' }, { title: 'Removing a.se has not finished' }],
  ['mail_domain', { domain: 'a.se', days: 4 }, { title: 'a.se has waited 4 days for its DNS records' }],
  ['page_link_flagged', { url: 'a.se', links: 'b.se' }, { title: 'The link check took down a.se' }],
  ['newer', {}, { title: 'From the backend', text: 'Its text', lines: [], why: '', does: '' }],
])('%s %o', (kind, data, expected) => {
  expect(textOf(kind, data)).toMatchObject(expected)
})

// The cast gets past the type, which requires a fallback.
test('an item without any text uses its kind as the title', () => {
  expect(adminItemText(t, { ...item('newer'), fallback: undefined as never })).toMatchObject({
    title: 'newer',
  })
})

// A missing source reads as Mailchimp, and an unknown one is shown as it is.
test('consent answers and source names of an import', () => {
  expect(csvConsentLines(t, CSV)).toEqual([
    'How they say people agreed: another way ("På mässan").',
    '1,200 subscribed rows had a sign-up date, 0 did not.',
    'Row 5, a@b.se: "Ja"',
  ])
  expect([undefined, 'csv', 'hubspot'].map((source) => importSourceLabel(t, source))).toEqual([
    'Mailchimp',
    'CSV file',
    'hubspot',
  ])
})

test('log lines, and placeholder values of confirmation dialogs', () => {
  const entry = { id: 'l', at: 1, by: 'auto', summary: 'Did it.' }
  // A reason with a known text is translated, while an unknown one such as 'moon' appears
  // unchanged.
  const closed = (reason: string) => autoLogLine(t, { ...entry, kind: 'sending_closed', data: { reason } })
  expect(closed('suspended')).toContain(': the workspace is suspended.')
  expect(closed('moon')).toContain(': moon.')
  // A kind without its own text falls back to the summary of the entry.
  expect(autoLogLine(t, { ...entry, kind: 'newer' })).toBe('Did it.')
  expect(itemTextVars(item('campaign_review', { name: 'Jul', estimate: 1840 }))).toMatchObject({
    name: 'Jul',
    estimate: '1,840',
    workspace: 'Salong Saga',
  })
})

test('placeholders in texts from customers are not filled in', () => {
  // Each value holds placeholders that name the next one. If they were filled in again and again,
  // the title would grow to 8 × 11 × 500 = 44,000 characters of `reason` alone.
  const data = { name: '{company}'.repeat(8), company: '{reason}'.repeat(11), reason: 'x'.repeat(500) }
  const { title } = textOf('access_request', data)
  // Word joiners are invisible, so they are removed before comparing. What remains must be the
  // name exactly as the customer wrote it.
  expect(title.replaceAll('\u2060', '')).toBe(`${data.name} asks for early access`)
})
