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

/** Firebase's handler of Google's pop-up, with two internal members that its types don't have. */
interface PopupHandler {
  _initialize(auth: Auth): Promise<unknown>
  /** Caches the check whether the Firebase project allows sign-in from this origin. */
  originValidationPromises: Record<string, Promise<void>>
}

const getPopupHandler = () => _getInstance<PopupHandler>(browserPopupRedirectResolver)

const loadPopup = () => getPopupHandler()._initialize(auth)

/**
 * Call this on screens with a Google button, to load in advance what the pop-up needs. Browsers block a pop-up that
 * opens too long after the click.
 */
export function prepareGoogleSignIn(): void {
  if (isNativeApp() || import.meta.env.VITE_SERVICES === 'local') return
  // The click on the button retries, and reports a failure.
  loadPopup().catch(() => {})
}

const POPUP_TIMEOUT_MS = 10_000

const rejectAfterTimeout = (): Promise<never> =>
  new Promise((_, reject) => setTimeout(reject, POPUP_TIMEOUT_MS, new Error('Google does not answer.')))

/** Our own error code, not one of Firebase's. */
export const NO_GOOGLE = 'auth/no-google'

const CLOSED = 'auth/popup-closed-by-user'
/** The person declined on Google's page. Treated like a closed pop-up. */
const DECLINED = 'auth/user-cancelled'

const PASSED_ON_ERRORS = ['auth/popup-blocked', CLOSED, 'auth/too-many-requests', 'auth/user-disabled']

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
    await Promise.race([loadPopup(), rejectAfterTimeout()])
    return await signInWithPopup(auth, new GoogleAuthProvider(), browserPopupRedirectResolver)
  } catch (failure) {
    // Firebase also caches a check that failed because Google did not answer. Without this, all further attempts would
    // fail until a reload.
    getPopupHandler().originValidationPromises = {}
    const { code = '' } = failure as { code?: string }
    if (code === DECLINED) throw Object.assign(new Error('Google was declined.'), { code: CLOSED })
    if (PASSED_ON_ERRORS.includes(code)) throw failure
    console.error('[auth] Google sign-in failed', failure)
    throw Object.assign(new Error('Google sign-in is out of reach.'), { code: NO_GOOGLE })
  }
}
