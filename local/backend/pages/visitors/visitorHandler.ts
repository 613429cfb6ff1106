/*
 * Serves published landing pages and answers for those that can't be shown. A request passes the
 * method check, then the lookup of the handle, which may end in a redirect, then the lookup of the
 * page, and only an open page is rendered, compressed and sent. The redirect comes before the page
 * lookup, so a former address leads on even if its slug has no page.
 */
import { createHash } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { html } from '../../../../shared/html.ts'
import { pagePath, readPagePath } from '../../../../shared/pages/address/pageAddress.ts'
import { encodeContent, encodingFor, sendContent } from '../../../content.ts'
import { toFilesOrigin } from '../../../files/filesOrigin.ts'
import type { Handler } from '../../../http.ts'
import { visitorLocalesOf } from '../../../language.ts'
import { sendPage } from '../../../page.ts'
import type { Services } from '../../../services.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import { type LivePage, livePath } from '../livePage.ts'
import { findWorkspaceByHandle } from '../pageAddresses.ts'
import { renderLivePage } from '../renderLivePage.ts'
import { findPublishedPage } from './findPublishedPage.ts'

/**
 * Browsers must ask again each time, while shared caches may answer by themselves for 180 seconds.
 * A change can thus take three minutes to reach visitors behind such a cache.
 */
const CACHING = 'public, max-age=0, s-maxage=180'

export function visitorHandler(services: Services): Handler {
  const { records } = services
  return async (request, response, url) => {
    if (!allowOnlyGetAndHead(request, response)) return
    // A path that isn't a page address ends up with an empty handle, which skips the lookup and
    // leads to the 404 below.
    const { handle = '', slug = '' } = readPagePath(url.pathname) ?? {}
    const found = handle ? findWorkspaceByHandle(records, handle) : undefined
    if (found && found.currentHandle !== handle) {
      // Must not be cached: the old address can become the current one again.
      const target = pagePath(found.currentHandle, slug) + url.search
      response.writeHead(302, { Location: target, 'Cache-Control': 'no-store' }).end()
      return
    }
    const page = found && findPublishedPage(records, found.workspace, slug)
    // No page gives 404, whereas a page that exists but isn't open gives 410.
    if (!page?.isOpen) {
      sendPageUnavailable(response, page ? 'closed' : 'missing')
      return
    }
    const { workspace, pageId } = page
    const live = records.get<LivePage>(livePath(workspace, pageId)) as LivePage
    const { html: text, css } = renderLivePage(services, workspace, pageId, live)
    const content = await encodeContent(Buffer.from(text), encodingFor(request))
    // Replaces the looser policy that the route wrapper has already set.
    response.setHeader('Content-Security-Policy', buildPolicy(css, services.origin))
    response.setHeader('Cache-Control', CACHING)
    // Without this, a shared cache could give a compressed answer to a client that can't read it.
    response.setHeader('Vary', 'Accept-Encoding')
    sendContent(request, response, content, 'text/html; charset=utf-8')
  }
}

/** Answers 405 and returns false unless the method is GET or HEAD. */
export function allowOnlyGetAndHead({ method = '' }: IncomingMessage, response: ServerResponse): boolean {
  if (['GET', 'HEAD'].includes(method)) return true
  response.writeHead(405, { Allow: 'GET, HEAD' }).end()
  return false
}

/**
 * The browser hashes the content of the style element itself, so `css` must match it to the
 * character. Even a different space would leave the page unstyled.
 */
function buildPolicy(css: string, origin: string): string {
  const style = createHash('sha256').update(css).digest('base64')
  return [
    "default-src 'none'",
    `style-src 'sha256-${style}'`,
    `img-src 'self' ${origin} ${toFilesOrigin(origin)}`,
    // Allows the requests of `<a ping>`, which count taps on links.
    "connect-src 'self'",
    "form-action 'self'",
    "base-uri 'none'",
    "frame-ancestors 'none'",
  ].join('; ')
}

const STATUS_CODES = { missing: 404, closed: 410 }

/**
 * Shows the visitor's first language as the main text and the others below it, each marked with
 * its `lang`. The status is set before `sendPage` sends the response.
 */
export function sendPageUnavailable(response: ServerResponse, reason: keyof typeof STATUS_CODES): void {
  const [first, ...others] = visitorLocalesOf(response.req)
  const { title, text } = CUSTOMER_TEXTS[first].gone[reason]
  const below = others.map((lang) => {
    const texts = CUSTOMER_TEXTS[lang].gone[reason]
    return html`<h2 lang="${lang}">${texts.title}</h2><p lang="${lang}">${texts.text}</p>`
  })
  response.statusCode = STATUS_CODES[reason]
  sendPage(response, title, html`<p>${text}</p>${below}`, first)
}
