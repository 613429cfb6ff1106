import { type Html, type HtmlPart, html } from '../../html.ts'
import { decorateLink, isWebLink } from '../../links.ts'
import { sanitizeHref } from '../check/sanitizeHref.ts'
import type { PageRenderContext } from './renderContext.ts'
import { attribute } from './writers.ts'

interface LinkOptions {
  cls?: string
  /** Identifies the link in the statistics, together with `itemId`. */
  blockId?: string
  itemId?: string
  /** The accessible name, if the content has no text. */
  label?: string
  /** False for links that get no campaign tags. */
  track?: boolean
}

/** Renders the content without a link if the URL is unsafe. */
export function renderLink(
  href: string,
  content: HtmlPart,
  context: PageRenderContext,
  { cls, blockId, itemId = '', label, track = true }: LinkOptions = {},
): Html {
  const address = sanitizeHref(href, context.service)
  const named = [attribute('class', cls), attribute('aria-label', label)]
  if (!address) return html`<span${named}>${content}</span>`
  if (address === '#form') return html`<a${named} href="#form">${content}</a>`

  const { statsBase } = context
  const written = track ? addCampaignTags(address, context) : address
  const rel = isWebLink(address) && html` rel="nofollow ugc noopener"`
  const ping = statsBase && blockId && html` ping="/_/c${statsBase}?b=${blockId}&amp;i=${itemId}"`
  return html`<a${named} href="${written}"${rel}${ping}>${content}</a>`
}

function addCampaignTags(address: string, { track }: PageRenderContext): string {
  if (!track) return address
  const { utm, campaign, ref } = track
  return decorateLink(address, { utm, medium: 'page', campaign, content: ref, ref })
}
