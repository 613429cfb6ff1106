import { html } from '../../html.ts'
import { normalizePage } from '../document/normalizePage.ts'
import type { PageBlock } from '../document/pageDocument.ts'
import { pageCss } from './css/pageCss.ts'
import { pageFooter } from './pageFooter.ts'
import { pageHead } from './pageHead.ts'
import { renderBlock } from './renderBlock.ts'
import { renderContextOf } from './renderContext.ts'
import type { PageRenderOptions, RenderedPage } from './renderOptions.ts'

/** Of a form, which has its anchor already, the attribute does not follow the tag's name at once. */
const FIRST_TAG = /^<\w+ (?!class="b" id=)/

/** Where a block stands in a page that was drawn with anchors. */
export const blockAnchor = ({ id, type }: Pick<PageBlock, 'id' | 'type'>): string =>
  type === 'form' ? 'form' : `b-${id}`

/** Draws a page as one whole document, which loads nothing but its pictures. */
export function renderPage(document: unknown, options: PageRenderOptions): RenderedPage {
  const page = normalizePage(document)
  const context = renderContextOf(options, page.lang)
  const css = pageCss(page.theme, { kind: options.kind === 'bio' ? 'bio' : 'landing' })
  const blocks = page.blocks.map((block, index) => {
    const { markup } = html`${renderBlock(block, context, index)}`
    return options.hasAnchors ? markup.replace(FIRST_TAG, `$&id="${blockAnchor(block)}" `) : markup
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
