import type { Locale } from '../../locales.ts'
import { pageWords } from './pageWords.ts'
import type { PageRenderOptions } from './renderOptions.ts'

export interface PageRenderContext extends PageRenderOptions {
  mode: NonNullable<PageRenderOptions['mode']>
  words: (typeof pageWords)[Locale]
}

/** Drops the tracking options in previews, so that views and taps there don't count. */
export function buildRenderContext(options: PageRenderOptions, lang: Locale): PageRenderContext {
  const words = pageWords[lang]
  return options.mode === 'publish'
    ? { ...options, mode: 'publish', words }
    : { ...options, mode: 'preview', words, statsBase: undefined, track: undefined }
}
