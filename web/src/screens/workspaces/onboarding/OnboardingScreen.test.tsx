import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { BrowserRouter, useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { OnboardingScreen } from './OnboardingScreen.tsx'

const mocks = vi.hoisted(() => ({
  workspaces: [] as object[],
  access: {} as Record<string, object>,
}))

vi.mock('../../../context/AuthContext.tsx', () => ({
  useAuth: () => ({ user: { uid: 'eva', emailVerified: true } }),
}))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ workspaces: mocks.workspaces }),
}))
vi.mock('../../../context/accountOperations.ts', () => ({}))
vi.mock('../../../data/admin/platformAdmins.ts', () => ({ useIsAdmin: () => false }))
vi.mock('../../../data/workspaces/members.ts', () => ({}))
vi.mock('../../../data/workspaces/seedIndustry.ts', () => ({}))
vi.mock('../../../data/workspaces/workspaces.ts', () => ({ WORKSPACE_NAME_INPUT: {} }))
vi.mock('../../../services/useLiveDocument.ts', () => ({
  useLiveDocument: (path: string, { toItem }: { toItem: (stored: unknown) => unknown }) => {
    const { stored, ...answer } = { stored: undefined, loading: false, error: null, ...mocks.access[path] }
    return answer.loading || answer.error ? answer : { ...answer, item: toItem(stored) }
  },
}))

vi.mock('../../../services/reachability.ts', () => ({
  useIsUnreachable: () => true,
  useReconnectCount: () => 0,
}))

const CurrentPath = () => <p>{useLocation().pathname}</p>

const lost = { uid: 'eva', id: 'w1', name: 'Salong Saga' }

function visit(state?: object) {
  window.history.replaceState({ usr: state }, '', '/onboarding')
  const page = () => (
    <LocaleProvider>
      <BrowserRouter>
        <OnboardingScreen />
        <CurrentPath />
      </BrowserRouter>
    </LocaleProvider>
  )
  const { rerender } = render(page())
  return (workspaces: object[]) => {
    mocks.workspaces = workspaces
    rerender(page())
  }
}

beforeEach(() => {
  cleanup()
  localStorage.clear()
  mocks.workspaces = []
  mocks.access = { 'config/signup': { stored: { mode: 'open' } } }
})

const REFUSED = { error: new Error('No') }
const SILENT = { loading: true }
const APPROVAL = { stored: { mode: 'approval' } }

test.each([
  ['Try again', REFUSED, {}],
  ['Try again', SILENT, {}],
  ['Try again', APPROVAL, REFUSED],
  ['Ask for access', APPROVAL, {}],
  ['Create workspace', APPROVAL, { stored: { status: 'approved' } }],
  ['Create workspace', { stored: { mode: 'open' } }, REFUSED],
])('the access form appears only if the user is known to need it: "%s"', (button, signup, request) => {
  mocks.access = { 'config/signup': signup, 'accessRequests/eva': request }
  visit()
  expect(screen.getByRole('button', { name: button })).toBeTruthy()
})

test('a user who regains access returns to the workspace, unless they have begun to create a new one', async () => {
  const again = [{ id: 'w1', name: 'Salong Saga' }]
  const list = visit({ lost })
  expect(screen.getByText(/no longer a member/)).toBeTruthy()
  list(again)
  await screen.findByText('/w/w1/dashboard')
  cleanup()

  mocks.workspaces = []
  const listAgain = visit({ lost })
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Umeå Gym' } })
  listAgain(again)
  expect(screen.queryByText(/no longer a member/)).toBeNull()
  expect(screen.getByText('/onboarding')).toBeTruthy()
})
