/*
 * Collects the default sender and footer of an e-mail from the business's sender, profile and
 * channels. Each source may be missing or null and then yields empty values.
 */
import type { BrandProfile } from '../../brand/brand.ts'
import type { Channel } from '../../channels/channelHealth.ts'
import { SOCIAL_PROFILE_URLS } from '../../channels/socialProfiles.ts'
import { isWebLink } from '../../links.ts'
import type { MailSender } from '../mailSender.ts'
import type { MailFooterContext } from '../render/renderContext.ts'

/**
 * A `Map` finds only the listed platforms. Looking up "constructor" on a plain object would return
 * an inherited function.
 */
const PROFILE_URLS = new Map(Object.entries(SOCIAL_PROFILE_URLS))

interface FooterSources {
  sender?: Partial<MailSender> | null
  profile?: Pick<BrandProfile, 'website'> | null
  channels?: readonly Channel[] | null
}

export function mailFooterDefaults({ sender, profile, channels }: FooterSources = {}): MailFooterContext {
  const website = profile?.website?.trim() ?? ''
  const social = new Map<string, string>()
  for (const channel of channels ?? []) {
    const { platform } = channel
    const href = PROFILE_URLS.get(platform)?.(channel)
    // A channel without a public page doesn't use up its platform's place, so a later account can
    // still fill it. The links keep the order in which the platforms were first added.
    if (href && !social.has(platform)) social.set(platform, href)
  }
  return {
    sender: sender ? { companyName: sender.companyName, postalAddress: sender.postalAddress } : {},
    footer: {
      website: website && !isWebLink(website) ? `https://${website}` : website,
      social: [...social].map(([net, href]) => ({ net, href })),
    },
  }
}
