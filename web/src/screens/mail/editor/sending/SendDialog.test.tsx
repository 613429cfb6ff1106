/*
 * Drives the dialog for sending or scheduling through its visible controls, with the workspace,
 * the groups and the backend calls mocked. The tests cover what a reopened dialog keeps of an
 * earlier plan, which hints follow from the backend's estimate, and how a typed time becomes the
 * moment that is scheduled.
 */
import '../../../../i18n/mailTexts.ts'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { SendDialog } from './SendDialog.tsx'

/**
 * `info` is spread over the mocked estimate, so a test changes the answer by replacing it before
 * it renders.
 */
const data = vi.hoisted(() => ({
  scheduleCampaign: vi.fn(async () => null),
  info: {},
}))
vi.mock('../../../../context/WorkspaceContext.tsx', () => ({
  // Tokyo is nine hours ahead of UTC all year: 01:00Z must show as 10:00, and a time wrongly read
  // as UTC would fail the tests.
  useWorkspace: () => ({ current: { timezone: 'Asia/Tokyo' } }),
}))
vi.mock('../../../../data/inbox/segments.ts', () => ({
  useSegments: () => ({ items: [{ id: 's1', name: 'Regulars' }] }),
}))
vi.mock('../../../../data/mail/sending.ts', () => ({
  campaignSendInfo: async ({ segmentId }: { segmentId: string | null }) => {
    if (segmentId === 'gone') throw new Error('This group has been deleted.')
    return { estimate: 800, days: 1, dailyCap: 1000, finishAt: null, ...data.info }
  },
  scheduleCampaign: data.scheduleCampaign,
  sendTestMail: async () => 'saga@salong.se',
}))

/**
 * Its calls add up over the file. The check below that a refused time saves nothing relies on no
 * earlier test sending anything.
 */
const beforeSend = vi.fn(async () => {})

const dialog = (errors = 0, plan?: Campaign['plan']) => (
  <SendDialog
    wsId="w1"
    campaignId="c1"
    name="Autumn"
    plan={plan}
    errors={errors}
    beforeSend={beforeSend}
    onClose={() => {}}
  />
)

const wrapper = ({ children }: { children: React.ReactNode }) => (
  <LocaleProvider>
    <MemoryRouter>{children}</MemoryRouter>
  </LocaleProvider>
)

const button = (name: string) => screen.getByRole('button', { name })
const isOff = (name: string) => button(name).getAttribute('aria-disabled') === 'true'

afterEach(cleanup)

test('a rescheduled e-mail keeps its group and time, unless the group is gone or the time has passed', async () => {
  const at = new Date('2090-03-01T01:00Z')
  const { unmount } = render(dialog(0, { segmentId: 's1', at }), { wrapper })
  await screen.findByText(/Only the ones in this group get it/)
  expect(screen.getByRole<HTMLSelectElement>('combobox').selectedOptions[0]?.text).toBe('Regulars')
  screen.getByDisplayValue('2090-03-01T10:00')
  expect(isOff('Schedule')).toBe(false)
  unmount()

  // The button says "Send now" because a time that has passed is dropped. It is off because the
  // request for this group fails, which leaves no estimate.
  render(dialog(0, { segmentId: 'gone', at: new Date('2020-03-01T01:00Z') }), { wrapper })
  await screen.findByText(/group has been deleted/)
  expect(isOff('Send now')).toBe(true)
  // An empty value stands for everyone, for which the mock answers with 800.
  fireEvent.change(screen.getByRole('combobox'), { target: { value: '' } })
  await screen.findByText('Up to 800 people said yes to your emails.')
  expect(isOff('Send now')).toBe(false)
})

test.each([
  [{ firstCampaign: true }, /not sent an email to more than 50 people at once yet/],
  [
    { days: 2, finishAt: new Date('2090-03-01T01:00Z') },
    /1,000 emails a day\. Everyone has it by about .*10:00/,
  ],
  [{ review: true }, /yes to your emails\.Brindlemark looks at a first email to more than 1,000/],
])('for %o the dialog says %o', async (info, said) => {
  data.info = info
  render(dialog(), { wrapper })
  await waitFor(() => expect(screen.getByRole('list').textContent).toMatch(said))
  data.info = {}
})

test('the time is in the time zone of the workspace, and problems in the e-mail don’t block a test', async () => {
  const { rerender } = render(dialog(), { wrapper })
  await screen.findByText(/up to 800 people said yes/i)
  fireEvent.click(screen.getByLabelText('Later'))
  const setTime = (value: string) =>
    fireEvent.change(screen.getByLabelText(/^Time in/), { target: { value } })
  setTime('2020-03-01T10:00')
  await act(async () => fireEvent.click(button('Schedule')))
  screen.getByText('Pick a time that has not passed yet.')
  expect(beforeSend).not.toHaveBeenCalled()
  setTime('2090-03-01T10:00')
  await act(async () => fireEvent.click(button('Schedule')))
  // 10:00 in Tokyo, as epoch milliseconds. Expecting exactly one call also shows that the refused
  // time above never got this far.
  const when = Date.parse('2090-03-01T01:00Z')
  expect(data.scheduleCampaign.mock.calls).toEqual([
    [{ wsId: 'w1', campaignId: 'c1', when, segmentId: null }],
  ])

  // `onClose` does nothing here, so the dialog is still mounted after scheduling and keeps the
  // chosen time.
  rerender(dialog(2))
  expect(isOff('Schedule')).toBe(true)
  screen.getByText('Fix the 2 problems in Checks first.')
  await act(async () => fireEvent.click(button('Send a test to me')))
  screen.getByText('A test is on its way to saga@salong.se.')
})
