/*
 * Builds the route table for the domain of the landing pages. Each handler is wrapped so that
 * basic security headers are in place before it runs, and each route is bound to `PAGES_DOMAIN`.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Handler } from '../../../http.ts'
import type { Route } from '../../../routes.ts'
import type { Services } from '../../../services.ts'
import { FORM_PATH, formHandler } from '../../mail/forms/formPage.ts'
import { PAGES_DOMAIN } from '../getDeploymentUrls.ts'
import { TAP_PATH, tapCountHandler, VIEW_PATH, viewCountHandler } from './counting.ts'
import { REPORT_PATH, reportHandler } from './reportHandler.ts'
import { visitorHandler } from './visitorHandler.ts'

/** The last route matches every path, so it must stay last. */
export const visitorRoutes = (services: Services): Route[] =>
  (
    [
      [FORM_PATH, formHandler(services)],
      [VIEW_PATH, viewCountHandler(services)],
      [TAP_PATH, tapCountHandler(services)],
      [REPORT_PATH, reportHandler(services)],
      [/^\/favicon\.(?:ico|svg)$/, iconHandler],
      ['/robots.txt', robotsHandler],
      [/^/, visitorHandler(services)],
    ] satisfies [string | RegExp, Handler][]
  ).map(([path, handler]) => [path, withSecurityHeaders(handler), PAGES_DOMAIN])

/**
 * The headers are set before the handler runs, because afterwards they would undo its own policy
 * or come too late for a response already sent.
 */
const withSecurityHeaders =
  (handler: Handler): Handler =>
  (request, response, url) => {
    response.setHeader('X-Content-Type-Options', 'nosniff')
    // Handlers may replace this with a stricter policy.
    response.setHeader('Content-Security-Policy', "frame-ancestors 'none'")
    // Other sites learn the origin a visitor came from, but not which page.
    response.setHeader('Referrer-Policy', 'strict-origin-when-cross-origin')
    return handler(request, response, url)
  }

/**
 * Resolved from this module's folder, so the working directory doesn't matter.
 */
const ICON = join(import.meta.dirname, '../../../../web/public/favicon.svg')

/**
 * Requests for `favicon.ico` get the SVG too, and browsers may keep it for a day (86400 seconds).
 */
const iconHandler: Handler = async (_, response) => {
  const icon = await readFile(ICON)
  response.writeHead(200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' }).end(icon)
}

/**
 * Keeps crawlers away from paths such as `/_/report`, but not from the landing pages.
 */
const robotsHandler: Handler = (_, response) => {
  response.writeHead(200, { 'Content-Type': 'text/plain' }).end('User-agent: *\nDisallow: /_/\n')
}
