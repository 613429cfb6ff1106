import { pathIn } from '../../../../shared/recordPath.ts'
import { type Call, editorOf, givenId, refuseWith } from '../../call.ts'
import { campaignAt, type StoredCampaign } from './campaignRecord.ts'
import { REFUSALS } from './refusals.ts'

export const campaignIn = (call: Call, path: string): StoredCampaign =>
  campaignAt(call.records, path) ?? refuseWith(call, REFUSALS, 'gone')

/** Where the e-mail lies that a call names, if its caller may write e-mails. */
export function calledPath(call: Call) {
  const { workspace, caller } = editorOf(call)
  const path = pathIn(workspace, 'campaigns', givenId(call, 'campaignId'))
  if (!call.records.has(path)) refuseWith(call, REFUSALS, 'gone')
  return { workspace, caller, path }
}

/** The same with all that is known of it. */
export function calledCampaign(call: Call) {
  const called = calledPath(call)
  return { ...called, campaign: campaignIn(call, called.path) }
}
