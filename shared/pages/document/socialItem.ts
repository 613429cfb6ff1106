import { plainTextOf } from '../../stored.ts'
import { formUrl } from '../address/pageAddress.ts'
import type { PageBlockItem, SocialNetwork } from './pageDocument.ts'

/** "mailto:" to which the address is still to be added. */
const BARE_MAILTO = /^mailto:$/i

/**
 * Where the e-mail icon of a page points: to the form on the page, to an address that is still to be typed, or to the
 * page of a form, which has that form's id. An empty text for nothing yet, null for anything else.
 */
export function classifyHref(
  href: unknown,
  forms: readonly { id?: string; code?: string }[],
  domain: string,
): string | null {
  const link = plainTextOf(href).trim()
  if (!link) return ''
  if (link === '#form') return 'form'
  if (BARE_MAILTO.test(link)) return 'mailto'
  return forms.find(({ id, code }) => id && formUrl(domain, code) === link)?.id ?? null
}

type SocialItem = PageBlockItem<'social'>

/** What changes with a social icon's network. The form on the page is where an e-mail icon most often leads. */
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

/** Where "@gymgoliat" leads on a network; undefined for what names no account there. */
export function profileLink(network: SocialNetwork, typed: string): string | undefined {
  const name = /^@([\w.-]{1,60})$/.exec(typed)?.[1]
  const profiles = PROFILES[network]
  return name && profiles && profiles + name
}
