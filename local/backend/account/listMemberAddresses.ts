import type { EmailPrefs } from '../../../shared/account/userDoc.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { Services } from '../../services.ts'

/**
 * Leaves out members who have turned off this kind of e-mail, and operators who joined the workspace only to give
 * support (`support`).
 */
export const listMemberAddresses = (
  { accounts, records }: Pick<Services, 'accounts' | 'records'>,
  workspace: string,
  kind: keyof EmailPrefs,
  isRecipient: (role: WorkspaceRole, uid: string) => boolean = () => true,
): string[] =>
  records
    .listIn(workspace, 'members')
    .filter(({ id, role, support }) => !support && isRecipient(role, id))
    .filter(({ id }) => records.readOrEmpty('users', `users/${id}`).emailPrefs[kind])
    .flatMap(({ id }) => accounts.get(id)?.email ?? [])
