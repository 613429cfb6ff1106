/*
 * Tests the admin screen through its routes, with the backend operations, the signed-in user and
 * the confirmation dialog mocked. `beforeEach` sets the defaults: an operator, an empty overview
 * and a revenue request that fails. A test then overrides what it needs, calls `open` with a path
 * and uses `press` for the buttons. Overrides must come before the action that loads them. The
 * cases cover access, unknown tabs, decided items, links, repeated loads and partly failing tabs.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AdminOverview } from '../../../../shared/admin/overview.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { AdminScreen } from './AdminScreen.tsx'

/**
 * Hoisted, because the mock factories below refer to it and are moved above the imports. The
 * object itself serves as the operations module.
 */
const mocks = vi.hoisted(() => ({
  isAdmin: true,
  adminBootstrap: vi.fn(),
  adminOverview: vi.fn(),
  adminRevenue: vi.fn(),
  adminSnooze: vi.fn(),
  adminJoinWorkspace: vi.fn(),
  adminWorkspaceDetail: vi.fn(),
  adminMailReview: vi.fn(),
  adminListPausedAutomations: vi.fn(),
  adminResumeSequence: vi.fn(),
  runAdminAction: vi.fn(),
  askConfirm: vi.fn(),
}))
vi.mock('../../data/admin/operations.ts', () => mocks)
vi.mock('../../data/admin/notes.ts', () => ({}))
vi.mock('../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'olle' } }) }))
// The arrow function reads `isAdmin` at each call, so a test can change it before rendering.
vi.mock('../../data/admin/platformAdmins.ts', () => ({ useIsAdmin: () => mocks.isAdmin }))
// The other exports of the module stay real, and only the question to the user is replaced.
vi.mock('../../services/confirm.ts', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  askConfirm: mocks.askConfirm,
}))

beforeEach(() => {
  // This also removes implementations set by an earlier test, so the defaults have to be set after
  // it.
  vi.resetAllMocks()
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
  mocks.isAdmin = true
  mocks.adminRevenue.mockRejectedValue(new Error('No key'))
  mocks.adminOverview.mockResolvedValue({ at: 1, items: [] })
})
afterEach(cleanup)

async function open(path = '/admin') {
  // The asynchronous `act` lets the mocked requests that settle at once update the screen before
  // the test goes on.
  await act(async () => {
    render(
      <MemoryRouter initialEntries={[path]}>
        <LocaleProvider>
          <Routes>
            <Route path="/admin/:tab?" element={<AdminScreen />} />
            <Route path="*" element={<p>Elsewhere</p>} />
          </Routes>
        </LocaleProvider>
      </MemoryRouter>,
    )
  })
}

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }))
  })

/**
 * The key doubles as the fallback title, so a test can find an item on screen by its key.
 */
const item = (key: string, fields: object = {}) => ({
  key,
  priority: 'normal',
  kind: 'newer',
  data: {},
  fallback: { title: key, text: '' },
  ...fields,
})
const overviewOf = (...items: object[]) => ({ at: 1, items }) as unknown as AdminOverview

test('people who are no operators see no tab, whatever the URL', async () => {
  mocks.isAdmin = false
  mocks.adminBootstrap.mockRejectedValueOnce(new Error('There is one already.'))
  // The URL names an existing tab, so the last check proves that its data is not even requested
  // for someone who is no operator.
  await open('/admin/mailReview')
  expect(screen.queryByRole('navigation')).toBeNull()
  await press('Become admin')
  screen.getByText('There is one already.')
  expect(mocks.adminMailReview).not.toHaveBeenCalled()
})

test('an unknown tab shows the list of tabs', async () => {
  await open('/admin/odd')
  const tabs = within(screen.getByRole('navigation')).getAllByRole('link')
  // No tab link is marked as current, and the overview does not load as a substitute for the
  // unknown tab.
  expect(tabs.map((tab) => tab.getAttribute('aria-current')).filter(Boolean)).toEqual([])
  expect(mocks.adminOverview).not.toHaveBeenCalled()
})

test('a decided item disappears at once, and returns only if it recurs', async () => {
  const actions = [
    { id: 'approveImport', callable: 'adminDecideImport', data: { wsId: 'w1' }, confirm: true },
  ]
  // The mock keeps returning 'One' after the approval. Its absence later therefore shows that the
  // screen hides the decided item itself, even when a reload still contains it.
  mocks.adminOverview.mockResolvedValue(overviewOf(item('One', { actions }), item('Two')))
  await open()
  // Declining the confirmation must stop the action before it reaches the backend.
  mocks.askConfirm.mockResolvedValueOnce(false)
  await press('Approve')
  expect(mocks.runAdminAction).not.toHaveBeenCalled()

  mocks.askConfirm.mockResolvedValue(true)
  mocks.runAdminAction.mockRejectedValueOnce(new Error('Decided already.'))
  await press('Approve')
  screen.getByText('Decided already.')
  // A failed action shows its error and does not load the overview again, so the count is still 1.
  // The successful one raises it to 2.
  expect(mocks.adminOverview).toHaveBeenCalledTimes(1)

  await press('Approve')
  expect(mocks.runAdminAction).toHaveBeenLastCalledWith('adminDecideImport', { wsId: 'w1' })
  expect(mocks.adminOverview).toHaveBeenCalledTimes(2)
  expect(screen.queryByText('One')).toBeNull()
  screen.getByText('Two')
  // The item has the same key but now carries `at: 2`, which makes it a new occurrence, so it is
  // shown again.
  mocks.adminOverview.mockResolvedValue(overviewOf(item('One', { at: 2 })))
  await press('Refresh')
  screen.getByText('One')
})

