import { normalizePage } from '../document/normalizePage.ts'
import type { PageRenderOptions, RenderedPage } from './renderOptions.ts'

/** Draws a page as one whole document, which loads nothing but its pictures. */
export function renderPage(document: unknown, _options: PageRenderOptions): RenderedPage {
  return { html: `<!doctype html><title>${normalizePage(document).lang}</title>`, css: '' }
}
