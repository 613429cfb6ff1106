import { type Html, html } from '../../html.ts'
import { buildCanonicalUrl, normalizeBusinessName } from './pageHead.ts'
import type { PageRenderContext } from './renderContext.ts'

/** The copyright, the links to the product and to report the page, and the pixel that counts the view. */
export function pageFooter(context: PageRenderContext): Html {
  const { service, words, year, statsBase } = context
  const name = normalizeBusinessName(context)
  // A missing or unreadable year, and also 0, falls back to the current one in UTC.
  const copyright = name && html`<span>&copy; ${Number(year) || new Date().getUTCFullYear()} ${name}</span>`
  const maker = `${service.site}/?utm_source=${service.domain}&utm_medium=page&utm_campaign=footer`
  const pixel = statsBase && html`<img class="px" src="/_/v${statsBase}" alt="" width="1" height="1">`
  return html`<footer class="foot">${copyright}<a href="${maker}" rel="noopener">${words.made}</a><a href="${reportAddress(context)}" rel="nofollow">${words.report}</a></footer>${pixel}`
}

/**
 * With `statsBase`, reports go to a route on the page's own host. Otherwise they become an email,
 * whose subject names the page's address or, if that was rejected, just the domain.
 */
function reportAddress(context: PageRenderContext): string {
  const { service, statsBase } = context
  if (statsBase) return `/_/report?p=${statsBase}`
  const { supportEmail, domain } = service
  return `mailto:${supportEmail}?subject=Report%20${buildCanonicalUrl(context) || `a%20page%20on%20${domain}`}`
}
