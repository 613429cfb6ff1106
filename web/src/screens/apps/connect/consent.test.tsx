/*
 * Tests the consent form against mocked calls for loading the app, approving, denying and leaving
 * the page. The tests drive it through its buttons and then check what was sent and where the
 * browser would go. Each one starts from an unverified app and three workspaces, two of them
 * owned, and changes only what it needs.
 */
import '../../../i18n/brandTexts.ts'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ConsentForm } from './ConsentForm.tsx'

/**
 * Hoisted because the mock factories below read these functions as soon as they run, which is
 * before ordinary constants of the module exist.
 */
const mocks = vi.hoisted(() => ({
  client: vi.fn(),
  approve: vi.fn(),
  deny: vi.fn(),
  leave: vi.fn(),
  workspaces: [] as { id: string; name?: string; role: string }[],
}))

vi.mock('../../../data/apps/mcpConnect.ts', () => ({
  mcpOAuthClient: mocks.client,
  mcpOAuthApprove: mocks.approve,
  mcpOAuthDeny: mocks.deny,
}))
// Keeps the real module apart from replaceLocation, so that no test navigates away and the target
// can be checked.
vi.mock('../../../services/nativeBridge.ts', async (load) => ({
  ...(await load<object>()),
  replaceLocation: mocks.leave,
}))
vi.mock('../../../context/AuthContext.tsx', () => ({ useAuth: () => ({ signOut: vi.fn() }) }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ workspaces: mocks.workspaces, loading: false, unreachable: false }),
}))

const REQUEST = {
  clientId: 'app',
  redirectUri: 'https://app.se/back',
  codeChallenge: 'abc',
  codeChallengeMethod: 'S256',
  state: 's',
  scope: 'publish',
} as const

/**
 * Builds new elements for each call, so that a rerender reads the changed workspaces. The router
 * starts at the window's own path, which keeps the two in agreement.
 */
const form = () => (
  <LocaleProvider>
    <MemoryRouter initialEntries={[window.location.pathname]}>
      <ConsentForm request={REQUEST} />
    </MemoryRouter>
  </LocaleProvider>
)

/**
 * Focuses the button like a real click, which `fireEvent.click` doesn't. A focused `BusyButton` never has the attribute
 * `disabled`, so it has to ignore clicks itself.
 */
async function press(name: string) {
  // Waits for the button, since the form shows a spinner until the app has loaded.
  const button = await screen.findByRole('button', { name })
  act(() => button.focus())
  fireEvent.click(button)
}

beforeEach(() => {
  cleanup()
  // Has to come before the default answer below, because it removes implementations as well as
  // recorded calls.
  vi.resetAllMocks()
  mocks.client.mockResolvedValue({ name: 'Helper', redirectHost: 'app.se', verified: false })
  // The first is not owned and must never be offered. The last has no name, so its id is shown
  // instead.
  mocks.workspaces = [
    { id: 'w1', name: 'Gym', role: 'editor' },
    { id: 'w2', name: 'Salong', role: 'owner' },
    { id: 'w3', role: 'owner' },
  ]
})

test('an unverified app starts with the scope "draft", in a workspace that the user owns', async () => {
  mocks.approve.mockResolvedValue({ redirect: 'https://app.se/back?code=1' })
  const { rerender } = render(form())
  const picker = await screen.findByRole('combobox')
  expect(Array.from(picker.children, ({ textContent }) => textContent)).toEqual(['Salong', 'w3'])
  expect(screen.getByRole('radio', { name: /Drafts only/ })).toHaveProperty('checked', true)

  // The user selects a workspace, then loses access to it.
  fireEvent.change(picker, { target: { value: 'w3' } })
  // Drops w3, the picked workspace, so the approval has to fall back to w2.
  mocks.workspaces = mocks.workspaces.slice(0, 2)
  rerender(form())
  await press('Allow')
  // The request asks for "publish", so the scope is taken out and expected as "draft", while the
  // other fields must arrive unchanged.
  const { scope, ...requestFields } = REQUEST
  expect(mocks.approve.mock.calls).toEqual([[{ ...requestFields, scope: 'draft', wsId: 'w2' }]])
  await waitFor(() => expect(mocks.leave.mock.calls).toEqual([['https://app.se/back?code=1']]))

  // The form stays locked after a successful answer, so neither click may send anything: approve
  // remains at one call and deny at none.
  await press('Allow')
  await press('Cancel')
  expect([mocks.approve.mock.calls.length, mocks.deny.mock.calls.length]).toEqual([1, 0])
})

test('the page redirects only to http(s) addresses, and works again after a failure', async () => {
  // The first click fails, and later ones succeed with an address that is not a web link.
  mocks.deny
    .mockRejectedValueOnce(new Error('Try again.'))
    .mockResolvedValue({ redirect: 'javascript:alert(1)' })
  render(form())
  await press('Cancel')
  expect((await screen.findByRole('alert')).textContent).toBe('Try again.')
  // The button ignores clicks until shortly after the message appears.
  await new Promise((resolve) => setTimeout(resolve, 0))
  await press('Cancel')
  await screen.findByText(/missing something/)
  // Denying worked the second time, but its address was refused, so the page must not have been
  // left.
  expect(mocks.leave).not.toHaveBeenCalled()
})

test('a user without a workspace of their own can only cancel, and an unknown app gets no buttons', async () => {
  // Leaves only the workspace where the user is an editor.
  mocks.workspaces = mocks.workspaces.slice(0, 1)
  render(form())
  await screen.findByText(/Only the owner/)
  expect(screen.queryByRole('button', { name: 'Allow' })).toBeNull()

  // Removes the first form, as the queries search the whole document and would find its buttons
  // too.
  cleanup()
  mocks.client.mockRejectedValue(new Error('Brindlemark does not know this app.'))
  render(form())
  await screen.findByText('Brindlemark does not know this app.')
  screen.getByRole('heading', { name: 'The link did not work' })
  expect(screen.queryAllByRole('button')).toEqual([])
})
