import { type Html, html } from '../../html.ts'
import { buildCanonicalUrl, normalizeBusinessName } from './pageHead.ts'
import type { PageRenderContext } from './renderContext.ts'

export function renderPageFooter(context: PageRenderContext): Html {
  const { urls, words, year, statsBase } = context
  const name = normalizeBusinessName(context)
  // A missing, zero or non-numeric year gives the current one in UTC. Without a business name the
  // whole line is left out.
  const copyright = name && html`<span>&copy; ${Number(year) || new Date().getUTCFullYear()} ${name}</span>`
  const productUrl = `${urls.site}/?utm_source=${urls.domain}&utm_medium=page&utm_campaign=footer`
  const pixel = statsBase && html`<img class="px" src="/_/v${statsBase}" alt="" width="1" height="1">`
  return html`<footer class="foot">${copyright}<a href="${productUrl}" rel="noopener">${words.made}</a><a href="${buildReportUrl(context)}" rel="nofollow">${words.report}</a></footer>${pixel}`
}

/**
 * The email's subject has the canonical URL, or "a page on" and the domain when the page has no
 * valid URL.
 */
function buildReportUrl(context: PageRenderContext): string {
  const { urls, statsBase } = context
  if (statsBase) return `/_/report?p=${statsBase}`
  const { supportEmail, domain } = urls
  return `mailto:${supportEmail}?subject=Report%20${buildCanonicalUrl(context) || `a%20page%20on%20${domain}`}`
}
