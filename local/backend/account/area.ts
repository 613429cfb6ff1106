/*
 * Joins the account operations, the readers of their arguments and the cleanup after a deleted
 * workspace into one object. Operations are merged by name, so a repeated name would replace the
 * earlier one.
 */
import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Area } from '../area.ts'
import { access } from './access.ts'
import { accountArguments } from './arguments.ts'
import { buildSettingsCleanupWrites } from './buildSettingsCleanupWrites.ts'
import { emailAddresses } from './emailAddresses.ts'
import { buildWorkspaceTokenDeletionWrites } from './hashedTokens.ts'
import { myAccount } from './myAccount.ts'
import { referrals } from './referrals.ts'

export const account = {
  operations: { ...access, ...emailAddresses, ...myAccount, ...referrals },
  arguments: accountArguments,
  // Only builds the writes, for user settings and tokens; committing them is left to whoever calls
  // this.
  cleanUpWorkspace: ({ records }, workspace) => [
    ...buildSettingsCleanupWrites(records, workspace),
    ...buildWorkspaceTokenDeletionWrites(records, workspace),
  ],
} satisfies Area<AccountOperations>
