/*
 * Shows a published item as a web page at its permalink. The handler takes the two ids from the
 * address, reads the record and wraps the rendered item in a page. Rendering is separate from
 * loading, so it also works for an item that isn't stored and for several channels that share one.
 */
import { platformNameOf } from '../../shared/channels/platform.ts'
import { type Html, html, joinHtml } from '../../shared/html.ts'
import { isWebLink } from '../../shared/links.ts'
import { recordPath } from '../../shared/recordPath.ts'
import type { Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { StatusError } from '../status.ts'
import type { PublishedItem } from './publishedItem.ts'

/**
 * Matches what `permalinkOf` builds, for example `/local/published/w1/p1-c1`. An additional slash
 * at the end doesn't match.
 */
export const PUBLISHED_PATH = /^\/local\/published\/([^/]+)\/([^/]+)$/

export function publishedHandler({ records }: RecordServices): Handler {
  return (_request, response, url) => {
    const [, wsId, itemId] = PUBLISHED_PATH.exec(url.pathname) ?? []
    const item = records.get<PublishedItem>(recordPath(`workspaces/${wsId}`, 'localPublished', itemId))
    if (!item) throw new StatusError('NOT_FOUND', 'There is no such post.')
    // A stored item belongs to a single channel, so the item itself serves as the list of
    // channels.
    sendPage(response, item.account, html`<article>${renderPublishedItem(item, [item])}</article>`)
  }
}

/** `channels` are all that get this same item. */
export function renderPublishedItem(
  { account, title, text, link, firstComment, media }: PublishedItem,
  channels: Pick<PublishedItem, 'account' | 'platform'>[],
): Html {
  const names = channels.map(
    (one) => html`<strong>${one.account}</strong> <small>${platformNameOf(one.platform)}</small>`,
  )
  // `altText` is used for images only; a video's is not shown.
  const files = media.map(({ kind, url, altText }) =>
    kind === 'video'
      ? html`<video src="${url}" controls playsinline preload="metadata"></video>`
      : html`<img src="${url}" alt="${altText}">`,
  )
  // Only filled parts are added. The link is left out if the text already contains it, so that it
  // doesn't appear twice. The first comment is signed with the item's own account, even when
  // several channels are listed above.
  return html`<p>${joinHtml(names, html`<br>`)}</p>${files}
    ${title && html`<h2>${title}</h2>`}<p style="white-space:pre-line">${text}</p>
    ${isWebLink(link) && !text.includes(link) && html`<p><a href="${link}" rel="noreferrer">${link}</a></p>`}
    ${firstComment && html`<p><strong>${account}</strong> ${firstComment}</p>`}`
}
