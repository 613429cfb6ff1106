import { doc, getDocFromServer } from 'firebase/firestore'
import { type Campaign, normalizeCampaign } from '../../../../shared/mail/campaign.ts'
import { reached } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { mailRecords } from './mailRecords.ts'

/** One e-mail of the workspace, a draft or not. Null: there is none. */
export const useOpenedMail = (wsId: string | null | undefined, campaignId: string) =>
  useLiveDocument<Campaign | null>(wsId ? `workspaces/${wsId}/campaigns/${campaignId}` : '', {
    failure: '[campaign] listener',
    toItem: (stored) => (stored ? normalizeCampaign(stored, campaignId) : null),
  })

/** The e-mail as the server itself has it now. */
export async function readCampaign(wsId: string, campaignId: string): Promise<Campaign | null> {
  const stored = await reached(getDocFromServer(doc(mailRecords(wsId, 'campaigns'), campaignId)))
  return stored.exists() ? normalizeCampaign(stored.data(), campaignId) : null
}
