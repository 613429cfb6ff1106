/*
 * Runs the invitation hooks in a browser router and reads their state and the current path from
 * the text they render. The accept call, the signed-in user and the workspace list come from
 * shared mocks, which a test sets before it mounts. `cleanup` unmounts the page but keeps the URL
 * and local storage, so several visits in one test can build on each other.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode } from 'react'
import { BrowserRouter, useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { rememberInvite, storedInvite } from './storedInvite.ts'
import { useEnterWorkspace } from './useEnterWorkspace.ts'
import { useInvite } from './useInvite.ts'

/**
 * `vi.mock` factories run before ordinary module code, so what they refer to has to be created by
 * `vi.hoisted`. The user and the workspaces are read at each hook call, which lets a test replace
 * them between renders.
 */
const mocks = vi.hoisted(() => ({
  acceptInvite: vi.fn(),
  auth: { user: { uid: 'eva', emailVerified: true }, refreshUser: vi.fn() },
  workspaces: [] as { id: string }[],
}))

vi.mock('../../../data/workspaces/members.ts', () => ({ acceptInvite: mocks.acceptInvite }))
vi.mock('../../../context/AuthContext.tsx', () => ({ useAuth: () => mocks.auth }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ workspaces: mocks.workspaces }),
}))

/**
 * Passes the accepted workspace id on to the hook that opens it. The button exists only if there
 * is both an error and a retry, and its label is the error text.
 */
function Visitor() {
  const { state, wsId, error, retry } = useInvite()
  useEnterWorkspace(wsId)
  return (
    <>
      <p>
        {state} {useLocation().pathname}
      </p>
      {error && retry && (
        <button type="button" onClick={retry}>
          {error}
        </button>
      )}
    </>
  )
}

/**
 * Strict mode runs the effects twice on mount, so the tests also prove that doubled effects lead
 * to a single accept call. This is a function because `rerender` needs new elements to render the
 * hooks again.
 */
const visitor = () => (
  <StrictMode>
    <LocaleProvider>
      <BrowserRouter>
        <Visitor />
      </BrowserRouter>
    </LocaleProvider>
  </StrictMode>
)

function visit(path: string) {
  window.history.replaceState(null, '', path)
  return render(visitor())
}

beforeEach(() => {
  cleanup()
  localStorage.clear()
  mocks.acceptInvite.mockReset().mockResolvedValue({ wsId: 'w1' })
  mocks.auth.user = { uid: 'eva', emailVerified: true }
  // The refreshed user is a new object with the same values, so effects that depend on `uid` and
  // `emailVerified` must not run again.
  mocks.auth.refreshUser.mockImplementation(async () => {
    mocks.auth.user = { ...mocks.auth.user }
  })
  mocks.workspaces = []
})

test('an invitation is accepted once, and its workspace opens when it is listed', async () => {
  const { rerender } = visit('/onboarding?invite=T')
  await screen.findByText('joined /onboarding')
  expect(mocks.acceptInvite.mock.calls).toEqual([[{ token: 'T' }]])
  expect(storedInvite('eva', Date.now())).toBeNull()
  mocks.workspaces = [{ id: 'w1' }]
  rerender(visitor())
  await screen.findByText('joined /w/w1/dashboard')
})

test('a failed invitation can be retried unless that is pointless, and stays in the URL', async () => {
  const refuse = (code: string) => Object.assign(new Error('No'), { code })
  // Only the first call fails. The click on the button then gets the default answer from
  // `beforeEach` and joins.
  mocks.acceptInvite.mockRejectedValueOnce(refuse('functions/internal'))
  visit('/onboarding?invite=T')
  fireEvent.click(await screen.findByRole('button', { name: 'No' }))
  await screen.findByText('joined /onboarding')
  cleanup()

  rememberInvite('eva', 'T', Date.now())
  // This code makes the invitation dead: it leaves the storage and offers no retry. The token
  // still ends up in the URL, although the visit started without it.
  mocks.acceptInvite.mockRejectedValueOnce(refuse('functions/permission-denied'))
  visit('/onboarding')
  await screen.findByText('failed /onboarding')
  expect(screen.queryByRole('button')).toBeNull()
  expect([window.location.search, storedInvite('eva', Date.now())]).toEqual(['?invite=T', null])
})

test('an invitation waits until the e-mail address is confirmed, even in another tab', async () => {
  mocks.auth.user = { uid: 'eva', emailVerified: false }
  visit('/onboarding?invite=T')
  await screen.findByText('pending /onboarding')
  expect(mocks.acceptInvite).not.toHaveBeenCalled()
  cleanup()

  mocks.auth.user = { uid: 'eva', emailVerified: true }
  // `new=1` skips the stored invitation without deleting it, so the plain visit afterwards still
  // finds the token from the first, unconfirmed visit.
  visit('/onboarding?new=1')
  await screen.findByText('none /onboarding')
  cleanup()
  visit('/onboarding')
  await screen.findByText('joined /onboarding')
  expect(mocks.acceptInvite.mock.calls).toEqual([[{ token: 'T' }]])
})
