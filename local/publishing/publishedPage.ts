import { escapeHtml, type Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { StatusError } from '../status.ts'
import type { PublishedItem } from './published.ts'

export const PUBLISHED_PATH = /^\/local\/published\/([^/]+)\/([^/]+)$/

export function publishedHandler({ records }: RecordServices): Handler {
  return (_request, response, url) => {
    const [, wsId, itemId] = PUBLISHED_PATH.exec(url.pathname) ?? []
    const item = records.get<PublishedItem>(`workspaces/${wsId}/localPublished/${itemId}`)
    if (!item) throw new StatusError('NOT_FOUND', 'There is no such post.')
    sendPage(response, escapeHtml(item.account), [`<article>${itemHtml(item)}</article>`])
  }
}

/** Also what a client sees who is asked to review the post. */
export function itemHtml({
  platform,
  account,
  title,
  text,
  link,
  media,
}: Omit<PublishedItem, 'publishedAt'>) {
  const files = media.map(({ kind, url, altText }) =>
    kind === 'video'
      ? `<video src="${escapeHtml(url)}" controls playsinline preload="metadata"></video>`
      : `<img src="${escapeHtml(url)}" alt="${escapeHtml(altText)}">`,
  )
  const isWebLink = /^https?:\/\//i.test(link)
  return `<p><strong>${escapeHtml(account)}</strong> <small>${escapeHtml(platform)}</small></p>${files.join('')}
    ${title && `<h2>${escapeHtml(title)}</h2>`}<p style="white-space:pre-line">${escapeHtml(text)}</p>
    ${isWebLink && !text.includes(link) ? `<p><a href="${escapeHtml(link)}" rel="noreferrer">${escapeHtml(link)}</a></p>` : ''}`
}
