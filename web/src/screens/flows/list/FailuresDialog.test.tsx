/*
 * Tests the dialog together with its rows, with only the server operation and the live list of
 * failures replaced. The show helper fills the shared live object, renders the dialog and returns
 * the text of each row, so data must be set before rendering. The cases cover which action a row
 * offers, how invalid records are displayed, what appears after a resend, and the empty and failed
 * states of the list.
 */
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { normalizeChannel } from '../../../../../shared/channels/channelHealth.ts'
import { normalizeCommentFailure } from '../../../../../shared/flows/commentFailure.ts'
import { normalizeFlow } from '../../../../../shared/flows/normalizeFlow.ts'
import '../../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { type MessageKey, translate, type Variables } from '../../../i18n/messages.ts'
import { FailuresDialog } from './FailuresDialog.tsx'

/**
 * vi.mock calls are moved above the imports, so the mocks they use must be created by vi.hoisted
 * to exist by then.
 */
const resend = vi.hoisted(() => vi.fn())
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => resend }))
/**
 * The mocked hook returns this same object every time. Tests change its fields and never replace
 * it, and the next render reads the new values.
 */
const live = vi.hoisted(() => ({ items: [] as unknown[], loading: false, error: null as Error | null }))
vi.mock('../../../data/flows/commentFailures.ts', () => ({ useCommentFailures: () => live }))

// Restores the defaults before each test, because fields changed by one test would otherwise
// remain for the next.
beforeEach(() => Object.assign(live, { items: [], loading: false, error: null }))
afterEach(() => {
  cleanup()
  resend.mockReset()
})

const HOUR = 3_600_000
/**
 * Cases in a test.each table call this while the file loads, so the age is slightly greater by the
 * time a row is rendered.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR)
const text = (key: MessageKey, variables?: Variables) => translate('en', key, variables)

interface Setting {
  failures?: object[]
  flow?: object
  channel?: string
  canEdit?: boolean
}

/**
 * Each failure gets the id f0, f1 and so on from its position, and fields given by a test override
 * the defaults. Records go through the real normalizers, so incomplete or invalid ones can be
 * passed. The result is an empty array when no row is rendered.
 */
function show({ failures = [], flow = {}, channel = 'active', canEdit = true }: Setting) {
  live.items = failures.map((fields, n) =>
    normalizeCommentFailure(
      { status: 'failed', channelId: 'c1', commentAt: hoursAgo(1), ...fields },
      `f${n}`,
    ),
  )
  render(
    <LocaleProvider>
      <FailuresDialog
        wsId="w1"
        flow={{ ...normalizeFlow(flow), id: 'prices' }}
        channels={[normalizeChannel({ platform: 'instagram', status: channel }, 'c1')]}
        canEdit={canEdit}
        onClose={() => undefined}
      />
    </LocaleProvider>,
  )
  return screen.queryAllByRole('listitem').map(({ textContent }) => textContent)
}

const SEND_AGAIN = 'flows.failures.sendAgain'

// The age limit lies between the first two cases: 166 hours is two hours short of seven days, and
// 168 hours is exactly seven days. The third has no comment time, so its first failure counts
// instead. In the fourth both the flow and the account block a resend, and the flow's reason must
// win.
test.each<[string, Setting, MessageKey | null]>([
  ['a comment of nearly a week', { failures: [{ commentAt: hoursAgo(166) }] }, SEND_AGAIN],
  ['an older one', { failures: [{ commentAt: hoursAgo(168) }] }, 'flows.failures.cannot.too_old'],
  [
    'a first try long ago',
    { failures: [{ commentAt: null, firstFailedAt: hoursAgo(168) }] },
    'flows.failures.cannot.too_old',
  ],
  [
    'a paused auto-reply, whatever the account',
    { failures: [{}], flow: { enabled: false }, channel: 'expired' },
    'flows.failures.cannot.flow_off',
  ],
  ['an expired account', { failures: [{}], channel: 'expired' }, 'flows.failures.cannot.channel_off'],
  ['an answer that went out', { failures: [{ status: 'sent' }] }, null],
  ['somebody who only reads', { failures: [{}], canEdit: false }, null],
])('what can be done about %s', (_, setting, expected) => {
  const [row] = show(setting)
  const offers = [
    SEND_AGAIN,
    ...['too_old', 'flow_off', 'channel_off'].map((why) => `flows.failures.cannot.${why}`),
  ]
  // Filtering all four texts and comparing the whole array also proves that no second offer or
  // reason appears beside the expected one.
  expect(offers.filter((key) => row?.includes(text(key as MessageKey)))).toEqual(expected ? [expected] : [])
})

