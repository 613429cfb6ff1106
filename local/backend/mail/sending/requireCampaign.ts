/*
 * Turns the campaign id of a call into a path or a loaded campaign, once `requireEditor` has
 * accepted the caller.
 */
import type { CampaignArgument } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { type Call, refuseWith, requireEditor } from '../../call.ts'
import { campaignAt } from './campaignRecord.ts'
import { REFUSALS } from './refusals.ts'

export function requireCampaignPath(call: Call<CampaignArgument>) {
  const { workspace, caller } = requireEditor(call)
  const path = recordPath(workspace, 'campaigns', call.argument.campaignId)
  if (!call.records.has(path)) refuseWith(call, REFUSALS, 'gone')
  return { workspace, caller, path }
}

/**
 * The path may exist while `campaignAt` still finds no campaign there; this is refused as `gone`
 * too, so callers can rely on `campaign`.
 */
export function requireCampaign(call: Call<CampaignArgument>) {
  const called = requireCampaignPath(call)
  return { ...called, campaign: campaignAt(call.records, called.path) ?? refuseWith(call, REFUSALS, 'gone') }
}
