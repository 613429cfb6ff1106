import type { Locale } from '../../locales.ts'
import { pageWords } from './pageWords.ts'
import type { PageRenderOptions } from './renderOptions.ts'

/** What every block is drawn with. */
export interface PageRenderContext extends PageRenderOptions {
  mode: NonNullable<PageRenderOptions['mode']>
  words: (typeof pageWords)[Locale]
}

/** Nothing that is done in a preview counts. */
export function renderContextOf(options: PageRenderOptions, lang: Locale): PageRenderContext {
  const words = pageWords[lang]
  return options.mode === 'publish'
    ? { ...options, mode: 'publish', words }
    : { ...options, mode: 'preview', words, statsBase: undefined, track: undefined }
}
