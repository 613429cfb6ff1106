/*
 * Tests the admin tabs against mocked backend operations, and a few pure helpers directly. All
 * operations and the confirmation come from the shared `mocks`, which are reset and given their
 * defaults before each test. A test sets its answers first, then renders a tab with `open`, and
 * works it through `press` and `type`, which find elements by their accessible names. Answers set
 * with a `Once` method are used up before the default, so their order must follow the order of the
 * calls.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import '../../i18n/adminTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { AdminsTab } from './AdminsTab.tsx'
import { AccessTab } from './access/AccessTab.tsx'
import { cacheHitShare, formatUsd } from './aiCost.ts'
import { PagesAdminTab } from './pages/PagesAdminTab.tsx'
import { filterBacklog } from './roadmap/BacklogCard.tsx'
import { UsersTab } from './UsersTab.tsx'
import { WorkspacesTab } from './WorkspacesTab.tsx'

/**
 * Vitest moves `vi.mock` calls above the imports. `vi.hoisted` moves this object along with them,
 * so that it exists when the factories read it.
 */
const mocks = vi.hoisted(() => ({
  adminListWorkspaces: vi.fn(),
  adminTransferOwnership: vi.fn(),
  adminSetWorkspacePages: vi.fn(),
  adminSetWorkspaceSuspended: vi.fn(),
  adminDeleteWorkspace: vi.fn(),
  adminListUsers: vi.fn(),
  adminDeleteUser: vi.fn(),
  adminListAdmins: vi.fn(),
  adminAddAdmin: vi.fn(),
  adminRemoveAdmin: vi.fn(),
  adminListAccessRequests: vi.fn(),
  adminSetSignupMode: vi.fn(),
  adminSetAccess: vi.fn(),
  adminListPages: vi.fn(),
  adminTakeDownPage: vi.fn(),
  adminHandlePageReport: vi.fn(),
  askConfirm: vi.fn(),
}))
vi.mock('../../data/admin/operations.ts', () => mocks)
vi.mock('../../data/admin/notes.ts', () => ({}))
// The operator is `olle` in each test, and the test of the user and admin lists depends on that
// uid.
vi.mock('../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'olle' } }) }))
vi.mock('../../services/confirm.ts', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  askConfirm: mocks.askConfirm,
  // Leads to the same mock as `askConfirm`, so one default answers both, and a test can check the
  // message.
  confirmDelete: (_t: unknown, message: string) => mocks.askConfirm({ message }),
}))

beforeEach(() => {
  // Also drops answers that an earlier test queued but didn't use. The defaults must come after
  // it, or they would be lost.
  vi.resetAllMocks()
  localStorage.clear()
  mocks.askConfirm.mockResolvedValue(true)
  const { adminAddAdmin, adminSetAccess, adminTakeDownPage } = mocks
  // These three resolve to an empty object. The other operations return a bare `undefined` until a
  // test gives them an answer.
  for (const operation of [adminAddAdmin, adminSetAccess, adminTakeDownPage]) operation.mockResolvedValue({})
})
afterEach(cleanup)

/**
 * The asynchronous `act` lets mocks that have already resolved reach the screen before `open`
 * returns.
 */
const open = (Tab: () => React.ReactNode) =>
  act(async () => {
    render(
      <MemoryRouter>
        <LocaleProvider>
          <Tab />
        </LocaleProvider>
      </MemoryRouter>,
    )
  })

/**
 * `getByRole` throws unless exactly one button matches, so each press also checks that. `within_`
 * narrows the search to a row or dialog where the name occurs more than once.
 */
const press = (name: string | RegExp, within_: HTMLElement = document.body) =>
  act(async () => {
    fireEvent.click(within(within_).getByRole('button', { name }))
  })
const type = (name: string | RegExp, value: string) =>
  fireEvent.change(screen.getByLabelText(name), { target: { value } })

const workspace = (fields: object = {}) => ({
  id: 'w1',
  name: 'Salong Saga',
  ownerUid: 'saga',
  memberCount: 2,
  channelCount: 1,
  postCount: 3,
  suspended: false,
  brindlemail: true,
  pages: true,
  ...fields,
})

