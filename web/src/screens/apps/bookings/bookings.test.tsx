/*
 * Tests the bookings card and the Stripe card together with their rows and forms, with only the
 * data and workspace modules replaced. The mocked hooks read a shared records object at each
 * render, so a test imitates a change on the server by assigning to records and rendering again.
 * The real normalizers run on those records, which lets a test give just the fields it cares
 * about. The clock is fixed near a change of year, which makes the choice of month visible.
 */
import '../../../i18n/brandTexts.ts'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeBooking, normalizeBookingIntegration } from '../../../../../shared/apps/bookings.ts'
import { normalizeStripeSales } from '../../../../../shared/apps/stripeSales.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { BookingsCard } from './BookingsCard.tsx'
import { StripeSalesCard } from './StripeSalesCard.tsx'

/**
 * Hoisted so that it exists before the mock factories, which vitest moves above the imports.
 * Nothing resets it between tests: values carry over, and isOwner stays false once a test has set
 * it so.
 */
const records = vi.hoisted(() => ({ booking: {}, stripe: {}, bookings: [] as object[], isOwner: true }))

vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({
    current: { id: 'w1', timezone: 'Europe/Stockholm' },
    isOwner: records.isOwner,
  }),
}))
// A test that submits the Acuity form or confirms a disconnect needs connectAcuity or
// disconnectBooking added here, since vitest throws when code reads an export that the factory
// leaves out.
vi.mock('../../../data/apps/bookings.ts', () => ({
  useBookingIntegration: () => ({ item: normalizeBookingIntegration(records.booking) }),
  useRecentBookings: () => records.bookings.map((stored, index) => normalizeBooking(stored, `b${index}`)),
  connectCalendly: async () => ({ name: 'Salong Saga' }),
  // ADDRESS is declared further down, which works because it is read only when the function is
  // called. The time 1000 is what the stored addressMadeAt gets compared with.
  bookingWebhookAddress: async () => ({ url: ADDRESS, madeAt: 1000 }),
}))
vi.mock('../../../data/apps/stripeSales.ts', () => ({
  useStripeSales: () => ({ item: normalizeStripeSales(records.stripe) }),
  connectStripeSales: async () => ({ livemode: true }),
}))
// Only f1 has a name, so any other flowId acts like a deleted flow.
vi.mock('../../../data/flows/useFlowNames.ts', () => ({ useFlowNames: () => ({ f1: 'Boka tid' }) }))

const ADDRESS = 'https://b.se/api/bookings/1'

