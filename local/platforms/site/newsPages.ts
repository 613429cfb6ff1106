import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { normalizeUpdates, type UpdateEntry } from '../../../shared/updates.ts'
import { escapeHtml, jsonOf } from '../../http.ts'
import { SITE, sendSitePage } from './sitePage.ts'
import type { SitePages } from './visit.ts'

const FILE = join(import.meta.dirname, '../../../web/public/updates.json')

/** The product's news, the latest first. */
export const updates = (): UpdateEntry[] => normalizeUpdates(jsonOf(readFileSync(FILE, 'utf8')))

export const updateLink = ({ slug, title }: UpdateEntry): string =>
  `<a href="${SITE}/updates#${encodeURIComponent(slug)}">${escapeHtml(title)}</a>`

const timeHtml = ({ date }: UpdateEntry) => `<small><time>${escapeHtml(date)}</time></small>`

function updateHtml(update: UpdateEntry): string {
  const { slug, title, lines } = update
  const points = lines.filter(({ bullet }) => bullet).map(({ text }) => `<li>${escapeHtml(text)}</li>`)
  const texts = lines.filter(({ bullet }) => !bullet).map(({ text }) => `<p>${escapeHtml(text)}</p>`)
  return `<article id="${escapeHtml(slug)}">${timeHtml(update)}<h2>${escapeHtml(title)}</h2>
    ${texts.join('')}<ul>${points.join('')}</ul></article>`
}

export const newsPages: Record<string, SitePages> = {
  updates: ({ response }) => sendSitePage(response, "What's new", updates().map(updateHtml)),

  changelog: ({ response }) => {
    const lines = updates().map((update) => `<p>${timeHtml(update)}<br>${updateLink(update)}</p>`)
    sendSitePage(response, 'Changelog', [`<article>${lines.join('')}</article>`])
  },
}
