import '../../../i18n/brandTexts.ts'
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeBooking, normalizeBookingIntegration } from '../../../../../shared/apps/bookings.ts'
import { normalizeStripeSales } from '../../../../../shared/apps/stripeSales.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { BookingsCard } from './BookingsCard.tsx'
import { StripeSalesCard } from './StripeSalesCard.tsx'

const records = vi.hoisted(() => ({ booking: {}, stripe: {}, bookings: [] as object[], isOwner: true }))

vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({
    current: { id: 'w1', timezone: 'Europe/Stockholm' },
    isOwner: records.isOwner,
  }),
}))
vi.mock('../../../data/apps/bookings.ts', () => ({
  useBookingIntegration: () => normalizeBookingIntegration(records.booking),
  useRecentBookings: () => records.bookings.map((stored, index) => normalizeBooking(stored, `b${index}`)),
}))
vi.mock('../../../data/apps/stripeSales.ts', () => ({
  useStripeSales: () => normalizeStripeSales(records.stripe),
}))
vi.mock('../../../data/flows/flowNames.ts', () => ({ useFlowNames: () => ({ f1: 'Boka tid' }) }))

const show = (card: React.ReactNode) => render(<LocaleProvider>{card}</LocaleProvider>)

beforeEach(() => {
  // In Stockholm it is January already.
  vi.setSystemTime('2026-12-31T23:30:00Z')
})

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('bookings count for the month that it is in UTC, and each says what is known of it', () => {
  records.booking = { webhook: { connected: true }, counts: { '2026-12': 4, '2027-01': 9 } }
  const startsAt = new Date('2027-01-05T16:00:00Z')
  records.bookings = [
    {},
    { className: 'Klippning', startsAt },
    { className: 'Slingor', startsAt, flowId: 'f1' },
    { className: 'Yoga', flowId: 'gone', status: 'cancelled' },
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

test.each([
  [{ sek: 45_000, eur: 900 }, 3, 'This month: SEK 450 from 3 purchase(s)'],
  [{ jpy: 4500 }, -1, 'This month: ¥4,500 from 0 purchase(s)'],
  [{ sek: 0 }, 0, 'No purchases yet this month.'],
])('sales of %o show in the largest currency', (revenue, sales, line) => {
  records.stripe = {
    connected: true,
    livemode: true,
    revenue: { '2026-12': revenue },
    sales: { '2026-12': sales },
  }
  show(<StripeSalesCard />)
  expect(screen.getByText(/This month|No purchases/).textContent?.replaceAll('\u00a0', ' ')).toBe(line)
})

test('whoever does not own the workspace sees how it stands, and no key field or button', () => {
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
  screen.getByText('Only the owner of the workspace can connect integrations.')
  expect(screen.queryByRole('button')).toBeNull()
  expect(screen.queryByRole('textbox')).toBeNull()
})