test('only safe URLs from the backend become links', async () => {
  const href = ['javascript:alert(1)', 'https://x.example', 'mailto:bo@gym.se']
  const actions = href.map((address) => ({ id: address, href: address }))
  mocks.adminOverview.mockResolvedValue(overviewOf(item('One', { actions })))
  await open()
  const links = within(screen.getByRole('article')).getAllByRole('link')
  // Only the first address, with the `javascript:` scheme, is dropped. `slice(1)` leaves the
  // `https:` and `mailto:` ones, in the same order.
  expect(links.map((link) => link.getAttribute('href'))).toEqual(href.slice(1))
})

test('only the newest load counts, and a failed one keeps the old data', async () => {
  // Collects the `resolve` function of each load, so the test decides when each one answers: index
  // 0 is the first load and index 1 the one that follows 'Hide 7 days'.
  const answers: ((overview: AdminOverview) => void)[] = []
  mocks.adminOverview.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  await open()
  screen.getByText('Loading the overview')
  expect(screen.getAllByText('·')).toHaveLength(6)
  await act(async () => answers[0]?.(overviewOf(item('One', { actions: [] }))))
  await press('Hide 7 days')
  await act(async () => answers[1]?.(overviewOf(item('Two'))))
  screen.getByText('Two')
  mocks.adminOverview.mockRejectedValue(new Error('Out of reach'))
  await press('Refresh')
  screen.getByText('Out of reach')
  // The failed refresh adds its message but leaves the items of the last successful load on
  // screen.
  screen.getByText('Two')
  // The revenue never loads in these tests (see `beforeEach`).
  await press(/^MRR/)
  screen.getByText('Stripe could not be read: No key')
})

test('the e-mail review is shown even if the paused automations fail to load', async () => {
  const workspace = {
    wsId: 'w1',
    name: 'Salong Saga',
    sending: true,
    campaigns: [{ id: 'c1', name: '', status: 'review', review: ['first_large'], mailable: 1840 }],
    imports: [{ id: 'i1', from: 'csv', status: 'queued' }],
  }
  mocks.adminMailReview.mockResolvedValue({ workspaces: [workspace] })
  // Only the first request for the paused automations fails. The review of the workspaces has to
  // appear next to that error.
  mocks.adminListPausedAutomations.mockRejectedValueOnce(new Error('Too slow'))
  await open('/admin/mailReview')
  screen.getByText('Could not load the paused automations: Too slow')
  screen.getByText(/^Sender: not set up/)
  screen.getByText('Waiting for Brindlemark: first_large')
  screen.getByText(/^csv \(CSV file\): 0 people\. Waiting for approval\./)
  expect(screen.queryByRole('button', { name: 'Refuse' })).toBeNull()

  const sender = { status: 'review', statusReason: 'repeat_pause' }
  mocks.adminMailReview.mockResolvedValue({ workspaces: [{ ...workspace, sender }] })
  // No workspace in the review has the id 'gone', and the automation has no name, so the id itself
  // is what the screen can show.
  const paused = { wsId: 'gone', sequenceId: 's1', name: '', reason: 'bounces', systemic: { why: 'all' } }
  mocks.adminListPausedAutomations.mockResolvedValue({ automations: [paused] })
  await press('Refresh')
  screen.getByText(/^Sender: .* \(two campaigns paused within 30 days\)$/)
  screen.getByText('gone')
  screen.getByText(/\(all\)$/)
  mocks.askConfirm.mockResolvedValue(true)
  await press('Resume')
  expect(mocks.adminResumeSequence).toHaveBeenCalledWith({ wsId: 'gone', sequenceId: 's1' })
})

test('an import without a decision is shown as waiting', async () => {
  const customer = {
    id: 'w1',
    name: 'Salong Saga',
    attention: [],
    channels: { count: 0, problems: [] },
    email: {},
  }
  mocks.adminOverview.mockResolvedValue({ at: 1, customers: [customer] })
  const list = { from: 'csv', people: 30 }
  mocks.adminWorkspaceDetail.mockResolvedValue({
    usage: {},
    email: {},
    imports: [
      { ...list, id: 'i1', list: 'Regulars' },
      { ...list, id: 'i2', list: 'Guests', decision: 'approved', decidedBy: 'olle' },
    ],
  })
  await open()
  await press(/^Customers/)
  await press('Details')
  screen.getByText('Regulars · CSV file · 30 · waiting')
  screen.getByText('Guests · CSV file · 30 · Approved, decided by an admin')
})