/**
 * The async act lets the promises started by the click settle before the test goes on.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const show = (card: React.ReactNode) => render(card, { wrapper: LocaleProvider })

// Without fake timers turned on, setSystemTime changes only the date, so waitFor and other
// timeouts still run in real time.
beforeEach(() => {
  // Still December in UTC, but already January in Stockholm.
  vi.setSystemTime('2026-12-31T23:30:00Z')
})

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('bookings are counted by month in UTC, and each line shows the known details', () => {
  records.booking = { webhook: { connected: true }, counts: { '2026-12': 4, '2027-01': 9 } }
  // Stockholm is one hour ahead of UTC in January, so 16:00 is expected as 17:00 in the lines.
  const startsAt = new Date('2027-01-05T16:00:00Z')
  // These cover a booking with no details, one with a time, one with a time and a named flow, and
  // one whose flow has no name. The last status has to be normalized to "cancelled" before the
  // component strikes the line through.
  records.bookings = [
    {},
    { className: 'Klippning', startsAt },
    { className: 'Slingor', startsAt, flowId: 'f1' },
    { className: 'Yoga', flowId: 'gone', status: 'cancelled_by_client' },
  ]
  show(<BookingsCard />)

  screen.getByText('Bookings this month: 4')
  const lines = screen.getAllByRole('listitem').map(({ textContent }) => textContent)
  expect(lines).toEqual([
    'A booking',
    'Klippning, Tue 5 Jan, 17:00',
    'Slingor, Tue 5 Jan, 17:00, from Boka tid',
    'Yoga',
  ])
  expect(screen.getByText('Yoga').tagName).toBe('S')
})

// The amounts are in the smallest unit of the currency: 45,000 in sek is SEK 450, while jpy has no
// smaller unit and stays 4,500. A count of -1 must show as 0, and revenue of 0 counts as no
// purchases.
test.each([
  [{ sek: 45_000, eur: 900 }, 3, 'This month: SEK 450 from 3 purchases'],
  [{ jpy: 4500 }, -1, 'This month: ¥4,500 from 0 purchases'],
  [{ sek: 0 }, 0, 'No purchases yet this month.'],
])('sales of %o show in the largest currency', (revenue, sales, line) => {
  records.stripe = {
    connected: true,
    livemode: true,
    revenue: { '2026-12': revenue },
    sales: { '2026-12': sales },
  }
  show(<StripeSalesCard />)
  // Intl puts a no-break space between a currency code and its amount, so it is replaced before
  // comparing.
  expect(screen.getByText(/This month|No purchases/).textContent?.replaceAll('\u00a0', ' ')).toBe(line)
})

test('the messages about a new connection disappear when it is ended in another tab', async () => {
  // A function, so that each rerender gets new elements. React can skip rendering when it is given
  // the very same element again.
  const cards = () => (
    <>
      <BookingsCard />
      <StripeSalesCard />
    </>
  )
  records.booking = {}
  records.stripe = {}
  const { rerender } = show(cards())
  await press('Connect: Calendly')
  for (const label of ['Personal token from Calendly', 'Restricted key from Stripe']) {
    const field = screen.getByLabelText(label)
    fireEvent.change(field, { target: { value: 'rk' } })
    await act(async () => fireEvent.submit(field))
  }
  await press('Connect: Other booking system')
  await press('Turn on')

  // Counts the Calendly notice, the Stripe notice and the field with the webhook URL, so 3 means
  // that all are visible and 0 that all are gone.
  const shown = () =>
    [/New bookings show here/, /^Stripe is connected/].flatMap((text) => screen.queryAllByText(text)).length +
    screen.queryAllByDisplayValue(ADDRESS).length
  // The mocked connect calls do not touch the records, so the test stores the new connections
  // itself.
  records.booking = { calendly: { connected: true }, webhook: { connected: true } }
  records.stripe = { connected: true, livemode: true }
  rerender(cards())
  expect(shown()).toBe(3)
  records.booking = {}
  records.stripe = {}
  rerender(cards())
  expect(shown()).toBe(0)
})

// The button is focused first and then removed by the rerender, which would otherwise leave the
// focus on the body of the page.
test('after disconnecting, the focus moves to the heading of the card', async () => {
  records.stripe = { connected: true }
  const { rerender } = show(<StripeSalesCard />)
  screen.getByRole('button', { name: /^Disconnect/ }).focus()
  records.stripe = {}
  rerender(<StripeSalesCard />)
  const heading = screen.getByRole('heading', { name: 'Sales from Stripe' })
  await waitFor(() => expect(document.activeElement).toBe(heading))
})

// At first the stored and the fetched time are both 1000, so the URL shows. Raising the stored
// time to 2000 makes the fetched URL outdated.
test('a webhook URL is hidden when a newer one is created in another tab', async () => {
  const madeAt = (ms: number) => ({ webhook: { connected: true, addressMadeAt: new Date(ms) } })
  records.booking = madeAt(1000)
  const { rerender } = show(<BookingsCard />)
  await press('Show my address')
  screen.getByDisplayValue(ADDRESS)
  records.booking = madeAt(2000)
  rerender(<BookingsCard />)
  expect(screen.queryByDisplayValue(ADDRESS)).toBeNull()
})

// Acuity has an error but no connection, so both of its buttons are expected. Calendly has neither
// and must not offer to disconnect.
test('a booking system whose key no longer works can be disconnected or connected again', () => {
  records.booking = { acuity: { connected: false, lastError: 'The key no longer works.' } }
  show(<BookingsCard />)
  screen.getByRole('button', { name: 'Connect: Acuity' })
  screen.getByRole('button', { name: 'Disconnect Acuity' })
  expect(screen.queryByRole('button', { name: 'Disconnect Calendly' })).toBeNull()
})

test('members who are not owners see the connections, but no inputs or buttons', () => {
  records.isOwner = false
  records.booking = { calendly: { connected: true, name: 'Salong Saga' } }
  records.stripe = {}
  show(
    <>
      <BookingsCard />
      <StripeSalesCard />
    </>,
  )
  screen.getByText('Connected to Salong Saga')
  // Finds exactly one match, because getByText throws on several. The bookings card leaves this
  // text out as it has a connection, so it comes from the Stripe card.
  screen.getByText('Only the owner of the workspace can connect integrations.')
  expect(screen.queryByRole('button')).toBeNull()
  expect(screen.queryByRole('textbox')).toBeNull()
})
