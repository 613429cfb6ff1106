import type { EmailPrefs } from '../../../shared/account/userDoc.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Services } from '../../services.ts'

type People = Pick<Services, 'accounts' | 'records'>

/** Somebody's address for such mail; undefined when they can do without it, or their account is gone. */
export function addressFor(
  { accounts, records }: People,
  uid: string,
  kind: keyof EmailPrefs,
): string | undefined {
  const isWanted = records.readOrEmpty('users', `users/${uid}`).emailPrefs[kind]
  return isWanted ? accounts.get(uid)?.email : undefined
}

/** The addresses of all members with such a role who want such mail. Whoever came to help is no customer. */
export const addressesIn = (
  services: People,
  workspace: string,
  kind: keyof EmailPrefs,
  isMeant: (role: WorkspaceRole) => boolean = () => true,
): string[] =>
  services.records
    .listIn(workspace, 'members')
    .filter(({ role, support }) => !support && isMeant(role))
    .flatMap(({ id }) => addressFor(services, id, kind) ?? [])
