import { parseTextOrEmpty } from '../../stored.ts'
import { formUrl } from '../address/pageAddress.ts'
import type { PageBlockItem, SocialNetwork } from './pageDocument.ts'

const BARE_MAILTO = /^mailto:$/i

/**
 * Where an e-mail icon on a page leads: "form" for the form on the same page ("#form"), "mailto" for an address that is
 * still missing ("mailto:"), or the id of a form with its own page. Returns '' without a link, and null for any other
 * link.
 */
export function classifyHref(
  href: unknown,
  forms: readonly { id?: string; code?: string }[],
  domain: string,
): string | null {
  const link = parseTextOrEmpty(href).trim()
  if (!link) return ''
  if (link === '#form') return 'form'
  if (BARE_MAILTO.test(link)) return 'mailto'
  return forms.find(({ id, code }) => id && formUrl(domain, code) === link)?.id ?? null
}

type SocialItem = PageBlockItem<'social'>

export function socialItemForNetwork(
  item: Pick<SocialItem, 'network' | 'href'>,
  network: SocialNetwork,
  { hasForm = false } = {},
): Partial<SocialItem> {
  const link = item.href.trim()
  if (network === 'email' && !link && hasForm) return { network, href: '#form' }
  if (network !== 'email' && (link === '#form' || BARE_MAILTO.test(link))) return { network, href: '' }
  return { network, href: moveProfileLink(link, item.network, network) }
}

const PROFILES: Partial<Record<SocialNetwork, string>> = {
  instagram: 'https://www.instagram.com/',
  tiktok: 'https://www.tiktok.com/@',
  youtube: 'https://www.youtube.com/@',
  facebook: 'https://www.facebook.com/',
  x: 'https://x.com/',
  threads: 'https://www.threads.net/@',
  pinterest: 'https://www.pinterest.com/',
}

const PROFILE_NAME = /^@?([\w.-]{1,60})$/

/** Expects "@salong.saga" or "salong.saga". Returns undefined for an address, such as "instagram.com/salong.saga". */
export function buildProfileUrl(network: SocialNetwork, typed: string): string | undefined {
  const name = PROFILE_NAME.exec(typed.trim())?.[1]
  const profiles = PROFILES[network]
  if (!name || !profiles) return undefined
  const host = new URL(profiles).host.replace('www.', '')
  return name.toLowerCase().endsWith(host) ? undefined : profiles + name
}

/**
 * Reads a typed name anew when the network changes, because it may have been typed before the network was chosen:
 * "https://www.instagram.com/saga" becomes Facebook's "https://www.facebook.com/saga", and
 * "https://www.instagram.com/saga.se" the web site "saga.se". Other links stay.
 */
export function moveProfileLink(link: string, from: SocialNetwork, to: SocialNetwork): string {
  const profiles = PROFILES[from]
  const typed = profiles && link.startsWith(profiles) ? link.slice(profiles.length).replace(/\/$/, '') : link
  return PROFILE_NAME.test(typed) ? (buildProfileUrl(to, typed) ?? typed) : link
}
