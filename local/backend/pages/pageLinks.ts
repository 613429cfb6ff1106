/*
 * Finds the web links of a page and judges them. `listPageLinks` resolves each link target to
 * where it finally leads and groups the blocks by that link. `checkLinks` turns such a list into
 * findings for the blocks, while the nightly check uses the list alone and looks only for unsafe
 * links.
 */
import type { PageCheckCode, PageFinding } from '../../../shared/pages/check/checkPage.ts'
import { collectLinkTargets } from '../../../shared/pages/check/pageContents.ts'
import { isIpAddressHost, sanitizeHref } from '../../../shared/pages/check/sanitizeHref.ts'
import { isDeploymentUrl } from '../../../shared/pages/deploymentUrls.ts'
import type { PageDocument } from '../../../shared/pages/document/normalizePage.ts'
import { linkStateOf } from '../../platforms/linkStates.ts'
import type { Services } from '../../services.ts'
import { LINK_PATH } from '../flows/linkHandler.ts'
import { findLink } from '../flows/shortLinks.ts'
import { CLICK_PATH } from '../mail/sending/trackingHandlers.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'

/**
 * Applies to links after grouping, so a link that many blocks share counts once. Forty are
 * accepted, and the forty-first adds a finding.
 */
const MAX_LINKS = 40

/**
 * Matches whole labels at the end of a host name: `printer.local` and `local` itself, but neither
 * `mylocal` nor `local.se`.
 */
const PRIVATE_HOST =
  /(?:^|\.)(?:localhost|local|localdomain|internal|intranet|private|corp|home|lan|home\.arpa|onion|test|invalid)$/i

type LinkServices = Pick<Services, 'records' | 'origin'>

interface PageLink {
  link: string
  blockIds: string[]
}

export function listPageLinks(services: LinkServices, content: PageDocument): PageLink[] {
  const links = new Map<string, string[]>()
  for (const { href, blockId } of collectLinkTargets(content)) {
    const link = resolveLink(services, href)
    // Leaves out the empty result for own pages, and links with another scheme, such as `mailto:`.
    if (/^https?:/.test(link)) links.set(link, [...(links.get(link) ?? []), blockId])
  }
  return [...links].map(([link, blockIds]) => ({ link, blockIds }))
}

const MAX_HOPS = 5

/**
 * Follows Brindlemark's short links, so that they can't hide an unsafe link. Returns '' for Brindlemark's own pages and
 * screens, which need no check. Links that can't be followed, such as the click-tracking links in e-mails, are returned
 * unchanged, and `checkLinks` reports them as unsafe.
 */
function resolveLink(services: LinkServices, href: string, hops = 0): string {
  const urls = getDeploymentUrls(services)
  const link = sanitizeHref(href, urls)
  if (!isDeploymentUrl(link, urls)) return link
  const { pathname } = new URL(link)
  const code = LINK_PATH.exec(pathname)?.[1]
  if (!code) return CLICK_PATH.test(pathname) ? link : ''
  const destination = sanitizeHref(findLink(services, code)?.url, urls)
  // The limit ends a chain of short links that lead back to each other. After five hops the short
  // link itself is returned, as it is when its code has no usable destination.
  return destination && hops < MAX_HOPS ? resolveLink(services, destination, hops + 1) : link
}

const CODES_BY_STATE = {
  unsafe: 'link_flagged',
  silent: 'link_no_answer',
  unchecked: 'link_unchecked',
} as const

/** `allowed` has the links that an operator has approved. */
export function checkLinks(
  services: LinkServices,
  links: PageLink[],
  allowed: readonly string[],
): PageFinding[] {
  const urls = getDeploymentUrls(services)
  const findings: PageFinding[] = links.length > MAX_LINKS ? [{ code: 'too_many_links' }] : []
  for (const { link, blockIds } of links) {
    const state = allowed.includes(link) ? undefined : linkStateOf(services.records, link)
    // A link that still points to this deployment is one that `resolveLink` couldn't follow. This
    // test comes before the recorded state and also applies to approved links, because approval
    // only clears `state`.
    const isPrivate =
      isDeploymentUrl(link, urls) || isIpAddressHost(link) || PRIVATE_HOST.test(new URL(link).hostname)
    const code: PageCheckCode | undefined = isPrivate ? 'link_unsafe' : state && CODES_BY_STATE[state]
    // Each block that has the link gets a finding of its own, so that the editor can find all the
    // places.
    if (code) findings.push(...blockIds.map((blockId) => ({ code, blockId })))
  }
  return findings
}
