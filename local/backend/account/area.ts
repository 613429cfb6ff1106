import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Area } from '../area.ts'
import { access } from './access.ts'
import { accountArguments } from './arguments.ts'
import { emailAddresses } from './emailAddresses.ts'
import { myAccount } from './myAccount.ts'
import { removeTokens } from './oneTimeTokens.ts'
import { removeArrangements } from './ownSettings.ts'
import { referrals } from './referrals.ts'

export const account = {
  operations: { ...access, ...emailAddresses, ...myAccount, ...referrals },
  arguments: accountArguments,
  removeKept: ({ records }, workspace) => [
    ...removeArrangements(records, workspace),
    ...removeTokens(records, workspace),
  ],
} satisfies Area<AccountOperations>
