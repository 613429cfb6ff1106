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
}

/** Fetches Google's part of the pop-up. Browsers block a pop-up that opens long after the press. */
const loadPopup = () => _getInstance<Popup>(browserPopupRedirectResolver)._initialize(auth)

/** For the screen that offers Google: the pop-up can then open at once. */
export function prepareGoogleSignIn(): void {
  if (isNativeApp() || import.meta.env.VITE_SERVICES === 'local') return
  // The press tries again, and tells of a failure.
  loadPopup().catch(() => {})
}

const POPUP_LIMIT_MS = 10_000

function popupIsLate(): Promise<never> {
  const failure = Object.assign(new Error('Google does not answer.'), { code: 'auth/network-request-failed' })
  return new Promise((_, reject) => setTimeout(reject, POPUP_LIMIT_MS, failure))
}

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
  await Promise.race([loadPopup(), popupIsLate()])
  return signInWithPopup(auth, new GoogleAuthProvider(), browserPopupRedirectResolver)
}
