/*
 * Builds the writes that give a workspace a made-up account on each platform, and a second one on
 * some. It commits nothing itself: the caller gets the list and passes in the time, so all
 * accounts share one connection date.
 */
import { PLATFORMS, type Platform } from '../../shared/channelSpecs.ts'
import { newId, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'

const DAY_MS = 86_400_000

/** Platforms where a business often has two accounts. */
const WITH_SECOND: Platform[] = ['facebook', 'instagram']

/**
 * A platform that isn't listed is its own provider.
 */
const PROVIDERS: Partial<Record<Platform, string>> = {
  facebook: 'meta',
  instagram: 'meta',
  linkedin_org: 'linkedin',
}

/** No platform is reached from here, so a new workspace gets accounts to try everything with. */
export function sampleChannelWrites(workspace: string, name: string, lang: string, now: number): Write[] {
  const mark = lang === 'sv' ? 'exempel' : 'sample'
  // "Café Nord" becomes "cafnord", because letters outside a to z are dropped. A name with none of
  // these letters or digits would leave an empty handle, so the mark takes its place.
  const handle = name.toLowerCase().replace(/[^a-z0-9]+/g, '') || mark
  return PLATFORMS.flatMap((platform) => {
    const first = sampleChannel(platform, `${name} (${mark})`, handle, now)
    const second = sampleChannel(platform, `${name} 2 (${mark})`, `${handle}2`, now)
    return WITH_SECOND.includes(platform) ? [first, second] : [first]
  }).map((channel) => setRecord(`${workspace}/channels/${newId()}`, channel))
}

/**
 * The externalId follows from the handle alone, so it is the same on each platform, and the "2"
 * tells a second account from the first.
 */
function sampleChannel(platform: Platform, name: string, handle: string, now: number) {
  return {
    platform,
    provider: PROVIDERS[platform] ?? platform,
    name,
    handle,
    externalId: `sample-${handle}`,
    status: 'active',
    connectedAt: new Date(now),
    tokenExpiresAt: new Date(now + 60 * DAY_MS),
    meta:
      platform === 'pinterest'
        ? {
            boards: [
              { id: 'board1', name: 'Inspiration' },
              { id: 'board2', name },
            ],
            defaultBoardId: 'board1',
          }
        : {},
  }
}
