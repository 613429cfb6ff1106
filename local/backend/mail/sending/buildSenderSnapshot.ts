/*
 * Collects what an e-mail says about its sender: the defaults for the footer, the From line and
 * the address for replies. They come from the stored sender, brand, channels and domain as these
 * are at the time of the call.
 */
import { ownFromAddress } from '../../../../shared/mail/domain/mailDomain.ts'
import { fromLine, senderFromLine } from '../../../../shared/mail/mailSender.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { loadBrand } from '../../../brandRecord.ts'
import type { Records } from '../../../documents/records.ts'
import { domainOf } from '../domain/domainRecord.ts'
import { SENDING_DOMAIN } from '../getMailUrls.ts'
import { senderPath } from './sendingState.ts'
import type { SenderSnapshot } from './sentRecords.ts'

export function buildSenderSnapshot(records: Records, workspace: string): SenderSnapshot {
  const sender = records.readOrEmpty('mailSettings', senderPath(workspace))
  const profile = loadBrand(records, workspace)
  const channels = records.listIn(workspace, 'channels')
  const domain = domainOf(records, workspace)
  // Empty if the workspace has no domain or the domain yields no address. The From line then falls
  // back to the handle at the shared domain.
  const ownAddress = domain && ownFromAddress(domain)
  return {
    ...mailFooterDefaults({ sender, profile, channels }),
    from: ownAddress ? fromLine(sender.fromName, ownAddress) : senderFromLine(sender, SENDING_DOMAIN),
    replyTo: sender.replyTo,
  }
}
