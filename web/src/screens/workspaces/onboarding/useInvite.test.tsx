import { cleanup, render, screen } from '@testing-library/react'
import { StrictMode } from 'react'
import { MemoryRouter, useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { storedInvite } from './storedInvite.ts'
import { useInvite } from './useInvite.ts'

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

function Visitor() {
  const { state } = useInvite()
  return (
    <p>
      {state} {useLocation().pathname}
    </p>
  )
}

/** As in development, where every effect runs twice. */
const visitor = (path: string) => (
  <StrictMode>
    <MemoryRouter initialEntries={[path]}>
      <Visitor />
    </MemoryRouter>
  </StrictMode>
)

beforeEach(() => {
  cleanup()
  localStorage.clear()
  mocks.acceptInvite.mockReset().mockResolvedValue({ wsId: 'w1' })
  mocks.auth.user = { uid: 'eva', emailVerified: true }
  mocks.auth.refreshUser.mockImplementation(async () => {
    mocks.auth.user = { ...mocks.auth.user }
  })
  mocks.workspaces = []
})

test('an invitation is accepted once, and its workspace opens when it is listed', async () => {
  const { rerender } = render(visitor('/onboarding?invite=T'))
  await screen.findByText('joined /onboarding')
  expect(mocks.acceptInvite.mock.calls).toEqual([[{ token: 'T' }]])
  expect(storedInvite('eva', Date.now())).toBeNull()
  mocks.workspaces = [{ id: 'w1' }]
  rerender(visitor('/onboarding?invite=T'))
  await screen.findByText('joined /w/w1/dashboard')
})

test('it waits for the address to be confirmed, even in another tab', async () => {
  mocks.auth.user = { uid: 'eva', emailVerified: false }
  render(visitor('/onboarding?invite=T'))
  await screen.findByText('pending /onboarding')
  expect(mocks.acceptInvite).not.toHaveBeenCalled()
  cleanup()

  mocks.auth.user = { uid: 'eva', emailVerified: true }
  render(visitor('/onboarding?new=1'))
  await screen.findByText('none /onboarding')
  cleanup()
  render(visitor('/onboarding'))
  await screen.findByText('joined /onboarding')
  expect(mocks.acceptInvite.mock.calls).toEqual([[{ token: 'T' }]])
})
