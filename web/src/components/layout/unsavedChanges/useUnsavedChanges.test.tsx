/*
 * Tests when `useUnsavedChanges` reports a stored change and when it tries to save one. The
 * changes go through the real storage services, while the contexts and the save itself are mocked.
 * Fake timers drive the polling, the delay before reporting and the pauses between tries.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { lockSlot, markVisible } from '../../../services/draftSlots.ts'
import { dropUnsaved, markSubmitted, storeUnsaved } from '../../../services/unsaved.ts'
import { saveUnsavedChanges } from './saveUnsavedChanges.ts'
import { useUnsavedChanges } from './useUnsavedChanges.ts'

/**
 * The two roles matter: changes in `w1` may be saved, while those in `w2` can only be reported.
 */
const workspaces = [
  { id: 'w1', role: 'owner' },
  { id: 'w2', role: 'viewer' },
]

vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ workspaces }) }))
// The mock succeeds without removing anything from storage, so changes stay unsaved and the
// retries go on.
vi.mock('./saveUnsavedChanges.ts', () => ({ saveUnsavedChanges: vi.fn(async () => {}) }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.clearAllMocks()
  vi.useRealTimers()
})

/**
 * With a path, the change counts as submitted.
 */
function keep(name: string, value: object, path?: string) {
  storeUnsaved('saga', name, value)
  if (path) markSubmitted('saga', name, path)
}

/**
 * Runs inside `act`, so that state set by the asynchronous checks is rendered before the next
 * expectation. Zero seconds just flushes pending work.
 */
const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

test('reports only changes that the person believes to be saved, or can no longer reach', async () => {
  keep('tag.w1', { name: 'Vip' }, '/w/w1/chat/settings')
  // Never submitted and in an editable workspace, so it is not reported.
  keep('tag.w1.t1', { changes: { name: 'Ny' } })
  // Never submitted either, but a viewer can no longer save it, so it is.
  keep('tag.w2', { name: 'Gäst' })
  // Left out although `w2` is read-only, because names starting with `manager.` belong to the
  // chats.
  keep('manager.draft.w2', { text: 'Vad ska vi skriva?' })
  keep('newWorkspace', { name: 'Salong' }, '/onboarding')
  keep('idea.w1', { text: 'Höst' }, '/w/w1/manager')
  // The idea was submitted, but stays out of the report while its draft is visible.
  const hide = markVisible('idea.w1')
  const { result } = renderHook(useUnsavedChanges)
  await pass(20)
  expect(result.current).toEqual(['tag.w1', 'tag.w2', 'newWorkspace'])
  hide()
  await pass(20)
  expect(result.current).toContain('idea.w1')
})

test('does not report changes that are open in an editor, or about to be saved', async () => {
  const post = { wsId: 'w1', edit: { baseText: 'Höst' }, before: {} }
  const { result } = renderHook(useUnsavedChanges)
  keep('p1', post, '/w/w1/compose/p1')
  const close = markVisible('p1')
  await lockSlot('saga', 'p1', () => new Promise(() => {}))
  await pass(20)
  expect(result.current).toEqual([])
  expect(saveUnsavedChanges).not.toHaveBeenCalled()

  close()
  await pass(5)
  expect(result.current).toEqual([])
  // A changed text restarts the eight seconds. Six seconds later nothing is reported, although the
  // editor closed eleven seconds ago; after six more, it is.
  keep('p1', { ...post, edit: { baseText: 'Vinter' } }, '/w/w1/compose/p1')
  await pass(6)
  expect(result.current).toEqual([])
  await pass(6)
  expect(result.current).toEqual(['p1'])
  act(() => dropUnsaved('saga', 'p1'))
  await pass(0)
  expect(result.current).toEqual([])
})

test('retries the save of an editor with exponential backoff, and never saves a form by itself', async () => {
  keep('tag.w1', { name: 'Vip' }, '/w/w1/chat/settings')
  renderHook(useUnsavedChanges)
  await pass(60)
  expect(saveUnsavedChanges).not.toHaveBeenCalled()
  // An `edit` together with a `wsId` is what makes a stored value eligible for automatic saving;
  // the form above has neither.
  keep('p1', { wsId: 'w1', edit: {}, before: {} }, '/w/w1/compose/p1')
  keep('p2', { wsId: 'w2', edit: {}, before: {} }, '/w/w2/compose/p2')
  const tries = () => vi.mocked(saveUnsavedChanges).mock.calls.length
  await pass(3)
  await vi.waitFor(() => expect(tries()).toBe(1))
  // `w2` is left out, because a viewer may not edit it.
  expect(saveUnsavedChanges).toHaveBeenCalledWith('saga', [workspaces[0]])
  await pass(60)
  const early = tries()
  // The pauses double from 5 seconds, so tries come about 0, 5, 15, 35 and 75 seconds after the
  // first. Four fall in the first minute and one in the next.
  expect(early).toBeGreaterThan(2)
  await pass(60)
  expect(tries() - early).toBeLessThan(2)
  // Coming online starts a try at once instead of waiting for the pause to end.
  window.dispatchEvent(new Event('online'))
  await pass(0)
  expect(tries()).toBeGreaterThan(early)
})

test('also saves a post that an older build has stored, without a path', async () => {
  // Counts without a path because `edit` differs from `before`. In `p2` they are equal.
  keep('p1', { wsId: 'w1', edit: { baseText: 'Höst' }, before: { baseText: '' } })
  // Only a time was picked, which is not reported.
  keep('p2', {
    wsId: 'w1',
    edit: { baseText: '' },
    before: { baseText: '' },
    time: { when: 'x', stored: '' },
  })
  const { result } = renderHook(useUnsavedChanges)
  await pass(5)
  await vi.waitFor(() => expect(saveUnsavedChanges).toHaveBeenCalled())
  await pass(10)
  expect(result.current).toEqual(['p1'])
})
