import { type Html, html } from '../../shared/html.ts'
import { isWebLink } from '../../shared/links.ts'
import { recordPath } from '../../shared/recordPath.ts'
import type { Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { StatusError } from '../status.ts'
import type { PublishedItem } from './publishedItem.ts'

export const PUBLISHED_PATH = /^\/local\/published\/([^/]+)\/([^/]+)$/

export function publishedHandler({ records }: RecordServices): Handler {
  return (_request, response, url) => {
    const [, wsId, itemId] = PUBLISHED_PATH.exec(url.pathname) ?? []
    const item = records.get<PublishedItem>(recordPath(`workspaces/${wsId}`, 'localPublished', itemId))
    if (!item) throw new StatusError('NOT_FOUND', 'There is no such post.')
    sendPage(response, item.account, html`<article>${renderPublishedItem(item)}</article>`)
  }
}

export function renderPublishedItem({
  platform,
  account,
  title,
  text,
  link,
  firstComment,
  media,
}: Omit<PublishedItem, 'publishedAt'>): Html {
  const files = media.map(({ kind, url, altText }) =>
    kind === 'video'
      ? html`<video src="${url}" controls playsinline preload="metadata"></video>`
      : html`<img src="${url}" alt="${altText}">`,
  )
  return html`<p><strong>${account}</strong> <small>${platform}</small></p>${files}
    ${title && html`<h2>${title}</h2>`}<p style="white-space:pre-line">${text}</p>
    ${isWebLink(link) && !text.includes(link) && html`<p><a href="${link}" rel="noreferrer">${link}</a></p>`}
    ${firstComment && html`<p><strong>${account}</strong> ${firstComment}</p>`}`
}
