import type { CampaignPauseReason } from '../../../../shared/mail/campaign.ts'
import { patchFields, type RecordData, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { mailName } from '../../admin/createTranslator.ts'
import { buildOwnerMails } from './buildOwnerMails.ts'
import { campaignAt } from './campaignRecord.ts'

/** For a campaign that stops without a member's doing. Tells the owners, and the member who scheduled it. */
export function stopCampaign(services: Services, path: string, fields: RecordData): void {
  const campaign = campaignAt(services.records, path)
  if (!campaign) return
  const mails = buildOwnerMails(services, workspaceOf(path), 'stopped', {
    screen: `mail/${campaign.id}`,
    nameIn: (language) => mailName(campaign, language),
    scheduledBy: campaign.scheduledBy,
  })
  services.outbox.sendAll(mails, patchFields(path, fields))
}

export function pauseCampaignFor(services: Services, path: string, pauseReason: CampaignPauseReason): void {
  const { status } = campaignAt(services.records, path) ?? {}
  if (status !== 'preparing' && status !== 'sending') return
  stopCampaign(services, path, {
    status: 'paused',
    pauseReason,
    pausedFrom: status,
    // Without `reservation`, members can make the campaign a draft again if its sending has not begun. They need that
    // to fix failed checks.
    reservation: pauseReason === 'checks' ? undefined : true,
    pausedAt: new Date(services.clock.now()),
  })
}

/** When it was time to send the campaign, nobody could get it. */
export const failCampaign = (services: Services, path: string): void =>
  stopCampaign(services, path, {
    status: 'failed',
    failReason: 'no_recipients',
    finishedAt: new Date(services.clock.now()),
    send: undefined,
  })
