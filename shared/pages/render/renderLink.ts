import { type Html, type HtmlPart, html } from '../../html.ts'
import { decorateLink, isWebLink } from '../../links.ts'
import { sanitizeHref } from '../check/sanitizeHref.ts'
import { attribute } from './htmlParts.ts'
import type { PageRenderContext } from './renderContext.ts'

interface LinkOptions {
  cls?: string
  /** Identifies the link in the statistics, together with `itemId`. Without it, clicks on the link aren't counted. */
  blockId?: string
  itemId?: string
  /** The accessible name. */
  label?: string
  /** Whether the link gets campaign tags, such as `utm_source`. */
  track?: boolean
}

/** Renders the content without a link if the URL is empty or unsafe. */
export function renderLink(
  href: string,
  content: HtmlPart,
  context: PageRenderContext,
  { cls, blockId, itemId = '', label, track = true }: LinkOptions = {},
): Html {
  const url = sanitizeHref(href, context.urls)
  const attributes = [attribute('class', cls), attribute('aria-label', label)]
  if (!url) return html`<span${attributes}>${content}</span>`
  if (url === '#form') return html`<a${attributes} href="#form">${content}</a>`

  const { statsBase } = context
  const taggedUrl = track ? addCampaignTags(url, context) : url
  const rel = isWebLink(url) && html` rel="nofollow ugc noopener"`
  const ping = statsBase && blockId && html` ping="/_/c${statsBase}?b=${blockId}&amp;i=${itemId}"`
  return html`<a${attributes} href="${taggedUrl}"${rel}${ping}>${content}</a>`
}

function addCampaignTags(url: string, { track }: PageRenderContext): string {
  if (!track) return url
  const { utm, campaign, ref } = track
  return decorateLink(url, { utm, medium: 'page', campaign, content: ref, ref })
}
