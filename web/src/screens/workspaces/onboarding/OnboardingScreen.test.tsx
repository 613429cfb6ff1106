/*
 * Renders the onboarding screen for a confirmed user without workspaces, and checks which button
 * appears for different answers about sign-up and about the user's own request.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { OnboardingScreen } from './OnboardingScreen.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factories share with the test
 * must be hoisted too.
 */
const mocks = vi.hoisted(() => ({
  access: {} as Record<string, object>,
}))

vi.mock('../../../context/AuthContext.tsx', () => ({
  useAuth: () => ({ user: { uid: 'eva', emailVerified: true } }),
}))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ workspaces: [] }),
}))
vi.mock('../../../context/accountOperations.ts', () => ({}))
vi.mock('../../../data/admin/platformAdmins.ts', () => ({ useIsAdmin: () => false }))
vi.mock('../../../data/workspaces/members.ts', () => ({}))
vi.mock('../../../data/workspaces/seedIndustry.ts', () => ({}))
vi.mock('../../../data/workspaces/workspaces.ts', () => ({ WORKSPACE_NAME_INPUT: {} }))
vi.mock('../../../services/useLiveDocument.ts', () => ({
  useLiveDocument: (path: string, { toItem }: { toItem: (stored: unknown) => unknown }) => {
    // The defaults describe a finished answer without a stored document, so `{}` in a row means
    // that no request exists.
    const { stored, ...answer } = { stored: undefined, loading: false, error: null, ...mocks.access[path] }
    return answer.loading || answer.error ? answer : { ...answer, item: toItem(stored) }
  },
}))

vi.mock('../../../services/reachability.ts', () => ({
  // Makes silence from the server show the notice with its button instead of a spinner.
  useIsUnreachable: () => true,
  useReconnectCount: () => 0,
}))

beforeEach(() => {
  // Several rows expect the same button, so one left over from an earlier row would disturb the
  // query.
  cleanup()
  localStorage.clear()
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
  // Set before rendering, because the mocked hook looks up its path here during the render.
  mocks.access = { 'config/signup': signup, 'accessRequests/eva': request }
  render(
    <LocaleProvider>
      <MemoryRouter>
        <OnboardingScreen />
      </MemoryRouter>
    </LocaleProvider>,
  )
  expect(screen.getByRole('button', { name: button })).toBeTruthy()
})
