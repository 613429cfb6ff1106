import { pageLimits } from '../document/pageDocument.ts'
import { singleLine } from '../document/pageValues.ts'
import { isOwnAddress, type PageService } from '../pageService.ts'

/** Each character has one place that it can stand in, however long the link is. */
const MAILTO = /^mailto:[^\s<>"'@]+@([^\s<>"'@?]+)(?:\?[^\s<>"']*)?$/i
const TEL = /^tel:\+?\d[\d\s().-]{2,24}$/i
const SCHEME = /^[a-z][a-z0-9+.-]*:/i
/** A host name in any alphabet, to which "https://" is missing. */
const BARE_HOST = /^[\p{L}\p{M}\p{N}-]+(?:\.[\p{L}\p{M}\p{N}-]+)+(?=$|[/?#])/u

/**
 * The safe form of a link, or an empty text: pages lead to the web, to e-mail and telephone numbers, and to the form that
 * they hold.
 */
export function sanitizeHref(value: unknown, service: PageService): string {
  const link = singleLine(value, pageLimits.href)
  if (!link || link === '#form') return link
  if (/^mailto:/i.test(link)) return /.\../.test(MAILTO.exec(link)?.[1] ?? '') ? link : ''
  if (/^tel:/i.test(link)) return TEL.test(link) ? link.replace(/\s/g, '') : ''
  const address = SCHEME.test(link) ? link : BARE_HOST.test(link) ? `https://${link}` : ''
  if (!/^https?:\/\//i.test(address) || !URL.canParse(address)) return ''
  const url = new URL(address)
  if (url.username || url.password) return ''
  return isOwnAddress(url.href, service) || hasPublicHost(url) ? url.href : ''
}

/** Not "localhost", which is the visitor's own machine, and nothing that only passes for a name. */
function hasPublicHost({ hostname }: URL): boolean {
  const name = hostname.replaceAll('xn--', '')
  return name.includes('.') && !name.endsWith('.') && /^[a-z0-9.-]+$/i.test(name)
}

/** Nobody who visits a page could tell what is there. */
export function isIpAddressHost(link: string): boolean {
  if (!URL.canParse(link)) return false
  const { hostname } = new URL(link)
  return /^\d{1,3}(?:\.\d{1,3}){3}$/.test(hostname) || hostname.startsWith('[')
}