test('workspaces are transferred, reactivated and deleted only after the operator confirms', async () => {
  // Without a name, the row has to be found by its owner `saga`, and the question before the
  // deletion has to name the id `w1`.
  mocks.adminListWorkspaces.mockResolvedValue({ items: [workspace({ name: '', suspended: true })] })
  await open(WorkspacesTab)
  const row = screen.getByRole('row', { name: /saga/ })
  const [prompt, alert] = [vi.fn(), vi.fn()]
  vi.stubGlobal('prompt', prompt)
  vi.stubGlobal('alert', alert)
  // `prompt` returns `null` when it is canceled. Neither that nor blank text may reach the
  // backend.
  for (const answer of [null, '  ']) {
    prompt.mockReturnValueOnce(answer)
    await press('Make owner', row)
  }
  expect(mocks.adminTransferOwnership).not.toHaveBeenCalled()
  prompt.mockReturnValueOnce(' bo@salong.se ')
  mocks.adminTransferOwnership.mockRejectedValueOnce(new Error('Nobody here.'))
  await press('Make owner', row)
  expect(mocks.adminTransferOwnership).toHaveBeenCalledWith({ wsId: 'w1', email: 'bo@salong.se' })
  screen.getByText('Nobody here.')
  // A failed transfer doesn't load the list again: the one call is from opening the tab.
  expect(mocks.adminListWorkspaces).toHaveBeenCalledTimes(1)

  mocks.adminSetWorkspaceSuspended.mockResolvedValueOnce({ drafted: 3 })
  await press('Reactivate', row)
  expect(alert).toHaveBeenCalledWith(expect.stringContaining(': 3.'))
  expect(screen.queryByText('Nobody here.')).toBeNull()

  await press('Delete workspace', row)
  expect(mocks.askConfirm).toHaveBeenLastCalledWith({ message: expect.stringContaining('"w1"') })
  expect(mocks.adminDeleteWorkspace).toHaveBeenCalledWith({ wsId: 'w1' })
  vi.unstubAllGlobals()
})

test('operators cannot delete themselves from the lists of users and admins', async () => {
  const user = (uid: string) => ({
    uid,
    email: `${uid}@a.se`,
    displayName: '',
    workspaceIds: [],
    isAdmin: true,
  })
  mocks.adminListUsers.mockResolvedValue({ items: [user('olle'), user('eva')] })
  await open(UsersTab)
  expect(screen.getAllByRole('button', { name: 'Delete user' })).toHaveLength(1)
  // Two tabs are rendered in this test. Without this, the queries below would also search the
  // first one.
  cleanup()
  mocks.adminListAdmins.mockResolvedValue({ items: [{ uid: 'olle', email: 'olle@a.se' }, { uid: 'eva' }] })
  await open(AdminsTab)
  screen.getByText('olle · You')
  // Finds exactly one button for two admins, so the operator's own row has none.
  await press('Remove')
  expect(mocks.adminRemoveAdmin).toHaveBeenCalledWith({ uid: 'eva' })

  const field = /Email address of somebody/
  type(field, 'bo@a.se')
  // Only the first try fails; the second gets the default from `beforeEach`. The address must
  // survive the failure, so that it needn't be typed again, and is cleared after the success.
  mocks.adminAddAdmin.mockRejectedValueOnce(new Error('No account.'))
  await press('Add admin')
  screen.getByText('No account.')
  expect(screen.getByLabelText(field)).toHaveProperty('value', 'bo@a.se')
  await press('Add admin')
  expect(screen.getByLabelText(field)).toHaveProperty('value', '')
})

test('access is decided with the request status that the operator saw', async () => {
  let answer: (given: object) => void = () => {}
  // This promise stays open until `answer` is called, so the checks below see the tab while it
  // loads: no text about an empty list, and no way to save yet.
  mocks.adminListAccessRequests.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await open(AccessTab)
  expect(screen.queryByText('Nothing here yet.')).toBeNull()
  const save = () => screen.getByRole('button', { name: 'Save' })
  expect(save()).toHaveProperty('disabled', true)
  const request = (uid: string, status: string) => ({ uid, name: uid, status })
  const items = [request('maja', 'pending'), request('bo', 'odd'), request('eva', 'approved')]
  mocks.adminListAccessRequests.mockResolvedValue({ mode: 'open', items })
  await act(async () => answer({ mode: 'open', items }))

  type('Sign-up', 'approval')
  await press('Save')
  expect(mocks.adminSetSignupMode).toHaveBeenCalledWith({ mode: 'approval' })
  await press('Decline')
  expect(mocks.adminSetAccess).toHaveBeenLastCalledWith({ uid: 'maja', status: 'rejected', from: 'pending' })
  await press('All (3)')
  const odd = within(screen.getByRole('row', { name: /odd/ })).getAllByRole('button')
  // A request with an unknown status can be approved or put back, but `Decline` isn't offered.
  expect(odd.map(({ textContent }) => textContent)).toEqual(['Approve', 'Back to waiting'])
  // Still 0 after the decline, because the mocked list keeps returning the same three requests.
  await press('Declined (0)')
  screen.getByText('Nothing here yet.')
  type('Let somebody in', ' kim@a.se ')
  await press('Approve')
  // Someone let in by address has no request on the screen, so no `from` is sent.
  expect(mocks.adminSetAccess).toHaveBeenLastCalledWith({ email: 'kim@a.se', status: 'approved' })
})

