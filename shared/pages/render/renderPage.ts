import { html } from '../../html.ts'
import { normalizePage } from '../document/normalizePage.ts'
import { pageCss } from './css/pageCss.ts'
import { pageHead } from './pageHead.ts'
import { renderBlock } from './renderBlock.ts'
import { buildRenderContext } from './renderContext.ts'
import type { PageRenderOptions, RenderedPage } from './renderOptions.ts'
import { renderPageFooter } from './renderPageFooter.ts'

/** Matches a block's first tag without an id. The outermost tag of a form already has the id "form". */
const ELEMENT_WITHOUT_ID = /<\w+ (?=class="[^"]*"(?! id=))/

/** The id of a block's element, if the page was rendered with `hasAnchors`. */
export const blockAnchor = (blockId: string): string => `b-${blockId}`

/** Renders a complete HTML document that loads nothing but images. */
export function renderPage(document: unknown, options: PageRenderOptions): RenderedPage {
  const page = normalizePage(document)
  const context = buildRenderContext(options, page.lang)
  const css = pageCss(page.theme, { kind: options.kind === 'bio' ? 'bio' : 'landing' })
  const blocks = page.blocks.map((block, index) => {
    const { markup } = html`${renderBlock(block, context, index)}`
    return options.hasAnchors
      ? markup.replace(ELEMENT_WITHOUT_ID, `$&id="${blockAnchor(block.id)}" `)
      : markup
  })
  const lines = [
    '<!doctype html>',
    `<html lang="${page.lang}">`,
    '<head>',
    ...pageHead(page, context).map(({ markup }) => markup),
    `<style>${css}</style>`,
    '</head>',
    '<body>',
    `<main class="pg s-${page.theme.style}">`,
    ...blocks.filter(Boolean),
    '</main>',
    renderPageFooter(context).markup,
    '</body>',
    '</html>',
    '',
  ]
  return { html: lines.join('\n'), css }
}
