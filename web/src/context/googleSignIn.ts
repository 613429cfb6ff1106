import { _getInstance } from '@firebase/auth/internal'
import {
  type Auth,
  browserPopupRedirectResolver,
  GoogleAuthProvider,
  signInWithCredential,
  signInWithPopup,
  type UserCredential,
} from 'firebase/auth'
import { auth } from '../services/firebase.ts'
import { isNativeApp } from '../services/nativeBridge.ts'
import { nativeShell } from '../services/nativeShell.ts'

interface Popup {
  _initialize(auth: Auth): Promise<unknown>
  /** Whether the project lets this address sign people in. */
  originValidationPromises: Record<string, Promise<void>>
}

const popup = () => _getInstance<Popup>(browserPopupRedirectResolver)

/** Fetches Google's part of the pop-up. Browsers block a pop-up that opens long after the press. */
const loadPopup = () => popup()._initialize(auth)

/** For the screen that offers Google: the pop-up can then open at once. */
export function prepareGoogleSignIn(): void {
  if (isNativeApp() || import.meta.env.VITE_SERVICES === 'local') return
  // The press tries again, and tells of a failure.
  loadPopup().catch(() => {})
}

const POPUP_LIMIT_MS = 10_000

const popupIsLate = (): Promise<never> =>
  new Promise((_, reject) => setTimeout(reject, POPUP_LIMIT_MS, new Error('Google does not answer.')))

/** The code of an error of ours: people do better with their email. */
export const NO_GOOGLE = 'auth/no-google'

const CLOSED = 'auth/popup-closed-by-user'
/** On Google's own page, which comes to the same. */
const DECLINED = 'auth/user-cancelled'

/** What happens where Google can be had. */
const OWN_FAILURES = ['auth/popup-blocked', CLOSED, 'auth/too-many-requests', 'auth/user-disabled']

const signInWithToken = (idToken: string | undefined): Promise<UserCredential> =>
  signInWithCredential(auth, GoogleAuthProvider.credential(idToken ?? null))

export async function googleSignIn(): Promise<UserCredential> {
  if (isNativeApp()) {
    const google = nativeShell()?.google
    if (!google) throw new Error('Google sign-in is not set up in this app build yet.')
    return signInWithToken((await google.signIn()).credential?.idToken)
  }
  if (import.meta.env.VITE_SERVICES === 'local') {
    const { chooseLocalGoogleAccount } = await import('./localGoogleChooser.ts')
    return signInWithToken(await chooseLocalGoogleAccount())
  }
  try {
    await Promise.race([loadPopup(), popupIsLate()])
    return await signInWithPopup(auth, new GoogleAuthProvider(), browserPopupRedirectResolver)
  } catch (failure) {
    // The library would give the same answer for as long as the page is open, also where it only got none.
    popup().originValidationPromises = {}
    const { code = '' } = failure as { code?: string }
    if (code === DECLINED) throw Object.assign(new Error('Google was declined.'), { code: CLOSED })
    if (OWN_FAILURES.includes(code)) throw failure
    console.error('[auth] Google sign-in failed', failure)
    throw Object.assign(new Error('Google sign-in is out of reach.'), { code: NO_GOOGLE })
  }
}
