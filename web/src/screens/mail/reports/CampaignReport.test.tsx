/*
 * Renders the report screen through its routes with mocked data hooks, and checks what a member
 * sees and which server calls follow. The tests feed in a campaign, read the page as text, and
 * then swap the campaign to imitate a live update. They cover small audiences, reports that are
 * not computed yet, editing links, and the list of reports.
 */
import '../../../i18n/mailTexts.ts'
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeCampaign } from '../../../../../shared/mail/campaign.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { CampaignReportScreen } from './CampaignReportScreen.tsx'

/**
 * One object stands in for both mail data modules, so a test can set up reading and sending in the
 * same place. It is hoisted because the mock factories below run before the imports.
 */
const mocks = vi.hoisted(() => ({
  current: { id: 'w1', brindlemail: true, brindlemailSending: true },
  useCampaign: vi.fn(),
  useCampaigns: vi.fn(),
  editCampaignLink: vi.fn(),
  refreshCampaignReport: vi.fn(),
  salesStat: vi.fn(),
}))
vi.mock('../../../data/mail/campaigns.ts', () => mocks)
vi.mock('../../../data/mail/sending.ts', () => mocks)
vi.mock('../../../data/apps/salesStats.ts', () => ({ useSalesStat: mocks.salesStat }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: mocks.current, canEdit: true }),
}))

const links = { a: { url: 'https://a.se/a' }, b: { url: 'https://a.se/b' }, footer1: { url: 'https://a.se' } }
const campaign = (fields: object) =>
  normalizeCampaign({ name: 'News', status: 'sent', links, ...fields }, 'c1')

// The reset also removes return values. The report calls catch on the result of its refresh as
// soon as it opens, so that mock needs a promise again before each test.
beforeEach(() => {
  vi.resetAllMocks()
  mocks.refreshCampaignReport.mockResolvedValue(null)
  mocks.salesStat.mockReturnValue(null)
})

afterEach(cleanup)

const page = (path: string) => (
  <MemoryRouter initialEntries={[path]}>
    <LocaleProvider>
      <Routes>
        <Route path="/reports" element={<CampaignReportScreen />} />
        <Route path="/:campaignId" element={<CampaignReportScreen />} />
      </Routes>
    </LocaleProvider>
  </MemoryRouter>
)

/**
 * Returns a function that shows the report with other fields. These replace the first fields
 * instead of being merged with them. Rendering the same path again keeps the report mounted, so
 * form state survives and the refresh on opening isn't repeated.
 */
function openReport(fields: object) {
  const show = (item: object) => mocks.useCampaign.mockReturnValue({ item: campaign(item) })
  show(fields)
  const { rerender } = render(page('/c1'))
  return (changes: object) => {
    show(changes)
    rerender(page('/c1'))
  }
}

/**
 * The async act also waits for promises that settle right after the click, such as a mocked save.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))
/**
 * Finds a card by the exact text of its first child and gives all its text run together, such as
 * "Sent8" for label and value. A card that isn't there gives undefined.
 */
const cardOf = (label: string) =>
  [...document.querySelectorAll('.bm-kpi')].find((card) => card.firstElementChild?.textContent === label)
    ?.textContent
const shownMetrics = () =>
  within(screen.getByRole('group', { name: 'Over time' }))
    .getAllByRole('button')
    .map(({ textContent }) => textContent)

/**
 * The periods add up to the totals used below: 40 + 2 = 42 delivered and 9 + 9 = 18 opens. The
 * null clicks are a number withheld for being too low, which the table shows as "Fewer than 5".
 */
const timeline = [
  { from: 0, to: 1, delivered: 40, opens: 9, clicks: 8 },
  { from: 1, to: 6, delivered: 2, opens: 9, clicks: null },
]

test('clicks and opens of a small audience are hidden, also if that turns out later', () => {
  const report = {
    delivered: 42,
    clicks: 8,
    perLink: { a: 8, b: 0 },
    opens: { total: 18, auto: 0 },
    timeline,
  }
  const update = openReport({ report })
  // Link b has no clicks, so the 8 clicks are on 1 link.
  expect(cardOf('Clicks')).toBe('Clicks8On 1 link. Counted per link, not per person.')
  expect(cardOf('Opens')).toContain('0 of them came from Apple Mail')
  fireEvent.click(screen.getByRole('button', { name: 'Clicks' }))
  expect(screen.getByRole('table').textContent).toContain('1 to 6 hoursFewer than 5')

  // The same numbers now come with the small mark. Opens and clicks must disappear from the cards
  // and from the chart's choices, though the report still contains them.
  update({ report: { ...report, small: true } })
  expect(shownMetrics()).toEqual(['Delivered', 'Unsubscribed'])
  expect([cardOf('Opens'), cardOf('Clicks')].every((text) => text?.includes('Too few to show'))).toBe(true)
  expect(screen.getByRole('table').textContent).toContain('1 to 6 hours2')
  expect(mocks.refreshCampaignReport).toHaveBeenCalledOnce()
})

