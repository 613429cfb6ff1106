/*
 * Builds the contents of the page's head: the title, the tags for search and sharing, the theme
 * colour and the icon. Title, description and image each have a chain of fallbacks, and a tag
 * whose value stays empty is left out. The footer uses the business name and the canonical address
 * from here too.
 */
import { type Html, html } from '../../html.ts'
import { isDeploymentUrl } from '../deploymentUrls.ts'
import type { PageDocument } from '../document/normalizePage.ts'
import { pageLimits } from '../document/pageDocument.ts'
import { resolveTheme } from '../document/pageTheme.ts'
import { singleLine } from '../document/pageValues.ts'
import type { PageRenderContext } from './renderContext.ts'
import { findImage, findSafeLogoUrl } from './renderImage.ts'
import type { PageRenderOptions } from './renderOptions.ts'

const BUSINESS_NAME_MAX = 80

export const normalizeBusinessName = ({ brandName }: PageRenderOptions): string =>
  singleLine(brandName, BUSINESS_NAME_MAX)

/**
 * Returns an empty string unless the address starts with https and has something after it, or
 * counts as a deployment address. Spaces, quotes and angle brackets rule out both.
 */
export function buildCanonicalUrl({ url = '', urls }: PageRenderOptions): string {
  if (/[\s"'<>]/.test(url)) return ''
  return /^https:\/\/./.test(url) || isDeploymentUrl(url, urls) ? url : ''
}

export function pageHead(page: PageDocument, context: PageRenderContext): Html[] {
  const title = titleOf(page, context)
  const description = descriptionOf(page)
  const canonical = buildCanonicalUrl(context)
  const image = shareImageOf(page, context)
  const icon = findSafeLogoUrl(context)
  // The charset comes first, as browsers expect it within the first 1024 bytes.
  const lines = [
    html`<meta charset="utf-8">`,
    html`<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">`,
    html`<title>${title}</title>`,
    description && html`<meta name="description" content="${description}">`,
    canonical && html`<link rel="canonical" href="${canonical}">`,
    html`<meta property="og:title" content="${title}">`,
    description && html`<meta property="og:description" content="${description}">`,
    canonical && html`<meta property="og:url" content="${canonical}">`,
    html`<meta property="og:type" content="website">`,
    image && html`<meta property="og:image" content="${image}">`,
    html`<meta name="twitter:card" content="${image ? 'summary_large_image' : 'summary'}">`,
    html`<meta name="theme-color" content="${resolveTheme(page.theme).bg}">`,
    icon && html`<link rel="icon" href="${icon}">`,
    html`<meta name="referrer" content="strict-origin-when-cross-origin">`,
  ]
  // Empty strings and `undefined` become empty arrays, which `flatMap` removes.
  return lines.flatMap((line) => line || [])
}

const firstHeroOf = ({ blocks }: PageDocument) => blocks.find((block) => block.type === 'hero')

/**
 * The `||` lets empty texts fall through too, down to 'Page', so the title is never empty.
 */
const titleOf = (page: PageDocument, options: PageRenderOptions): string =>
  page.seo.title ||
  firstHeroOf(page)?.heading ||
  singleLine(options.name, pageLimits.name) ||
  normalizeBusinessName(options) ||
  'Page'

const descriptionOf = (page: PageDocument): string =>
  page.seo.description || singleLine(firstHeroOf(page)?.text, pageLimits.seoDescription)

function shareImageOf({ seo, blocks }: PageDocument, context: PageRenderContext): string | undefined {
  const [firstImageId] = blocks.flatMap((block) =>
    (block.type === 'hero' || block.type === 'image') && block.mediaId ? block.mediaId : [],
  )
  // If the chosen image can't be found, the logo is next, not the page's second image.
  return findImage(seo.imageMediaId ?? firstImageId ?? null, context)?.url ?? findSafeLogoUrl(context)
}
