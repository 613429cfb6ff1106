/*
 * Turns any stored value into a complete page, with defaults in place of whatever is invalid, and
 * lists the media a page uses. `normalizePage` remembers its results by identity, so the same
 * object comes straight back on a second call, while a copy or a freshly loaded page is built
 * again.
 */
import { LOCALES } from '../../locales.ts'
import { isRecord, parseOption, toList, toRecord } from '../../stored.ts'
import {
  normalizeBlock,
  type PageBlock,
  type PageLanguage,
  pageLimits,
  pageMediaIdOf,
  randomBlockId,
} from './pageDocument.ts'
import { normalizeTheme, type PageTheme } from './pageTheme.ts'
import { singleLine } from './pageValues.ts'

export interface PageDocument {
  v: 1
  lang: PageLanguage
  theme: PageTheme
  seo: { title: string; description: string; imageMediaId: string | null }
  blocks: PageBlock[]
}

/** Pages that `normalizePage` has returned. It doesn't normalise them again, so never mutate them. */
const normalizedPages = new WeakSet<object>()

export function normalizePage(value: unknown): PageDocument {
  if (isRecord(value) && normalizedPages.has(value)) return value as unknown as PageDocument
  const page = buildValidPage(value)
  normalizedPages.add(page)
  return page
}

function buildValidPage(value: unknown): PageDocument {
  const { lang, theme, seo, blocks } = toRecord(value)
  const { title, description, imageMediaId } = toRecord(seo)
  return {
    v: 1,
    lang: parseOption(lang, LOCALES) ?? 'en',
    theme: normalizeTheme(theme),
    seo: {
      title: singleLine(title, pageLimits.seoTitle),
      description: singleLine(description, pageLimits.seoDescription),
      imageMediaId: pageMediaIdOf(imageMediaId),
    },
    blocks: normalizeBlocks(blocks),
  }
}

/**
 * Cuts the list before dropping invalid blocks, so an invalid one among the first 40 uses up a
 * place. The first block with an id keeps it, and a later duplicate gets a random one.
 */
function normalizeBlocks(value: unknown): PageBlock[] {
  const taken = new Set<string>()
  return toList(value)
    .slice(0, pageLimits.blocks)
    .flatMap((stored) => {
      const block = normalizeBlock(stored)
      if (!block) return []
      const id = taken.has(block.id) ? randomBlockId() : block.id
      taken.add(id)
      return [{ ...block, id }]
    })
}

export function listMediaIds({ seo, blocks }: PageDocument): string[] {
  // The preview image comes first, then the blocks in page order. Block types without a `mediaId`
  // field count as null.
  const used = [seo.imageMediaId, ...blocks.map((block) => ('mediaId' in block ? block.mediaId : null))]
  return [...new Set(used.filter((id) => id !== null))]
}

export const pageMediaIds = (value: unknown): string[] => listMediaIds(normalizePage(value))
