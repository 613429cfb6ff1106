import { type Campaign, normalizePlan } from '../../../../shared/mail/campaign.ts'
import { readStorage, removeStorage, writeStorage } from '../../utils/browserStorage.ts'

/**
 * The group and the time that were chosen for a draft. This browser keeps them, because only the backend may write a
 * campaign's `plan`, and does so when the e-mail is sent or scheduled.
 */
const keyOf = (campaignId: string) => `bm.sendPlan.${campaignId}`

export function readSendPlan(campaignId: string): Campaign['plan'] {
  try {
    return normalizePlan(JSON.parse(readStorage(keyOf(campaignId)) ?? ''))
  } catch {
    return undefined
  }
}

export function storeSendPlan(campaignId: string, { segmentId, at }: NonNullable<Campaign['plan']>): void {
  writeStorage(keyOf(campaignId), JSON.stringify({ segmentId, at: at?.getTime() }))
}

export const dropSendPlan = (campaignId: string): void => removeStorage(keyOf(campaignId))
