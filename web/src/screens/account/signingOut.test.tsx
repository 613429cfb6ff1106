/*
 * Checks that signing out asks for confirmation while something would be lost, from two different
 * buttons. Each case names the content to render, the button to press, a function that begins the
 * endangered work and the question expected in the dialog. The test first cancels and checks that
 * nothing changed, then confirms and expects one sign-out. Firebase and the server are mocked,
 * while the unsaved texts, the running work and the import session are the real modules.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { signOut } from 'firebase/auth'
import type { ReactElement } from 'react'
import { BrowserRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { ConfirmHost } from '../../components/dialogs/ConfirmHost.tsx'
import { AuthProvider } from '../../context/AuthContext.tsx'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { runBlockingUnload } from '../../services/runningWork.ts'
import { hasUnsaved, storeUnsaved } from '../../services/unsaved.ts'
import { getImportSession, startImportSession } from '../inbox/contactImport/importSession.ts'
import { OtherAccountButton } from '../workspaces/onboarding/gate/OtherAccountButton.tsx'
import { VerifyEmailScreen } from './emailActions/VerifyEmailScreen.tsx'

/**
 * `vi.mock` factories are moved above the imports, so the user they share must be hoisted as well.
 */
const saga = vi.hoisted(() => ({ uid: 'saga', email: 'saga@salong.se', providerData: [] }))
vi.mock('firebase/auth', () => ({
  // The listener is told about the user at once, so the provider starts with someone signed in.
  // The returned function stands for the unsubscribe call.
  onAuthStateChanged(_: unknown, tell: (user: typeof saga) => void) {
    tell(saga)
    return () => {}
  },
  signOut: vi.fn(),
}))
vi.mock('../../services/firebase.ts', () => ({ auth: { currentUser: saga } }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => vi.fn() }))
vi.mock('../../services/database.ts', () => ({ waitForWritesBriefly: async () => true }))
vi.mock('../../components/layout/unsavedChanges/saveUnsavedChanges.ts', () => ({
  saveAllUnsavedChanges: async () => {},
}))
vi.mock('../../context/userDoc.ts', () => ({ ensureUserDoc: async () => {} }))
vi.mock('../../context/googleSignIn.ts', () => ({ googleSignIn: vi.fn() }))

let finish = () => {}
afterEach(() => {
  // Settles the promise of `tagContacts`, if that case ran, so its blocking work does not carry
  // over into the next case. In the other cases this calls an empty or already used function.
  finish()
  getImportSession('w1')?.close()
  cleanup()
  localStorage.clear()
  vi.clearAllMocks()
})

/**
 * The `uid` differs from 'saga', which makes `VerifyEmailScreen` offer to switch accounts instead
 * of asking to confirm.
 */
const VERIFY_PATH = `/verify-email?uid=kajanderson&token=${'a'.repeat(64)}`
const SWITCH_LABEL = 'Sign out and switch account'
const verifyScreen = <VerifyEmailScreen />
const otherAccount = <OtherAccountButton />
const keepUnsavedText = () => storeUnsaved('saga', 'requestAccess', { reason: 'I run a salon.' })
/**
 * The promise stays pending until `finish` is called, so the work counts as running for the whole
 * test.
 */
const tagContacts = () =>
  void runBlockingUnload(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve
      }),
  )
const openImport = () => void startImportSession('w1', { localCopy: { rows: { close() {} } } as never })

test.each<[string, ReactElement, string, () => void, RegExp]>([
  [
    'unsaved text, on the page of a link for another user',
    verifyScreen,
    SWITCH_LABEL,
    keepUnsavedText,
    /it is lost/,
  ],
  [
    'unsaved text, when switching to another account',
    otherAccount,
    'Use another account',
    keepUnsavedText,
    /it is lost/,
  ],
  ['contacts that are being tagged', verifyScreen, SWITCH_LABEL, tagContacts, /stops half-way/],
  ['a file whose columns are being matched', verifyScreen, SWITCH_LABEL, openImport, /stops half-way/],
])(
  'signing out asks for confirmation because of %s, and "Cancel" changes nothing',
  async (_, content, button, begin, question) => {
    window.history.replaceState(null, '', VERIFY_PATH)
    render(
      <LocaleProvider>
        <AuthProvider>
          <BrowserRouter>
            {content}
            <ConfirmHost />
          </BrowserRouter>
        </AuthProvider>
      </LocaleProvider>,
    )
    const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
    await screen.findByRole('button', { name: button })
    begin()
    // This is true in the two cases with unsaved text and false in the others. Comparing with it
    // later shows that "Cancel" kept the text, without assuming that there was one.
    const wasUnsaved = hasUnsaved('saga')
    await press(button)
    expect((await screen.findByRole('alertdialog')).textContent).toMatch(question)
    await press('Cancel')
    await waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull())
    await screen.findByRole('button', { name: button })
    expect(signOut).not.toHaveBeenCalled()
    expect([window.location.pathname, hasUnsaved('saga')]).toEqual(['/verify-email', wasUnsaved])

    await press(button)
    await press('Sign out anyway')
    await waitFor(() => expect(signOut).toHaveBeenCalledOnce())
    expect(hasUnsaved('saga')).toBe(false)
  },
)