test('a page is taken down for one of ten reasons, and an error stays visible until the next refresh', async () => {
  const page = { key: 'w1.p1', title: '', wsId: 'w1', wsName: '', kind: 'odd' }
  // The code `odd` is unknown, so the page shows a general reason, followed by the operator's own
  // words.
  const down = { takenDown: true, takenDownCode: 'odd', takenDownReason: 'Said so.', takenDownBy: 'auto' }
  const items = [
    { ...page, takenDown: false },
    { ...page, ...down, key: 'w1.p2', takenDownLinks: ['http://a', 'http://b'] },
  ]
  // Neither this `javascript:` address nor the flagged ones may become a link, which the count of
  // links below checks.
  const reports = [{ id: 'r1', url: 'javascript:alert(1)', reason: 'spam', details: '', email: '', at: 1 }]
  mocks.adminListPages.mockResolvedValue({ items, reports })
  await open(PagesAdminTab)
  screen.getByText('Why: The page broke the rules for pages in our terms. Said so.')
  screen.getByText('Flagged: http://a, http://b')
  expect(screen.queryAllByRole('link')).toEqual([])

  // This error comes first and must outlast the takedown that follows. Only `Refresh` removes it.
  mocks.adminHandlePageReport.mockRejectedValueOnce(new Error('Not now.'))
  await press('Mark as handled')
  await press('Take down')
  const dialog = screen.getByRole('dialog')
  expect(within(dialog).getAllByRole('option')).toHaveLength(10)
  // The first try fails and leaves the dialog open with the error in it. The second succeeds and
  // closes it.
  mocks.adminTakeDownPage.mockRejectedValueOnce(new Error('Gone.'))
  await press('Take down', dialog)
  within(dialog).getByText('Gone.')
  await press('Take down', dialog)
  // No reason is picked in this test, so `phishing` is the one that the dialog starts with.
  const takeDownArgument = { key: 'w1.p1', down: true, code: 'phishing', reason: '' }
  expect(mocks.adminTakeDownPage).toHaveBeenLastCalledWith(takeDownArgument)
  expect(screen.queryByRole('dialog')).toBeNull()
  screen.getByText('Not now.')
  await press('Refresh')
  expect(screen.queryByText('Not now.')).toBeNull()
})

test('costs and shares are written the same in every language', () => {
  expect([formatUsd(0.12346, 4), formatUsd(), formatUsd(1234.5)]).toEqual(['$0.1235', '$0.00', '$1234.50'])
  // 300 of 300 + 100 + 100 input tokens were read from the cache, which is 60%. Output tokens
  // don't count, so the next case has no input to divide by and gives an empty text.
  expect(cacheHitShare({ cacheReadTokens: 300, inputTokens: 100, cacheWriteTokens: 100 })).toBe('60%')
  expect(cacheHitShare({ outputTokens: 5 })).toBe('')
})

test('the backlog search ignores case and surrounding spaces', () => {
  const items = [
    { status: 'blocked', text: 'Phone Apps' },
    { status: 'odd', text: 'API' },
  ]
  const sections = [{ title: 'One', items }]
  expect(filterBacklog(sections, 'all', '  ')).toEqual(sections)
  // The search becomes "app", which is in "phone apps". "API" fails on both the status and the
  // text.
  expect(filterBacklog(sections, 'blocked', ' aPP ')).toEqual([{ title: 'One', items: items.slice(0, 1) }])
  expect(filterBacklog(sections, 'open', '')).toEqual([])
})
