import { html } from '../../html.ts'
import { normalizePage } from '../document/normalizePage.ts'
import { pageCss } from './css/pageCss.ts'
import { pageFooter } from './pageFooter.ts'
import { pageHead } from './pageHead.ts'
import { renderBlock } from './renderBlock.ts'
import { renderContextOf } from './renderContext.ts'
import type { PageRenderOptions, RenderedPage } from './renderOptions.ts'

/** The first of a block's elements that has no name of its own, as a form has. */
const NAMELESS = /<\w+ (?=class="[^"]*"(?! id=))/

/** Where a block stands in a page that was drawn with anchors. */
export const blockAnchor = (blockId: string): string => `b-${blockId}`

/** Draws a page as one whole document, which loads nothing but its pictures. */
export function renderPage(document: unknown, options: PageRenderOptions): RenderedPage {
  const page = normalizePage(document)
  const context = renderContextOf(options, page.lang)
  const css = pageCss(page.theme, { kind: options.kind === 'bio' ? 'bio' : 'landing' })
  const blocks = page.blocks.map((block, index) => {
    const { markup } = html`${renderBlock(block, context, index)}`
    return options.hasAnchors ? markup.replace(NAMELESS, `$&id="${blockAnchor(block.id)}" `) : markup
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
    pageFooter(context).markup,
    '</body>',
    '</html>',
    '',
  ]
  return { html: lines.join('\n'), css }
}
