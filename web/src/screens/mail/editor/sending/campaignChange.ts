import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import type { RecordChange } from '../../../../components/editing/runAndCheckRecord.ts'

export interface CampaignChange {
  /** Part of the text keys, such as `mail.send.unsure.pause`. */
  name: 'send' | 'schedule' | 'edit' | 'pause' | 'resume' | 'cancel'
  operation: () => Promise<unknown>
  /** Whether the e-mail's record shows that the operation has worked. */
  isDone: (campaign: Campaign) => boolean
}

export const campaignChange = ({ name, operation, isDone }: CampaignChange): RecordChange<Campaign> => ({
  run: operation,
  isDone: (campaign) => campaign !== null && isDone(campaign),
  texts: { unsure: `mail.send.unsure.${name}`, notDone: `mail.send.notDone.${name}` },
  tooLate: ({ status }) => (status === 'sent' ? 'mail.send.over' : undefined),
})
