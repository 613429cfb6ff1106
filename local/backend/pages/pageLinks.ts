import type { PageCheckCode, PageFinding } from '../../../shared/pages/check/checkPage.ts'
import { collectLinkTargets } from '../../../shared/pages/check/pageContents.ts'
import { isIpAddressHost, sanitizeHref } from '../../../shared/pages/check/sanitizeHref.ts'
import type { PageDocument } from '../../../shared/pages/document/normalizePage.ts'
import { isOwnAddress } from '../../../shared/pages/pageService.ts'
import { linkStateOf } from '../../platforms/linkStates.ts'
import type { Services } from '../../services.ts'
import { LINK_PATH } from '../flows/openShortLink.ts'
import { findLink } from '../flows/shortLinks.ts'
import { CLICK_PATH } from '../mail/sending/opened.ts'
import { pageServiceOf } from './pagesService.ts'

/** A phone's browser looks each of them up, and so does the nightly check. */
const MOST_LINKS = 40

/** Names that mean something only in the network that one is in. */
const PRIVATE_HOST =
  /(?:^|\.)(?:localhost|local|localdomain|internal|intranet|private|corp|home|lan|home\.arpa|onion|test|invalid)$/i

type LinkServices = Pick<Services, 'records' | 'origin'>

interface PageLink {
  link: string
  blockIds: string[]
}

/** The addresses outside that a page leads to, with the blocks that each stands in. */
export function pageLinks(services: LinkServices, content: PageDocument): PageLink[] {
  const links = new Map<string, string[]>()
  for (const { href, blockId } of collectLinkTargets(content)) {
    const link = targetOf(services, href)
    if (/^https?:/.test(link)) links.set(link, [...(links.get(link) ?? []), blockId])
  }
  return [...links].map(([link, blockIds]) => ({ link, blockIds }))
}

const MOST_HOPS = 5

/**
 * Where a link ends: an auto-reply's short one can lead on to anywhere. An empty text for our own pages and screens;
 * what belongs in an e-mail alone, leads in a circle or to no place for a page, stays as it is.
 */
function targetOf(services: LinkServices, href: string, hops = 0): string {
  const service = pageServiceOf(services)
  const link = sanitizeHref(href, service)
  if (!isOwnAddress(link, service)) return link
  const { pathname } = new URL(link)
  const code = LINK_PATH.exec(pathname)?.[1]
  if (!code) return CLICK_PATH.test(pathname) ? link : ''
  const behind = sanitizeHref(findLink(services, code)?.url, service)
  return behind && hops < MOST_HOPS ? targetOf(services, behind, hops + 1) : link
}

const FOUND = { unsafe: 'link_flagged', silent: 'link_no_answer', unchecked: 'link_unchecked' } as const

/** What is wrong with where a page's links lead. The operator has looked at the `allowed` ones. */
export function linkFindings(
  services: LinkServices,
  links: PageLink[],
  allowed: readonly string[],
): PageFinding[] {
  const service = pageServiceOf(services)
  const findings: PageFinding[] = links.length > MOST_LINKS ? [{ code: 'too_many_links' }] : []
  for (const { link, blockIds } of links) {
    const state = allowed.includes(link) ? undefined : linkStateOf(services.records, link)
    const isPrivate =
      isOwnAddress(link, service) || isIpAddressHost(link) || PRIVATE_HOST.test(new URL(link).hostname)
    const code: PageCheckCode | undefined = isPrivate ? 'link_unsafe' : state && FOUND[state]
    if (code) findings.push(...blockIds.map((blockId) => ({ code, blockId })))
  }
  return findings
}