// The third record is invalid in each field. Its reason 'toString' is a property that every plain
// object inherits, so a careless key lookup would accept it.
test('each row shows the person, the status and the reason, even of an invalid record', () => {
  const rows = show({
    failures: [
      { author: { name: 'Anna', username: 'anna' }, status: 'sent' },
      {
        author: { username: 'bo' },
        status: 'retrying',
        reason: 'meta_busy',
        nextRetryAt: '2026-01-02T03:04:00Z',
      },
      { author: 7, status: 'lost', reason: 'toString' },
    ],
  })
  // The parts follow the order of the failures. The time reads 03:04 because show passes no tz and
  // the dialog defaults to UTC.
  const expected = [
    ['Anna', text('flows.failures.status.sent'), text('flows.failures.sentBy.retry')],
    ['@bo', text('flows.failures.status.retrying', { time: '03:04' }), text('flows.failures.retryingNote')],
    [
      text('flows.failures.someone'),
      text('flows.failures.status.failed'),
      text('flows.failures.reason.unknown'),
    ],
  ]
  for (const [n, parts] of expected.entries()) for (const part of parts) expect(rows[n]).toContain(part)
})

describe('sending again', () => {
  test.each<[string, () => Promise<unknown>, string]>([
    ['is under way', async () => ({ status: 'busy' }), text('flows.failures.busy')],
    [
      'is refused',
      async () => ({ blocked: true, reason: 'opted_out' }),
      text('flows.failures.reason.opted_out'),
    ],
    [
      'is refused for the reason that the row already shows',
      async () => ({ blocked: true, reason: 'refused' }),
      text('flows.failures.stillNot'),
    ],
    ['is no longer needed', async () => ({ blocked: true, reason: 'done' }), ''],
    ['fails', () => Promise.reject(new Error('Meta is away.')), 'Meta is away.'],
    ['works', async () => ({ status: 'sent' }), ''],
  ])('says so beside the button when it %s', async (_, answer, message) => {
    // The row's own reason is fixed as 'refused', so only the answer with that same reason should
    // produce the stillNot text.
    show({ failures: [{ reason: 'refused' }] })
    resend.mockImplementation(answer)
    const row = within(screen.getByRole('listitem'))
    const button = row.getByRole('button')
    fireEvent.click(button)
    // The status text is read only once the button has no aria-disabled attribute, which is when
    // the attempt has ended.
    await vi.waitFor(() => expect(button.getAttribute('aria-disabled')).toBeNull())
    expect(row.getByRole('status').textContent).toBe(message)
    expect(resend).toHaveBeenCalledWith({ wsId: 'w1', failureId: 'f0' })
  })
})

// The counter says 3 failures while the list has none, which selects the text about older ones.
test('an empty list mentions older failures, and a list that cannot be loaded shows an error', () => {
  show({ flow: { stats: { failedSends: 3 } } })
  expect(screen.getByText(text('flows.failures.emptyOld'))).toBeTruthy()
  // Removes the first dialog, since the queries below search the whole document and would find
  // both.
  cleanup()
  // Loading and error are set together to check that the error is shown even while loading is
  // still true.
  Object.assign(live, { loading: true, error: new Error('refused') })
  show({})
  expect(screen.getByRole('alert').textContent).toBe(text('flows.failures.loadError'))
  expect(screen.queryByText(text('flows.failures.empty'))).toBeNull()
})
