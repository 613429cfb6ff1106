/*
 * Checks that the link to a finished report belongs to the month it was requested for, not to the
 * one selected when it arrives. The data calls and the workspace are mocked, and the test itself
 * decides when the report is ready, so it can change the month in between. It goes on to check the
 * keyboard focus and the switch for the monthly email.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import '../../../i18n/analyticsTexts.ts'
import { MonthlyReportControls } from './MonthlyReportControls.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the mocks have to be hoisted too, or they wouldn't
 * exist yet.
 */
const mocks = vi.hoisted(() => ({ monthlyReport: vi.fn(), setReportMail: vi.fn() }))

vi.mock('../../../data/channels/analytics.ts', () => mocks)
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { reportMail: true }, isOwner: true }),
}))

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('a finished report is offered only for the month that it was made for', async () => {
  // One hour before April in UTC, and March is still expected. Only `Date` is faked, so real
  // timers keep running.
  vi.useFakeTimers({ now: Date.UTC(2026, 2, 31, 23), toFake: ['Date'] })
  let finish = (_: { url: string }) => {}
  mocks.monthlyReport.mockReturnValue(
    new Promise((resolve) => {
      finish = resolve
    }),
  )
  const attempt = async (action: () => unknown) => void (await action())
  render(
    <LocaleProvider>
      <MonthlyReportControls wsId="w1" attempt={attempt} />
    </LocaleProvider>,
  )
  const months = screen.getByRole<HTMLSelectElement>('combobox')
  // The current month and the twelve before it, from March 2026 back to March 2025.
  expect([...months.options].map(({ text }) => text)).toHaveLength(13)
  expect([months.options[0]?.text, months.value, months.options[12]?.value]).toEqual([
    'March 2026 so far',
    '2026-02',
    '2025-03',
  ])

  const link = () => screen.queryByRole('link')?.getAttribute('href')
  const pick = (value: string) => fireEvent.change(months, { target: { value } })
  fireEvent.click(screen.getByRole('button', { name: 'PDF report' }))
  expect(mocks.monthlyReport).toHaveBeenCalledWith({ wsId: 'w1', month: '2026-02' })
  pick('2026-01')
  await act(async () => finish({ url: '/february.pdf' }))
  expect(link()).toBeUndefined()
  pick('2026-02')
  expect(link()).toBe('/february.pdf')
  // Once the link has been shown, leaving its month discards it, and coming back doesn't restore
  // it.
  pick('2026-03')
  pick('2026-02')
  expect(link()).toBeUndefined()

  const button = screen.getByRole('button', { name: 'PDF report' })
  mocks.monthlyReport.mockResolvedValue({ url: '/again.pdf' })
  button.focus()
  await act(async () => fireEvent.click(button))
  expect(document.activeElement).toBe(screen.getByRole('link'))

  fireEvent.click(screen.getByRole('button', { name: 'Stop the monthly email', pressed: true }))
  expect(mocks.setReportMail).toHaveBeenCalledWith({ wsId: 'w1', on: false })
})
