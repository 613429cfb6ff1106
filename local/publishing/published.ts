/*
 * Turns a post into the item that one channel's followers see, and shows such items as web pages.
 * `publishedItem` builds the item from the post, the channel's target and the media library, while
 * `publishedPath` and `permalinkOf` say where it is stored and shown. The handler goes the other
 * way, from the address back to the record, and renders it with `itemHtml`.
 */
import type { Platform, PostFormat } from '../../shared/channelSpecs.ts'
import { type Media, type MediaVariant, mediaForValidation } from '../../shared/posts/media.ts'
import type { Post, PostTarget } from '../../shared/posts/post.ts'
import { targetCaption, targetLink, targetMediaIds } from '../../shared/posts/targets.ts'
import { workspaceOf } from '../documents/records.ts'
import { escapeHtml, type Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { StatusError } from '../status.ts'

/** A post as one channel's followers see it. What is written here has gone out, once and for all. */
export interface PublishedItem {
  /**
   * The fields are copies made at publishing time, so the page needs neither the post nor the
   * channel to show them.
   */
  platform: Platform
  account: string
  title: string
  text: string
  link: string
  media: { kind: Media['kind']; url: string; altText: string }[]
  publishedAt: Date
}

const COLLECTION = 'localPublished'

/**
 * The post `workspaces/w1/posts/p1` and the channel `c1` give
 * `workspaces/w1/localPublished/p1-c1`. The path depends on nothing else, so publishing the same
 * pair again leads to the same record.
 */
export const publishedPath = (postPath: string, channelId: string): string => {
  const [, wsId, , postId] = postPath.split('/')
  return `workspaces/${wsId}/${COLLECTION}/${postId}-${channelId}`
}

/**
 * Expects a path made by `publishedPath`. `workspaces/w1/localPublished/p1-c1` becomes
 * `/local/published/w1/p1-c1`, which `PUBLISHED_PATH` takes apart again.
 */
export function permalinkOf(itemPath: string): string {
  const [, wsId, , itemId] = itemPath.split('/')
  return `/local/published/${wsId}/${itemId}`
}

/**
 * Must stay in step with `permalinkOf`. The two groups are the workspace id and the item id, and
 * neither may contain a slash.
 */
export const PUBLISHED_PATH = /^\/local\/published\/([^/]+)\/([^/]+)$/

export function publishedHandler({ records }: RecordServices): Handler {
  return (_request, response, url) => {
    const [, wsId, itemId] = PUBLISHED_PATH.exec(url.pathname) ?? []
    const item = records.get<PublishedItem>(`workspaces/${wsId}/${COLLECTION}/${itemId}`)
    if (!item) throw new StatusError('NOT_FOUND', 'There is no such post.')
    sendPage(response, escapeHtml(item.account), [`<article>${itemHtml(item)}</article>`])
  }
}

/** Which crop each platform shows. */
function variantFor(platform: Platform, format: PostFormat | undefined): MediaVariant {
  // The format is checked before Instagram, so an Instagram reel gets `9x16` and any other
  // Instagram post `4x5`. TikTok gets `9x16` whatever the format.
  if (platform === 'tiktok' || format === 'reel' || format === 'story') return '9x16'
  if (platform === 'instagram') return '4x5'
  return 'full'
}

/** The pictures and videos that a channel gets with a post. */
export function mediaOf(
  { records }: RecordServices,
  postPath: string,
  post: Post,
  target: PostTarget,
): Media[] {
  const library = `${workspaceOf(postPath)}/media`
  // An id without a media record yields an empty list, which `flatMap` drops. The order of the
  // remaining files is that of the target's ids.
  return targetMediaIds(post, target).flatMap((id) => records.get<Media>(`${library}/${id}`) ?? [])
}

export function publishedItem(
  services: RecordServices,
  postPath: string,
  post: Post,
  target: PostTarget,
  account: string,
): PublishedItem {
  const { platform, format, title = '' } = target
  const media = mediaOf(services, postPath, post, target).map(({ kind, urls = {}, altText = '' }) => {
    // If the wanted crop hasn't been made, the full file is used. The address is empty if that is
    // missing too.
    return { kind, altText, url: urls[variantFor(platform, format)] ?? urls.full ?? '' }
  })
  return {
    platform,
    account,
    title,
    text: targetCaption(post, target),
    link: targetLink(post, target),
    media,
    publishedAt: new Date(services.clock.now()),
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
  // The parts are joined as plain strings, so each value from the item is escaped here. The link
  // gets a paragraph of its own only if the text doesn't already contain it.
  return `<p><strong>${escapeHtml(account)}</strong> <small>${escapeHtml(platform)}</small></p>${files.join('')}
    ${title && `<h2>${escapeHtml(title)}</h2>`}<p style="white-space:pre-line">${escapeHtml(text)}</p>
    ${isWebLink && !text.includes(link) ? `<p><a href="${escapeHtml(link)}" rel="noreferrer">${escapeHtml(link)}</a></p>` : ''}`
}

/** What the rules need to know of the media that a post uses. */
export function mediaSummaries({ records }: RecordServices, workspace: string, post: Post) {
  // Targets can have media of their own, so their ids are collected along with the post's. An id
  // used twice ends up as a single key.
  const ids = [post, ...Object.values(post.targets ?? {})].flatMap(({ mediaIds }) => mediaIds ?? [])
  return Object.fromEntries(
    ids.map((id) => [id, mediaForValidation(records.get<Media>(`${workspace}/media/${id}`))]),
  )
}
