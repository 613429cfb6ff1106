import {
  createDocumentNormalizer,
  parseBoolean,
  parseDate,
  parseIds,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
} from '../../stored.ts'
import { timestampMs } from '../../timestampMs.ts'
import { PAGE_KINDS, type PageKind, pageLimits } from './pageDocument.ts'
import { singleLine } from './pageValues.ts'

/** Clients can write only `name`, `content`, `mediaIds` and `updatedAt` directly. */
export interface PageRecord {
  id: string
  kind: PageKind
  /** Visitors don't see the name. */
  name: string
  slug: string
  /** Stays "published" while the page is taken down. */
  status?: string
  /** Not validated yet: read it with `normalizePage`. */
  content?: unknown
  mediaIds: string[]
  createdAt?: Date
  /** When the content was last changed. */
  updatedAt?: Date
  publishedAt?: Date
  /** When the page was last unpublished. */
  offlineAt?: Date
  takenDown?: boolean
  takenDownAt?: Date
  takenDownCode?: string
  /** The operator's note, which members see. */
  takenDownReason?: string
  /** "auto" for the nightly check of links, otherwise the operator's uid. */
  takenDownBy?: string
  takenDownLinks: string[]
  /** A hash of the content when the page was taken down, to tell whether it has changed since. */
  takenDownMark?: string
  /** The operator has decided not to restore the page. */
  isKeptDown?: boolean
  /** Unsafe links that an operator has allowed. */
  allowedLinks: string[]
}

export const normalizePageName = (value: unknown): string => singleLine(value, pageLimits.name) || 'Page'

/** One image for each block, and one for previews of shared links. */
const MAX_MEDIA = pageLimits.blocks + 1

export const normalizePageRecord = createDocumentNormalizer<PageRecord>({
  kind: (value) => parseOption(value, PAGE_KINDS) ?? 'landing',
  name: normalizePageName,
  slug: (value, { kind }) => (kind === 'bio' ? '' : parseTextOrEmpty(value)),
  status: parseText,
  content: (value) => value,
  mediaIds: (value) => parseIds(value).slice(0, MAX_MEDIA),
  createdAt: parseDate,
  updatedAt: parseDate,
  publishedAt: parseDate,
  offlineAt: parseDate,
  takenDown: parseBoolean,
  takenDownAt: parseDate,
  takenDownCode: parseText,
  takenDownReason: parseText,
  takenDownBy: parseText,
  takenDownLinks: parseTexts,
  takenDownMark: parseText,
  isKeptDown: parseBoolean,
  allowedLinks: parseTexts,
})

export type PageStatus = 'takenDown' | 'live' | 'changed' | 'draft'

/** A save this soon after `publishedAt` doesn't count as an unpublished change. */
const PUBLISH_TOLERANCE_MS = 1000

export function pageStatus(page: Partial<PageRecord> | null | undefined): PageStatus {
  if (page?.takenDown) return 'takenDown'
  if (page?.status !== 'published') return 'draft'
  const isChanged = timestampMs(page.updatedAt) > timestampMs(page.publishedAt) + PUBLISH_TOLERANCE_MS
  return isChanged ? 'changed' : 'live'
}
