/*
 * Builds the writes that give a workspace sample channels on each platform, without committing
 * them. Ids consist of the platform and a number from 1, as in `instagram1`, and other sample data
 * relies on them.
 */
import { PLATFORMS, type Platform } from '../shared/channels/channelSpecs.ts'
import { setRecord } from './documents/records.ts'
import type { Write } from './documents/writes.ts'
import { buildChannelRecord } from './platforms/sampleAccounts.ts'

const TWO_ACCOUNT_PLATFORMS: Platform[] = ['facebook', 'instagram']

const PROVIDERS: Partial<Record<Platform, string>> = {
  facebook: 'meta',
  instagram: 'meta',
  linkedin_org: 'linkedin',
}

export function sampleChannelWrites(workspace: string, name: string, lang: string, now: number): Write[] {
  const sampleLabel = lang === 'sv' ? 'exempel' : 'sample'
  return PLATFORMS.flatMap((platform) => {
    // A personal profile has the name of a person, a company page that of the company.
    const owner = platform === 'linkedin' ? 'Kim Lind' : name
    // The second account gets a 2 after its name, which also keeps the two handles apart.
    const names = TWO_ACCOUNT_PLATFORMS.includes(platform) ? [owner, `${owner} 2`] : [owner]
    return names.map((one, index) => {
      const channelId = `${platform}${index + 1}`
      // "Salong Saga 2" becomes `salongsaga2`. A name without any Latin letter or digit leaves
      // nothing, so the label stands in.
      const handle = one.toLowerCase().replace(/[^a-z0-9]+/g, '') || sampleLabel
      const account = { channelId, platform, name: `${one} (${sampleLabel})`, handle }
      const provider = PROVIDERS[platform] ?? platform
      return setRecord(`${workspace}/channels/${channelId}`, buildChannelRecord(account, { provider, now }))
    })
  })
}
