import { isReferralCode } from '../../../shared/account/referralCode.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { config } from '../config.ts'
import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

const KEY = 'bm-ref'
const LIFETIME_MS = 30 * DAY_MS

export const referralLink = (code: string, origin = config.appOrigin): string =>
  `${origin}/signup?ref=${encodeURIComponent(code)}`

export function rememberReferral(code: string, now = Date.now()): void {
  if (isReferralCode(code)) writeStorage(KEY, JSON.stringify({ code, at: now }))
}

export function storedReferral(now = Date.now()): string | null {
  try {
    const { code, at } = JSON.parse(readStorage(KEY) ?? '')
    return typeof code === 'string' && isReferralCode(code) && now - at < LIFETIME_MS ? code : null
  } catch {
    return null
  }
}

type Claim = (argument: { code: string }) => Promise<{ reason?: string }>

/**
 * Reports to the backend whose referral link brought the person here. Returns null if no code is stored, or if the
 * request fails.
 *
 * The code stays stored if the request fails, or after the answer `not_ready`: the person must confirm their e-mail
 * address first. Any other answer deletes it.
 */
export async function claimStoredReferral(claim: Claim): Promise<{ reason?: string } | null> {
  const code = storedReferral()
  if (!code) return null
  try {
    const answer = await claim({ code })
    if (answer.reason !== 'not_ready') removeStorage(KEY)
    return answer
  } catch {
    return null
  }
}
