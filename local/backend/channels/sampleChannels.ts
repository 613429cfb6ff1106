import { PLATFORMS, type Platform } from '../../../shared/channels/channelSpecs.ts'
import { setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'

const DAY_MS = 86_400_000

/** Platforms where a business often has two accounts. */
const WITH_SECOND: Platform[] = ['facebook', 'instagram']

const PROVIDERS: Partial<Record<Platform, string>> = {
  facebook: 'meta',
  instagram: 'meta',
  linkedin_org: 'linkedin',
}

/** No platform is reached from here, so a new workspace gets accounts to try everything with. */
export function sampleChannelWrites(workspace: string, name: string, lang: string, now: number): Write[] {
  const mark = lang === 'sv' ? 'exempel' : 'sample'
  const handle = name.toLowerCase().replace(/[^a-z0-9]+/g, '') || mark
  return PLATFORMS.flatMap((platform) => {
    const path = `${workspace}/channels/${platform}`
    // A personal profile bears a person's name, and the company page the company's.
    const owner = platform === 'linkedin' ? 'Kim Lind' : name
    const first = setRecord(`${path}1`, sampleChannel(platform, `${owner} (${mark})`, handle, now))
    if (!WITH_SECOND.includes(platform)) return [first]
    return [first, setRecord(`${path}2`, sampleChannel(platform, `${name} 2 (${mark})`, `${handle}2`, now))]
  })
}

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
