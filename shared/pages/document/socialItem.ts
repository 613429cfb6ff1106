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
  { href }: Pick<SocialItem, 'href'>,
  network: SocialNetwork,
  { hasForm = false } = {},
): Partial<SocialItem> {
  const link = href.trim()
  if (network === 'email') return { network, ...(!link && hasForm && { href: '#form' }) }
  return { network, ...((link === '#form' || BARE_MAILTO.test(link)) && { href: '' }) }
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

/** Expects "@salong.saga" or "salong.saga". Returns undefined for an address, such as "instagram.com/salong.saga". */
export function buildProfileUrl(network: SocialNetwork, typed: string): string | undefined {
  const name = /^@?([\w.-]{1,60})$/.exec(typed.trim())?.[1]
  const profiles = PROFILES[network]
  if (!name || !profiles) return undefined
  const host = new URL(profiles).host.replace('www.', '')
  return name.toLowerCase().endsWith(host) ? undefined : profiles + name
}
