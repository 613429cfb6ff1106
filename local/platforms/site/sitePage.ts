import type { ServerResponse } from 'node:http'
import { sendPage } from '../../page.ts'

export const SITE = '/local/site'

const MENU = `<p class="row"><a href="${SITE}/">Brindlemark</a> <a href="${SITE}/help">Help</a>
  <a href="${SITE}/academy">Academy</a> <a href="${SITE}/updates">News</a></p>`

/** A page of the site under its menu. The sections are HTML. */
export function sendSitePage(response: ServerResponse, title: string, sections: string[], lang = 'en'): void {
  sendPage(response, title, [MENU, ...sections], lang)
}

export function sendNotFound(response: ServerResponse): void {
  response.statusCode = 404
  sendSitePage(response, 'This page is not here', [`<p><a href="${SITE}/help">Look in the help</a></p>`])
}
