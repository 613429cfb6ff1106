import { normalizeBrand } from '../../../../shared/brand/brand.ts'
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { isWebLink } from '../../../../shared/links.ts'
import type { CampaignLink } from '../../../../shared/mail/campaign.ts'
import { normalizeMailSender, senderFromLine } from '../../../../shared/mail/mailSender.ts'
import { renderMail } from '../../../../shared/mail/render/renderMail.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import type { Records } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { mailServiceOf, SENDING_DOMAIN } from '../mailService.ts'
import { senderPath } from './sendingStanding.ts'
import type { Letter } from './sentRecords.ts'

/** How a workspace signs its e-mails at the moment. */
export function letterOf(records: Records, workspace: string): Letter {
  const sender = normalizeMailSender(records.get(senderPath(workspace)))
  const profile = normalizeBrand(records.get(`${workspace}/brand/profile`))
  const channels = records.list(`${workspace}/channels`).map((stored) => normalizeChannel(stored, stored.id))
  return {
    ...mailFooterDefaults({ sender, profile, channels }),
    from: senderFromLine(sender, SENDING_DOMAIN),
    replyTo: sender.replyTo,
  }
}

/** The links whose clicks are counted, in the order of the e-mail. */
export function countedLinks(
  services: Pick<Services, 'origin'>,
  content: unknown,
  { sender, footer }: Letter,
): Record<string, CampaignLink> {
  const links: Record<string, CampaignLink> = {}
  const wrapLink = (url: string, key: string) => {
    if (isWebLink(url)) links[key] = { url, edits: [] }
    return url
  }
  renderMail(content, { mode: 'send', service: mailServiceOf(services), sender, footer, wrapLink })
  return links
}
