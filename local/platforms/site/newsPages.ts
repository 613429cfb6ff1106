/*
 * Renders the product news from one JSON file in two forms: full articles under `updates`, and a
 * list of dated links under `changelog`. Both handlers read the file anew for each request, so an
 * edit shows without a restart. A changelog link finds its article because both use the slug.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Html, html } from '../../../shared/html.ts'
import { normalizeUpdates, type UpdateEntry } from '../../../shared/updates.ts'
import { parseJson } from '../../http.ts'
import { SITE, sendSitePage } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

/**
 * Resolved from the folder of this module, so the working directory doesn't matter.
 */
const FILE = join(import.meta.dirname, '../../../web/public/updates.json')

/** Newest first. */
export const readUpdates = (): UpdateEntry[] => normalizeUpdates(parseJson(readFileSync(FILE, 'utf8')))

/**
 * The slug is encoded for the URL, while the `id` of the article holds it as it is.
 */
export const updateLink = ({ slug, title }: UpdateEntry): Html =>
  html`<a href="${SITE}/updates#${encodeURIComponent(slug)}">${title}</a>`

const timeHtml = ({ date }: UpdateEntry) => html`<small><time>${date}</time></small>`

function updateHtml(update: UpdateEntry): Html {
  const { slug, title, lines } = update
  // Paragraphs and bullets are gathered separately, so their mixed order is lost: paragraph,
  // bullet, paragraph becomes two paragraphs and then the list.
  const points = lines.filter(({ bullet }) => bullet).map(({ text }) => html`<li>${text}</li>`)
  const texts = lines.filter(({ bullet }) => !bullet).map(({ text }) => html`<p>${text}</p>`)
  return html`<article id="${slug}">${timeHtml(update)}<h2>${title}</h2>
    ${texts}<ul>${points}</ul></article>`
}

export const newsPages: Record<string, SiteHandler> = {
  updates: ({ response }) => sendSitePage(response, "What's new", readUpdates().map(updateHtml)),

  changelog: ({ response }) => {
    const lines = readUpdates().map((update) => html`<p>${timeHtml(update)}<br>${updateLink(update)}</p>`)
    sendSitePage(response, 'Changelog', html`<article>${lines}</article>`)
  },
}
