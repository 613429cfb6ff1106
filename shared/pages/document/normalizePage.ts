import { LOCALES } from '../../locales.ts'
import { isRecord, listOf, oneOf, recordOf } from '../../stored.ts'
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

/** The content of a page, as it is stored and edited. */
export interface PageDocument {
  v: 1
  lang: PageLanguage
  theme: PageTheme
  /** Shown in search results and in previews of shared links. */
  seo: { title: string; description: string; imageMediaId: string | null }
  blocks: PageBlock[]
}

/** Pages that are already normalised. They are never mutated, so they needn't be checked again. */
const known = new WeakSet<object>()

/** Returns a valid page, whatever is stored. */
export function normalizePage(value: unknown): PageDocument {
  if (isRecord(value) && known.has(value)) return value as unknown as PageDocument
  const page = soundPage(value)
  known.add(page)
  return page
}

function soundPage(value: unknown): PageDocument {
  const { lang, theme, seo, blocks } = recordOf(value)
  const { title, description, imageMediaId } = recordOf(seo)
  return {
    v: 1,
    lang: oneOf(lang, LOCALES) ?? 'en',
    theme: normalizeTheme(theme),
    seo: {
      title: singleLine(title, pageLimits.seoTitle),
      description: singleLine(description, pageLimits.seoDescription),
      imageMediaId: pageMediaIdOf(imageMediaId),
    },
    blocks: blocksOf(blocks),
  }
}

function blocksOf(value: unknown): PageBlock[] {
  const taken = new Set<string>()
  return listOf(value)
    .slice(0, pageLimits.blocks)
    .flatMap((stored) => {
      const block = normalizeBlock(stored)
      if (!block) return []
      const id = taken.has(block.id) ? randomBlockId() : block.id
      taken.add(id)
      return [{ ...block, id }]
    })
}

/** The ids of all media that the page uses, without duplicates. */
export function picturesOf({ seo, blocks }: PageDocument): string[] {
  const used = [seo.imageMediaId, ...blocks.map((block) => ('mediaId' in block ? block.mediaId : null))]
  return [...new Set(used.filter((id) => id !== null))]
}

/** The same for a page that may not be normalised yet. */
export const pageMediaIds = (value: unknown): string[] => picturesOf(normalizePage(value))
