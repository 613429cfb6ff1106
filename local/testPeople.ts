/*
 * Adds accounts and workspaces for tests straight to the services, without the sign-up steps.
 * People come first, because a workspace's members are given as the `Person` objects that
 * `addPerson` returns.
 */
import type { Services } from './services.ts'

export interface Person {
  uid: string
  email: string
  password: string
}

const PASSWORD = 'fjällräv7'
/** The stored hash of `PASSWORD`. Hashing it anew for hundreds of test accounts would take long. */
const HASHED = `${'0'.repeat(32)}:6b60ff3d39874d0c5617e7072f71af813a07827d2d6cd1db00f5f47d3a0d4444`

/**
 * The account is stored with the hash, while the returned `Person` has the plain password to sign
 * in with.
 */
export function addPerson({ accounts, records }: Services, email: string, displayName = ''): Person {
  const { uid } = accounts.add({ email, displayName, emailVerified: true, password: HASHED })
  const user = { email, displayName, photoURL: '', locale: 'en', createdAt: new Date() }
  records.set(`users/${uid}`, user)
  return { uid, email, password: PASSWORD }
}

/**
 * `members` has the role as key, so one call adds at most one person per role. `data` replaces the
 * defaults.
 */
export function addWorkspace(
  { records }: Services,
  wsId: string,
  members: Record<string, Person>,
  data: Record<string, unknown> = {},
): void {
  records.set(`workspaces/${wsId}`, {
    name: 'Salong Saga',
    timezone: 'Europe/Stockholm',
    locale: 'sv',
    brindlemail: true,
    brindlemailSending: true,
    pages: true,
    ...data,
  })
  for (const [role, { uid, email }] of Object.entries(members)) {
    records.set(`workspaces/${wsId}/members/${uid}`, { role, email })
    // Earlier workspaces are kept, so one person can belong to several.
    const { workspaceIds = [] } = records.get<{ workspaceIds?: string[] }>(`users/${uid}`) ?? {}
    records.merge(`users/${uid}`, { workspaceIds: [...workspaceIds, wsId] })
  }
}
