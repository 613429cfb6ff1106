/*
 * Checks which role the select shows while a choice, its save and the live member list disagree.
 * Fake timers step through the waiting time of the card.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { MembersCard } from './MembersCard.tsx'

/**
 * `role` is what the live list reports. It is read at each render, so a change needs a `rerender`
 * to show.
 */
const mocks = vi.hoisted(() => ({ setMemberRole: vi.fn(), role: 'editor' }))

vi.mock('../../../data/workspaces/members.ts', () => ({
  setMemberRole: mocks.setMemberRole,
  useMembers: () => ({ items: [{ id: 'eva', email: 'eva@salong.se', role: mocks.role }], loading: false }),
}))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ isOwner: true }) }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a chosen role is shown until the live list has had time to update, unless the change fails', async () => {
  const card = () => (
    <LocaleProvider>
      <MembersCard wsId="w1" />
    </LocaleProvider>
  )
  const { rerender } = render(card())
  const role = screen.getByRole<HTMLSelectElement>('combobox')
  const choose = async (value: string) => {
    fireEvent.change(role, { target: { value } })
    // 6 seconds are less than the 10 seconds for which a saved choice is kept, so one step leaves
    // it on display and two steps end it.
    await act(() => vi.advanceTimersByTimeAsync(6000))
  }
  mocks.setMemberRole.mockRejectedValueOnce(new Error('No'))
  await choose('owner')
  // A failed save drops the choice without the wait.
  expect(role.value).toBe('editor')

  mocks.setMemberRole.mockResolvedValue(undefined)
  await choose('viewer')
  // The list still reports "editor" here, so this value comes from the choice.
  expect(role.value).toBe('viewer')
  mocks.role = 'viewer'
  rerender(card())
  await act(() => vi.advanceTimersByTimeAsync(6000))
  expect(role.value).toBe('viewer')

  // Another owner has changed the role.
  mocks.role = 'owner'
  // If the choice were still held, it would hide this role.
  rerender(card())
  expect(role.value).toBe('owner')
})
