/*
 * Defines what a channel's followers get to see of a post, and where that copy is kept.
 * `buildPublishedItem` puts the item together without storing it; whoever stores it uses
 * `publishedPath`, and `isPublished` takes the record's existence as proof that the post went out.
 * The small readers derive from an item what lists and comments need, such as its kind or its
 * thumbnail.
 */
import type { Platform, PostFormat } from '../../shared/channels/channelSpecs.ts'
import { chooseVariant } from '../../shared/media/chooseVariant.ts'
import { type Media, mediaForValidation } from '../../shared/media/media.ts'
import type { Post, PostTarget } from '../../shared/posts/post.ts'
import { targetCaption, targetLink, targetMediaIds } from '../../shared/posts/targets.ts'
import { collectionPath, recordPath } from '../../shared/recordPath.ts'
import { workspaceOf } from '../documents/records.ts'
import type { RecordServices, Services } from '../services.ts'

/** A post as one channel's followers see it. */
export interface PublishedItem {
  platform: Platform
  account: string
  format?: PostFormat
  title: string
  text: string
  link: string
  firstComment: string
  media: { kind: Media['kind']; url: string; altText: string }[]
  publishedAt: Date
}

/** Channel ids contain no dash, so the last dash separates the post's id from the channel's. */
export const publishedPath = (postPath: string, channelId: string): string => {
  // For `workspaces/w1/posts/p1` and the channel `c1`, the record's id is `p1-c1`.
  // `listPublishedItems` relies on this ending to find a channel's items.
  const [, wsId, , postId] = postPath.split('/')
  return recordPath(`workspaces/${wsId}`, 'localPublished', `${postId}-${channelId}`)
}

/**
 * `channelId` is a key of the post's `targets`, where a client can write anything. With a dash or a slash, it would
 * lead to another record.
 */
export const isPublished = ({ records }: RecordServices, postPath: string, channelId: string): boolean =>
  !/[-/]/.test(channelId) && records.get(publishedPath(postPath, channelId)) !== undefined

/**
 * The last part of the path serves as the page's id, so the address can be worked out from the
 * path without reading the item.
 */
export function permalinkOf(itemPath: string): string {
  const [, wsId, , itemId] = itemPath.split('/')
  return `/local/published/${wsId}/${itemId}`
}

/** Includes the items of deleted posts. */
export const listPublishedItems = (
  { records }: Pick<Services, 'records'>,
  workspace: string,
  channelId: string,
): [path: string, item: PublishedItem][] =>
  records
    .newest<PublishedItem>(collectionPath(workspace, 'localPublished'), (id) => id.endsWith(`-${channelId}`))
    .map((item) => [recordPath(workspace, 'localPublished', item.id), item])

export function getItemKind({
  media: [first, second],
}: PublishedItem): 'image' | 'video' | 'carousel' | 'post' {
  // Two files make a carousel, whatever their kinds. A single file gives its own kind, and an item
  // without media is a plain `post`.
  return second ? 'carousel' : (first?.kind ?? 'post')
}

export function getThumbnailUrl({ media: [first] }: PublishedItem): string | undefined {
  // Gives `undefined` if the first file is a video, if there is no file, or if the image has no
  // address. Later images aren't considered.
  return (first?.kind === 'image' && first.url) || undefined
}

/** Stories have no comments. Replies to them arrive as messages. */
export const canBeCommented = ({ format }: PublishedItem): boolean => format !== 'story'

/** Leaves out deleted files. */
export function loadMedia(
  { records }: RecordServices,
  postPath: string,
  post: Post,
  target: PostTarget,
): Media[] {
  const library = collectionPath(workspaceOf(postPath), 'media')
  // The ids stay in the order of the target, so the first file found is also the first of the
  // item.
  return targetMediaIds(post, target).flatMap((id) => records.read('media', `${library}/${id}`) ?? [])
}

export function buildPublishedItem(
  services: RecordServices,
  postPath: string,
  post: Post,
  target: PostTarget,
  account: string,
): PublishedItem {
  // The record always gets a title and a first comment, empty if the target has none, so readers
  // needn't check for missing ones.
  const { platform, format, title = '', firstComment = '' } = target
  const media = loadMedia(services, postPath, post, target).map((one) => {
    const { kind, urls = {}, altText = '' } = one
    // The crop depends on the target and on the file itself. If it hasn't been made, the full file
    // takes its place, and without that the address is empty.
    return { kind, altText, url: urls[chooseVariant(target, one)] ?? urls.full ?? '' }
  })
  return {
    platform,
    account,
    format,
    title,
    text: targetCaption(post, target),
    link: targetLink(post, target),
    firstComment,
    media,
    publishedAt: new Date(services.clock.now()),
  }
}

export function loadMediaForValidation({ records }: RecordServices, workspace: string, post: Post) {
  // The post's own files come along with those of its targets, because a target may use a
  // different selection.
  const ids = [post, ...Object.values(post.targets ?? {})].flatMap(({ mediaIds }) => mediaIds ?? [])
  // An id whose file can't be found still gets its key, so the validation can tell it from an id
  // the post doesn't use.
  return Object.fromEntries(ids.map((id) => [id, mediaForValidation(records.readIn(workspace, 'media', id))]))
}
