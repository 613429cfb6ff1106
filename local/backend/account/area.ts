import type { Area } from '../area.ts'
import { access } from './access.ts'
import { emailAddresses } from './emailAddresses.ts'
import { myAccount } from './myAccount.ts'
import { removeTokens } from './oneTimeTokens.ts'
import { removeArrangements } from './ownSettings.ts'
import { referrals } from './referrals.ts'

export const account: Area = {
  operations: { ...access, ...emailAddresses, ...myAccount, ...referrals },
  removeKept: ({ records }, workspace) => [
    ...removeArrangements(records, workspace),
    ...removeTokens(records, workspace),
  ],
}
