import { cleanCampaignName } from '../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { recordOf } from '../../../../shared/stored.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

export interface OpenedMail {
  /** Empty until somebody gives it one. */
  name: string
  content: MailDocument
}

/** One e-mail of the workspace, a draft or not. Null: there is none. */
export const useOpenedMail = (wsId: string | null | undefined, campaignId: string) =>
  useLiveDocument<OpenedMail | null>(wsId ? `workspaces/${wsId}/campaigns/${campaignId}` : '', {
    failure: '[campaign] listener',
    toItem: (stored) => {
      if (!stored) return null
      const { name, content } = recordOf(stored)
      return { name: cleanCampaignName(name), content: normalizeMail(content) }
    },
  })