test('until the report is computed, it shows the e-mail’s own counts', () => {
  mocks.salesStat.mockReturnValue({ sales: 1, revenue: { sek: 5000, eur: 900 }, bookings: 0 })
  // Sent is worked out from the counts: 9 in total minus 1 failed gives 8. Clicks and opens can't
  // be told from the counts, so they show "…".
  openReport({ status: 'sending', links: { a: links.a }, counts: { total: 9, failed: 1, delivered: 4 } })
  expect(screen.getByText('Counting the numbers for the first time.')).toBeTruthy()
  expect(cardOf('Sent')).toBe('Sent8')
  expect(cardOf('Clicks')).toBe('Clicks…')
  expect(cardOf('Opens')).toBe('Opens…')
  expect(cardOf('Unsubscribed')).toBe('Unsubscribed00% of delivered')
  // Revenue is in hundredths, so 5000 is shown as SEK 50. The \s also matches a no-break space,
  // which number formatting may put after the currency.
  expect(cardOf('Sales')).toMatch(/^SalesSEK\s50/)
  expect(cardOf('Bookings')).toBeUndefined()
  expect(screen.queryByText('Over time')).toBeNull()
})

test('a typed URL survives a refused save and a change of the record', async () => {
  const update = openReport({})
  // The footer link is part of the campaign's links but gets no button for changing it.
  expect(screen.queryByRole('button', { name: 'Change link: https://a.se' })).toBeNull()
  await press('Change link: https://a.se/a')
  // Opening a second link while the first form is open must start from the second link's URL, not
  // keep the first one's.
  await press('Change link: https://a.se/b')
  const field = () => screen.getByLabelText<HTMLInputElement>('New address for this link')
  expect(field().value).toBe('https://a.se/b')
  fireEvent.change(field(), { target: { value: ' ' } })
  expect(screen.getByRole('button', { name: 'Save' }).ariaDisabled).toBe('true')

  // The spaces stay in the field while it is edited, and the request further down has them
  // trimmed.
  fireEvent.change(field(), { target: { value: ' https://b.se ' } })
  mocks.editCampaignLink.mockRejectedValueOnce(new Error('Another site.'))
  await press('Save')
  expect(screen.getByRole('alert').textContent).toBe('Another site.')
  update({ counts: { delivered: 5 } })
  expect(field().value).toBe(' https://b.se ')

  mocks.editCampaignLink.mockResolvedValue({ isChecked: false })
  await press('Save')
  const request = { wsId: 'w1', campaignId: 'c1', key: 'b', url: 'https://b.se' }
  expect(mocks.editCampaignLink).toHaveBeenLastCalledWith(request)
  expect(screen.queryByRole('textbox')).toBeNull()
  expect(screen.getByText(/^Saved\. We could not check/)).toBeTruthy()
  // The mocked record still has the old URL, so the form opens with that and not with what was
  // typed before.
  await press('Change link: https://a.se/b')
  expect(field().value).toBe('https://a.se/b')
})

test('an e-mail that has not gone out has no report', () => {
  openReport({ status: 'review' })
  expect(screen.getByRole('link', { name: 'Open' }).getAttribute('href')).toBe('/w/w1/mail/c1')
  expect(mocks.refreshCampaignReport).not.toHaveBeenCalled()
})

test('the list says that it is empty only once it is loaded, and refreshes reports that may have changed', async () => {
  const listed = { items: [], loading: false, error: null }
  // Each call starts from an empty page, since one test renders several lists. The result tells
  // whether the text for an empty list is shown.
  const show = (list: object) => {
    cleanup()
    mocks.useCampaigns.mockReturnValue({ ...listed, ...list })
    render(page('/reports'))
    return screen.queryByText('No reports yet') !== null
  }
  const unknown = { loading: true }
  expect([{}, unknown, { ...unknown, error: new Error('Gone') }].map(show)).toEqual([true, false, false])
  // Three campaigns: one without a start time, one whose report was counted just now although it
  // started in 1970, and one that started then but has no count time. The ids replace the shared
  // "c1", so the refresh calls can be told apart.
  const started = [undefined, 1000, 2000].map((startedAt) => ({
    ...campaign({ name: `At ${startedAt}`, startedAt, report: { at: startedAt === 1000 && new Date() } }),
    id: String(startedAt),
  }))
  show({ items: started })
  // The newest start comes first, and a campaign without a start time comes last.
  expect(screen.getAllByRole('rowheader').map(({ textContent }) => textContent)).toEqual([
    'At 2000Sent',
    'At 1000Sent',
    'At undefinedSent',
  ])
  // A report that was counted more than a month after sending is not refreshed again.
  await vi.waitFor(() => expect(mocks.refreshCampaignReport).toHaveBeenCalledTimes(2))
  expect(mocks.refreshCampaignReport).not.toHaveBeenCalledWith({ wsId: 'w1', campaignId: '1000' })
})
