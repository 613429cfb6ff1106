/*
 * Renders the blocks for a single image, a grid of social posts and a video card. All three wrap
 * their picture in renderLink, which handles unsafe URLs and the counting of clicks. Content that
 * can't be shown is treated by mode: a preview gets placeholders, while a published page loses the
 * image or posts block altogether. Since a linked picture has no text of its own, each block finds
 * an accessible name for its link.
 */
import { type Html, type HtmlPart, html } from '../../html.ts'
import { isSafeImageUrl } from '../../secureUrl.ts'
import { parseVideoUrl } from '../check/parseVideoUrl.ts'
import type { PageBlock } from '../document/pageDocument.ts'
import { singleLine } from '../document/pageValues.ts'
import { playGlyph } from './glyphs.ts'
import { blockHeadingHtml } from './htmlParts.ts'
import { normalizeBusinessName } from './pageHead.ts'
import type { PageRenderContext } from './renderContext.ts'
import { placeholderArt, renderImage } from './renderImage.ts'
import { renderLink } from './renderLink.ts'
import type { PagePost } from './renderOptions.ts'

export function renderImageBlock(
  block: PageBlock<'image'>,
  context: PageRenderContext,
  eager: boolean,
): HtmlPart {
  const { id, mediaId, alt, caption, href, shape } = block
  const image = renderImage(mediaId, alt, context, { eager })
  // False makes the block render as an empty string, which renderPage filters out. A preview
  // doesn't get here, as its placeholder is truthy.
  if (!image) return false
  // Names the link if the picture has no alt text; the business name is the last resort.
  const label = alt || caption || normalizeBusinessName(context)
  const content = href ? renderLink(href, image, context, { blockId: id, itemId: 'i', label }) : image
  return html`<figure class="b fig ${shape}">${content}${caption && html`<figcaption>${caption}</figcaption>`}</figure>`
}

const CAPTION_MAX = 120

export function renderPosts(block: PageBlock<'posts'>, context: PageRenderContext): HtmlPart {
  const { id, heading, count } = block
  // Filters before cutting, so that unsafe pictures don't use up places: with a count of 6 and 8
  // posts, one of them unsafe, 6 still show.
  const posts = (context.posts ?? []).filter(({ image }) => isSafeImageUrl(image)).slice(0, count)
  if (posts.length === 0 && context.mode === 'publish') return false
  // The alt text also names the link, because no label is passed. The tiles share the item id "p",
  // so their clicks are counted together, and track: false keeps campaign tags off the post's URL.
  const tile = ({ image, caption, href }: PagePost) => {
    const alt = singleLine(caption, CAPTION_MAX) || normalizeBusinessName(context)
    const picture = html`<img src="${image}" alt="${alt}" loading="lazy" decoding="async">`
    return renderLink(href, picture, context, { blockId: id, itemId: 'p', track: false })
  }
  // Only a preview gets here without posts. It shows as many placeholders as the block asks for,
  // so the grid has its intended size.
  const tiles = posts.length > 0 ? posts.map(tile) : Array(count).fill(html`<span>${placeholderArt()}</span>`)
  return html`<section class="b">${blockHeadingHtml(heading, 'h3')}<div class="ps">${tiles}</div></section>`
}

/**
 * The keys must match the provider names that parseVideoUrl returns.
 */
const PROVIDERS = { youtube: 'YouTube', vimeo: 'Vimeo' }

/** Links to the video. An embedded player would let the provider track the page's visitors. */
export function renderVideo(block: PageBlock<'video'>, context: PageRenderContext): Html {
  const { id, href, title, mediaId } = block
  const video = parseVideoUrl(href, context.urls)
  const provider = video && PROVIDERS[video.provider]
  // The picture's alt text is empty because the link has its own label. A chosen picture that is
  // missing is handled by renderImage; the second branch is for a block where none was chosen.
  const thumbnail = mediaId
    ? renderImage(mediaId, '', context)
    : context.mode === 'preview' && placeholderArt()
  const providerLabel = provider && html`<small>${context.words.watch} ${provider}</small>`
  // Left out when there is neither a title nor a known provider, so that no empty bar covers the
  // card.
  const titleBar = (title || providerLabel) && html`<span class="vt">${title}${providerLabel}</span>`
  // The label falls back from the title to the provider's name. If both are missing it is empty,
  // and the attribute is not written.
  const card = renderLink(href, [thumbnail, html`<span class="pl">${playGlyph}</span>`, titleBar], context, {
    cls: 'vd',
    blockId: id,
    itemId: 'v',
    label: title || (provider ?? ''),
    track: false,
  })
  return html`<div class="b">${card}</div>`
}
