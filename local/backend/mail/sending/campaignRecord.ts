/*
 * Reads a campaign's stored record and counts the errors in an e-mail's content. The fields added
 * to `Campaign` are typed `unknown`, so code that uses them has to check the value first, as in
 * `countsOpens === true`.
 */
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { checkMail } from '../../../../shared/mail/check/checkMail.ts'
import { mailFieldKeys } from '../../../../shared/mail/document/mailMarkup.ts'
import { type Records, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { getMailUrls } from '../getMailUrls.ts'

export interface StoredCampaign extends Campaign {
  /** An operator has approved the campaign. */
  isApproved?: unknown
  countsOpens?: unknown
  pausedAt?: unknown
  scheduledBy?: unknown
}

export const campaignAt = (records: Records, path: string): StoredCampaign | undefined =>
  records.read('campaigns', path)

/**
 * Checks against the workspace's current field definitions, so the count for unchanged content can
 * differ once those change.
 */
export function countErrors(services: Services, path: string, content: unknown): number {
  const fields = services.records.newestIn(workspaceOf(path), 'fieldDefs')
  const options = { urls: getMailUrls(services), fieldKeys: mailFieldKeys(fields) }
  return checkMail(content, options).errors.length
}
