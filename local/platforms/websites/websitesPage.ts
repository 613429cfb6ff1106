/*
 * Shows the example web sites in the browser: a list of them at the root, and their files under
 * `/local/websites/<host>/`. The handler maps that path to the https URL of the site and lets
 * `fetchWebFile` find the file.
 */
import { html } from '../../../shared/html.ts'
import type { Handler } from '../../http.ts'
import { sendPage } from '../../page.ts'
import { fetchWebFile, WEBSITES } from './websites.ts'

export const WEBSITES_PATH = /^\/local\/websites(?:\/|$)/

/**
 * Styles, images and fonts may come from this server. Scripts have no entry of their own and fall
 * under `default-src 'none'`.
 */
const CONTENT_POLICY =
  "default-src 'none'; style-src 'self'; img-src 'self'; font-src 'self'; base-uri 'none'; form-action 'none'"

/** A page for testers, with web sites from which Brindlemark can read the brand of a business. */
export function websitesHandler(): Handler {
  return (_request, response, { pathname }) => {
    const [, host, path] = /^\/local\/websites\/([^/]+)(\/.*)?$/.exec(pathname) ?? []
    if (!host) {
      sendPage(response, 'Web sites to try', [INTRODUCTION, ...Array.from(WEBSITES, websiteSection)])
      return
    }
    // Without the final slash, the browser would resolve relative links in the page against
    // `/local/websites/` and lose the host.
    if (!path) {
      response.writeHead(302, { Location: `${pathname}/` }).end()
      return
    }
    // The host is checked before the URL is built, because `new URL` throws on a malformed one.
    const file = WEBSITES.has(host) ? fetchWebFile(new URL(`https://${host}${path}`)) : undefined
    if (!file) {
      response.writeHead(404).end()
      return
    }
    response
      .writeHead(200, {
        'Content-Type': file.contentType,
        'Content-Security-Policy': CONTENT_POLICY,
        'X-Content-Type-Options': 'nosniff',
      })
      .end(file.bytes)
  }
}

/**
 * Declared below the handler that uses it, which works because the handler reads it only when a
 * request comes.
 */
const INTRODUCTION = html`<p>Brindlemark reads nothing from the internet here. These businesses live on this machine:
  type one of their addresses where Brindlemark asks for a web site.</p>`

const websiteSection = ([host, about]: [string, string]) => html`<article><h2>${about}</h2>
  <label>Its address <input readonly value="${host}" onfocus="this.select()"></label>
  <p><a href="/local/websites/${host}/">Look at the site</a></p></article>`
