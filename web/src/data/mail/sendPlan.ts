import { type Campaign, normalizePlan } from '../../../../shared/mail/campaign.ts'
import { readStorage, removeStorage, writeStorage } from '../../utils/browserStorage.ts'

type Draft = Pick<Campaign, 'id' | 'plan'>

/**
 * The group and the time that were chosen for a draft. This browser keeps them, because only the backend may write a
 * campaign's `plan`, and does so when the e-mail is sent or scheduled. They belong to the `plan` from which they were
 * changed, so that a newer one counts.
 */
const keyOf = ({ id, plan }: Draft) =>
  `bm.sendPlan.${id}.${plan?.segmentId ?? ''}.${plan?.at?.getTime() ?? ''}`

export function readSendPlan(campaign: Draft): Campaign['plan'] {
  try {
    return normalizePlan(JSON.parse(readStorage(keyOf(campaign)) ?? ''))
  } catch {
    return campaign.plan
  }
}

export function storeSendPlan(campaign: Draft, { segmentId, at }: NonNullable<Campaign['plan']>): void {
  writeStorage(keyOf(campaign), JSON.stringify({ segmentId, at: at?.getTime() }))
}

export const dropSendPlan = (campaign: Draft): void => removeStorage(keyOf(campaign))
