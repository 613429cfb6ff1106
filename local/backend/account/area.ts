import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Area } from '../area.ts'
import { access } from './access.ts'
import { accountArguments } from './arguments.ts'
import { emailAddresses } from './emailAddresses.ts'
import { myAccount } from './myAccount.ts'
import { removeWorkspaceTokens } from './oneTimeTokens.ts'
import { referrals } from './referrals.ts'
import { removeWorkspaceSettings } from './removeWorkspaceSettings.ts'

export const account = {
  operations: { ...access, ...emailAddresses, ...myAccount, ...referrals },
  arguments: accountArguments,
  cleanUpWorkspace: ({ records }, workspace) => [
    ...removeWorkspaceSettings(records, workspace),
    ...removeWorkspaceTokens(records, workspace),
  ],
} satisfies Area<AccountOperations>
