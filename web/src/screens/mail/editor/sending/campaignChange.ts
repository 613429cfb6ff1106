import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import type { RecordChange } from '../../../../components/editing/throughRecord.ts'

export interface CampaignChange {
  /** Its sentences are called by it too. */
  name: 'send' | 'schedule' | 'edit' | 'pause' | 'resume' | 'cancel'
  ask: () => Promise<unknown>
  isDone: (campaign: Campaign) => boolean
}

/** What a member wants to become of an e-mail, as a change of its record. */
export const campaignChange = ({ name, ask, isDone }: CampaignChange): RecordChange<Campaign> => ({
  ask,
  isDone: (campaign) => campaign !== null && isDone(campaign),
  texts: { unsure: `mail.send.unsure.${name}`, notDone: `mail.send.notDone.${name}` },
  tooLate: ({ status }) => (status === 'sent' ? 'mail.send.over' : undefined),
})
