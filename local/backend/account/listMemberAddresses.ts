import type { EmailPrefs } from '../../../shared/account/userDoc.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Services } from '../../services.ts'

type AccountServices = Pick<Services, 'accounts' | 'records'>

export function findMemberAddress(
  { accounts, records }: AccountServices,
  uid: string,
  kind: keyof EmailPrefs,
): string | undefined {
  const isEnabled = records.readOrEmpty('users', `users/${uid}`).emailPrefs[kind]
  return isEnabled ? accounts.get(uid)?.email : undefined
}

/**
 * Leaves out members who have turned off this kind of e-mail, and operators who joined the workspace only to give
 * support (`support`).
 */
export const listMemberAddresses = (
  services: AccountServices,
  workspace: string,
  kind: keyof EmailPrefs,
  hasRole: (role: WorkspaceRole) => boolean = () => true,
): string[] =>
  services.records
    .listIn(workspace, 'members')
    .filter(({ role, support }) => !support && hasRole(role))
    .flatMap(({ id }) => findMemberAddress(services, id, kind) ?? [])
