/*
 * Tests the workspace provider together with the real locale provider, without a server. The mock
 * of `subscribeWithGrace` keeps each callback in `listeners` under its document path, and
 * `sendSnapshot` calls it as if the server had answered. `WorkspaceList` shows the context as the
 * text of a button, whose click chooses Swedish.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../i18n/LocaleProvider.tsx'
import { CHOSEN_LOCALE } from '../i18n/locales.ts'
import { useT } from '../i18n/useT.ts'
import { saveLocale } from './userDoc.ts'
import { useWorkspace, WorkspaceProvider } from './WorkspaceContext.tsx'

type OnSnapshot = (
  snapshot: { exists: () => boolean; data: () => unknown },
  flags: { timedOut: boolean },
) => void

/**
 * Hoisted so that it exists before the mock factories, which vitest moves above the imports.
 */
const listeners = vi.hoisted(() => new Map<string, OnSnapshot>())
vi.mock('firebase/firestore', () => ({
  // A document reference becomes a plain path such as `workspaces/w1`, which is also the key in
  // `listeners`.
  doc: (_: unknown, ...path: string[]) => path.join('/'),
  updateDoc: vi.fn(),
}))
vi.mock('../services/database.ts')
vi.mock('../services/subscribeWithGrace.ts', () => ({
  subscribeWithGrace(path: string, onSnapshot: OnSnapshot) {
    listeners.set(path, onSnapshot)
    // Unsubscribing does nothing, so a callback stays in the map until the same path is subscribed
    // to again.
    return () => {}
  },
}))
vi.mock('./AuthContext.tsx')
vi.mock('./userDoc.ts', () => ({
  userDoc: (uid: string) => `users/${uid}`,
  saveLocale: vi.fn(async () => {}),
}))

/** Without `data`, simulates a listener that timed out before the record arrived. */
const sendSnapshot = (path: string, data: object | undefined) =>
  act(async () => {
    const snapshot = { exists: () => data !== undefined, data: () => data }
    listeners.get(path)?.(snapshot, { timedOut: data === undefined })
  })

function WorkspaceList() {
  const { workspaces, unreachable } = useWorkspace()
  const { setLocale } = useT()
  return (
    <button type="button" onClick={() => setLocale('sv')}>
      {workspaces.map(({ id, role }) => `${id}:${role}`).join()}
      {unreachable && '…'}
    </button>
  )
}

const renderProvider = () =>
  render(
    <LocaleProvider>
      <WorkspaceProvider>
        <WorkspaceList />
      </WorkspaceProvider>
    </LocaleProvider>,
  )
const listedText = () => screen.getByRole('button').textContent

beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
})
afterEach(cleanup)

test('an owner whose role loads late is never treated as a viewer', async () => {
  renderProvider()
  // Must come first: the provider subscribes to `w1` and to the membership only once the user
  // document lists the workspace, and `sendSnapshot` ignores a path without a listener.
  await sendSnapshot('users/saga', { locale: 'en', workspaceIds: ['w1'] })
  await sendSnapshot('workspaces/w1/members/saga', undefined)
  await sendSnapshot('workspaces/w1', { name: 'Salong Saga' })
  // The name has arrived but the role is unknown, so the workspace is held back, and the timed-out
  // membership makes `unreachable` true.
  expect(listedText()).toBe('…')
  await sendSnapshot('workspaces/w1/members/saga', { role: 'owner' })
  expect(listedText()).toBe('w1:owner')
})

test('a chosen language is saved in the user document, once', async () => {
  renderProvider()
  await sendSnapshot('users/saga', { locale: 'en' })
  expect(saveLocale).not.toHaveBeenCalled()
  await act(async () => screen.getByRole('button').click())
  expect(saveLocale).toHaveBeenCalledExactlyOnceWith('saga', 'sv')
  // Another device saves its own language, which this one must not overwrite.
  await sendSnapshot('users/saga', { locale: 'sv' })
  // The document differs from the chosen `sv` again. Still nothing is written, since the effect
  // depends on whether a saved language is loaded, not on which one.
  await sendSnapshot('users/saga', { locale: 'en' })
  expect(saveLocale).toHaveBeenCalledTimes(1)
})

// The columns are the title, the choice stored on this device, the language in the user document
// and the expected number of writes.
test.each([
  ['an earlier choice on this device is saved', 'sv', 'en', 1],
  ['a language that is already saved is not written again', 'sv', 'sv', 0],
  ['a device without a choice changes nothing', null, 'sv', 0],
])('%s', async (_, chosen, recorded, writes) => {
  if (chosen) localStorage.setItem(CHOSEN_LOCALE, chosen)
  renderProvider()
  await sendSnapshot('users/saga', { locale: recorded })
  expect(saveLocale).toHaveBeenCalledTimes(writes)
})
