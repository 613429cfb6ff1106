import {
  createUserWithEmailAndPassword,
  EmailAuthProvider,
  onAuthStateChanged,
  reauthenticateWithCredential,
  signInWithEmailAndPassword,
  signOut,
  type User,
  type UserCredential,
  updatePassword,
  updateProfile,
} from 'firebase/auth'
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react'
import { flushSync } from 'react-dom'
import { isForeignCache, readCacheOwner, recordCacheOwner } from '../services/cacheOwner.ts'
import { auth } from '../services/firebase.ts'
import { reloadApp } from '../services/nativeBridge.ts'
import { beginWipe } from '../services/pendingWipe.ts'
import { allowUnload, waitForRunningWork } from '../services/runningWork.ts'
import { wipeUnsaved } from '../services/unsaved.ts'
import { wait } from '../utils/wait.ts'
import { claimReferral, requestPasswordReset } from './accountOperations.ts'
import { recordSessionEnd, recordSignIn, recordSignOut } from './endedSession.ts'
import { googleSignIn } from './googleSignIn.ts'
import { claimStoredReferral } from './referral.ts'

export interface AuthContextValue {
  user: User | null
  loading: boolean
  refreshUser: () => Promise<User | null>
  signIn: (email: string, password: string) => Promise<UserCredential>
  signUp: (email: string, password: string, displayName: string) => Promise<UserCredential>
  signInWithGoogle: () => Promise<UserCredential>
  resetPassword: (email: string) => Promise<unknown>
  signOut: () => Promise<void>
  hasPassword: boolean
  changePassword: (currentPassword: string, newPassword: string) => Promise<void>
  updateDisplayName: (name: string) => Promise<void>
}

const AuthContext = createContext<AuthContextValue | null>(null)

export function useAuth(): AuthContextValue {
  const value = useContext(AuthContext)
  if (!value) throw new Error('useAuth must be used inside AuthProvider')
  return value
}

/**
 * Firebase changes its user object in place, and React would not notice. So each change is published in a new object
 * around it.
 */
interface SignInState {
  user: User | null
  loading: boolean
}

/** Settles once a new account has its display name. `ensureUserDoc` copies the name, so it has to wait. */
let signingUp: Promise<unknown> = Promise.resolve()

async function signUp(email: string, password: string, displayName: string): Promise<UserCredential> {
  const attempt = createUserWithEmailAndPassword(auth, email, password).then(async (result) => {
    if (displayName) await updateProfile(result.user, { displayName })
    return result
  })
  signingUp = attempt.catch(() => null)
  return attempt
}

async function changePassword(currentPassword: string, newPassword: string): Promise<void> {
  const user = auth.currentUser as User
  await reauthenticateWithCredential(user, EmailAuthProvider.credential(user.email ?? '', currentPassword))
  await updatePassword(user, newPassword)
}

interface AuthProviderProps {
  children: ReactNode
}

export function AuthProvider({ children }: AuthProviderProps) {
  const [{ user, loading }, setState] = useState<SignInState>({ user: null, loading: true })

  useEffect(() => followSignIn(setState), [])

  const operations = useMemo(() => {
    const publish = () => setState({ user: auth.currentUser, loading: false })
    return {
      signIn: (email: string, password: string) => signInWithEmailAndPassword(auth, email, password),
      signUp,
      signInWithGoogle: googleSignIn,
      resetPassword: requestPasswordReset,
      async signOut() {
        // This closes the editors, which then save for the last time.
        flushSync(() => setState({ user: auth.currentUser, loading: true }))
        await waitForRunningWork()
        recordSignOut()
        await signOut(auth)
      },
      changePassword,

      async refreshUser() {
        const current = auth.currentUser
        if (!current) return null
        await current.getIdToken(true)
        await current.reload()
        publish()
        return auth.currentUser
      },

      async updateDisplayName(name: string) {
        const current = auth.currentUser as User
        await updateProfile(current, { displayName: name })
        publish()
        const { saveDisplayName } = await import('./userDoc.ts')
        await saveDisplayName(current.uid, name)
      },
    }
  }, [])

  const hasPassword = user?.providerData.some(({ providerId }) => providerId === 'password') ?? false
  // Not memoised: a refreshed user is the same object with new content, and all consumers must render again.
  return <AuthContext value={{ ...operations, user, loading, hasPassword }}>{children}</AuthContext>
}

function followSignIn(publish: (state: SignInState) => void): () => void {
  let wasSignedIn = false
  let latest: User | null | undefined

  async function handleUser(user: User | null) {
    const email = latest?.email ?? ''
    latest = user
    const uid = user?.uid ?? null
    if (isForeignCache(uid, readCacheOwner(), wasSignedIn)) {
      wasSignedIn = false
      if (!user) recordSessionEnd(email)
      recordCacheOwner(uid)
      publish({ user: null, loading: true })
      // The database can't be used after the wipe, so the page reloads. That would interrupt a sign-up, so
      // `signingUp` has to end first.
      await Promise.all([clearDevice(), signingUp])
      reloadApp()
      return
    }
    wasSignedIn = user !== null
    if (user) {
      recordCacheOwner(uid)
      recordSignIn()
      wipeUnsaved(user.uid)
      await prepareAccount(user)
    }
    // The person may have signed out during `prepareAccount`.
    if (latest === user) publish({ user, loading: false })
  }

  return onAuthStateChanged(
    auth,
    (user) => void handleUser(user),
    (error) => {
      console.error('[auth] onAuthStateChanged error', error)
      publish({ user: null, loading: false })
    },
  )
}

/** Deletes the former user's records from this device. If this page doesn't finish that, the next start does. */
async function clearDevice(): Promise<void> {
  beginWipe()
  allowUnload()
  const database = await import('../services/database.ts').catch(() => null)
  await database?.clearOfflineData()
}

/** If the server does not answer, the app opens after this time. */
const PREPARE_TIMEOUT_MS = 4000

async function prepareAccount(user: User): Promise<void> {
  await signingUp
  const prepared = import('./userDoc.ts')
    .then(({ ensureUserDoc }) => ensureUserDoc(user))
    .then(
      () => void claimStoredReferral(claimReferral),
      (error) => console.error('[auth] ensureUserDoc failed', error),
    )
  await Promise.race([prepared, wait(PREPARE_TIMEOUT_MS)])
}
