/*
 * Gathers a workspace's sender settings, brand profile, channels and mail domain from the records
 * on each call and joins them into one `Letter`: the footer defaults plus the sender line and the
 * reply address.
 */
import { normalizeBrand } from '../../../../shared/brand/brand.ts'
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { ownFromAddress } from '../../../../shared/mail/domain/mailDomain.ts'
import { fromLine, normalizeMailSender, senderFromLine } from '../../../../shared/mail/mailSender.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import type { Records } from '../../../documents/records.ts'
import { domainOf } from '../domain/domainRecord.ts'
import { SENDING_DOMAIN } from '../mailService.ts'
import { senderPath } from './sendingStanding.ts'
import type { Letter } from './sentRecords.ts'

/** How a workspace signs its e-mails at the moment. */
export function letterOf(records: Records, workspace: string): Letter {
  const sender = normalizeMailSender(records.get(senderPath(workspace)))
  const profile = normalizeBrand(records.get(pathIn(workspace, 'brand', 'profile')))
  const channels = records
    .list(collectionIn(workspace, 'channels'))
    .map((stored) => normalizeChannel(stored, stored.id))
  const domain = domainOf(records, workspace)
  // Falsy both without a domain and when the domain gives no address of its own. The sender line
  // is then built on `SENDING_DOMAIN` instead.
  const ownAddress = domain && ownFromAddress(domain)
  // `from` and `replyTo` follow the spread, so they win over footer defaults of the same name.
  return {
    ...mailFooterDefaults({ sender, profile, channels }),
    from: ownAddress ? fromLine(sender.fromName, ownAddress) : senderFromLine(sender, SENDING_DOMAIN),
    replyTo: sender.replyTo,
  }
}
