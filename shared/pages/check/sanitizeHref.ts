import { type DeploymentUrls, isDeploymentUrl } from '../deploymentUrls.ts'
import { pageLimits } from '../document/pageDocument.ts'
import { singleLine } from '../document/pageValues.ts'

/** Each character can match in one way only, so that long links don't cause excessive backtracking. */
const MAILTO = /^mailto:[^\s<>"'@]+@([^\s<>"'@?]+)(?:\?[^\s<>"']*)?$/i
const TEL = /^tel:\+?\d[\d\s().-]{2,24}$/i
const SCHEME = /^[a-z][a-z0-9+.-]*:/i
const BARE_HOST = /^[\p{L}\p{M}\p{N}-]+(?:\.[\p{L}\p{M}\p{N}-]+)+(?=$|[/?#])/u

/** Returns '' for an invalid or unsafe link. `#form` leads to the form on the same page. */
export function sanitizeHref(value: unknown, urls: DeploymentUrls): string {
  const link = singleLine(value, pageLimits.href)
  if (!link || link === '#form') return link
  if (/^mailto:/i.test(link)) return /.\../.test(MAILTO.exec(link)?.[1] ?? '') ? link : ''
  if (/^tel:/i.test(link)) return TEL.test(link) ? link.replace(/\s/g, '') : ''
  const address = SCHEME.test(link) ? link : BARE_HOST.test(link) ? `https://${link}` : ''
  if (!/^https?:\/\//i.test(address) || !URL.canParse(address)) return ''
  const url = new URL(address)
  if (url.username || url.password) return ''
  return isDeploymentUrl(url.href, urls) || hasPublicHost(url) ? url.href : ''
}

function hasPublicHost({ hostname }: URL): boolean {
  const name = hostname.replaceAll('xn--', '')
  return name.includes('.') && !name.endsWith('.') && /^[a-z0-9.-]+$/i.test(name)
}

export function isIpAddressHost(link: string): boolean {
  if (!URL.canParse(link)) return false
  const { hostname } = new URL(link)
  return /^\d{1,3}(?:\.\d{1,3}){3}$/.test(hostname) || hostname.startsWith('[')
}
