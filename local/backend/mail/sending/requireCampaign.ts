import type { OfCampaign } from '../../../../shared/mail/operations.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { type Call, refuseWith, requireEditor } from '../../call.ts'
import { campaignAt, type StoredCampaign } from './campaignRecord.ts'
import { REFUSALS } from './refusals.ts'

export const campaignIn = (call: Call, path: string): StoredCampaign =>
  campaignAt(call.records, path) ?? refuseWith(call, REFUSALS, 'gone')

/** Throws unless the caller is an editor and the campaign exists. */
export function requireCampaignPath(call: Call<OfCampaign>) {
  const { workspace, caller } = requireEditor(call)
  const path = pathIn(workspace, 'campaigns', call.argument.campaignId)
  if (!call.records.has(path)) refuseWith(call, REFUSALS, 'gone')
  return { workspace, caller, path }
}

/** Like `requireCampaignPath`, but also reads the campaign. */
export function requireCampaign(call: Call<OfCampaign>) {
  const called = requireCampaignPath(call)
  return { ...called, campaign: campaignIn(call, called.path) }
}
