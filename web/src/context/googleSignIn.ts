import { GoogleAuthProvider, signInWithCredential, signInWithPopup, type UserCredential } from 'firebase/auth'
import { auth } from '../services/firebase.ts'
import { isNativeApp } from '../services/nativeBridge.ts'
import { nativeShell } from '../services/nativeShell.ts'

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
  return signInWithPopup(auth, new GoogleAuthProvider())
}
