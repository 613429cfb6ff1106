import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { stripeKeyOf } from '../../../platforms/bookings/bookingAccounts.ts'
import { type OperationsOf, refuse, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import { troubleText } from './troubleText.ts'

export const stripeIntegrationPath = (workspace: string) => pathIn(workspace, 'integrations', 'stripe')

const SECRET = 'stripe'

export const stripeSales = {
  connectStripeSales(call) {
    const { workspace } = requireOwner(call)
    const { key } = call.argument
    if (key.startsWith('sk_')) refuse(troubleText(call.records, workspace, 'secretKey'))
    const known = stripeKeyOf(key)
    if (!known) return refuseKey(call, workspace)
    if (known.isTooWeak) refuse(troubleText(call.records, workspace, 'keyTooWeak'))
    const { livemode } = known
    call.records.commit([
      call.secrets.keep(workspace, SECRET, key),
      mergeRecord(stripeIntegrationPath(workspace), { connected: true, livemode }),
    ])
    return { livemode }
  },

  disconnectStripeSales(call) {
    const { workspace } = requireOwner(call)
    call.records.commit([
      call.secrets.forget(workspace, SECRET),
      mergeRecord(stripeIntegrationPath(workspace), { connected: false }),
    ])
  },
} satisfies Partial<OperationsOf<AppOperations>>
