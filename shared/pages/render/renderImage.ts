/*
 * Looks up pictures by id and renders them as img elements. A picture with an unsafe URL is
 * treated just like one that doesn't exist, so callers have a single case to handle. What they get
 * for it depends on the mode: a drawn placeholder in a preview, and false on a published page,
 * which lets them drop the markup around the picture.
 */
import { type Html, type HtmlPart, html } from '../../html.ts'
import { isSafeImageUrl } from '../../secureUrl.ts'
import { attribute } from './htmlParts.ts'
import type { PageRenderContext } from './renderContext.ts'
import type { PageImage, PageRenderOptions } from './renderOptions.ts'

interface ImageOptions {
  eager?: boolean
  cls?: string
}

/**
 * Gives undefined for a null id, an unknown id and an unsafe URL alike. The own-property check
 * keeps ids such as "toString" from matching inherited members.
 */
export function findImage(mediaId: string | null, { media }: PageRenderOptions): PageImage | undefined {
  const image = mediaId && media && Object.hasOwn(media, mediaId) ? media[mediaId] : undefined
  return image && isSafeImageUrl(image.url) ? image : undefined
}

export const findSafeLogoUrl = ({ logo }: PageRenderOptions): string | undefined =>
  logo && isSafeImageUrl(logo.url) ? logo.url : undefined

export function renderImage(
  mediaId: string | null,
  alt: string,
  context: PageRenderContext,
  { eager = false, cls }: ImageOptions = {},
): HtmlPart {
  const image = findImage(mediaId, context)
  if (!image) return context.mode === 'preview' && placeholderArt(context.words.photo, cls)
  const { url, w, h } = image
  // Both sizes are needed for the browser to reserve the right space before the picture loads. The
  // attributes take whole numbers, so 800.6 by 600 becomes width 800 and height 600.
  const size = w && h && html` width="${Math.trunc(w)}" height="${Math.trunc(h)}"`
  // Lazy loading would delay a picture that is visible at once, so eager ones get a high priority
  // instead.
  const loading = eager ? html` fetchpriority="high"` : html` loading="lazy"`
  return html`<img src="${url}" alt="${alt}"${size}${attribute('class', cls)}${loading} decoding="async">`
}

/**
 * The shapes have classes but no colours of their own, so the page's CSS has to fill them. "slice"
 * crops the drawing to fill its box.
 */
const LANDSCAPE = html`<svg viewBox="0 0 400 300" preserveAspectRatio="xMidYMid slice" aria-hidden="true"><rect class="p0" width="400" height="300"/><circle class="sun" cx="292" cy="96" r="34"/><path class="p1" d="M0 196 70 132 122 172 198 94 286 186 336 148 400 204V300H0Z"/><path class="p2" d="M0 236 92 176 158 220 228 170 324 240 400 206V300H0Z"/><path class="p3" d="M0 272 120 234 204 260 298 230 400 272V300H0Z"/></svg>`

/**
 * Made of spans, so that it can stand inside a link or another span. The label is both the
 * accessible name and visible text; without one, just the drawing shows.
 */
export const placeholderArt = (label = '', cls = ''): Html =>
  html`<span class="ph${cls && ` ${cls}`}" role="img" aria-label="${label}">${LANDSCAPE}${label && html`<span>${label}</span>`}</span>`
