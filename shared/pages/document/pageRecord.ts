import {
  documentNormalizer,
  flagOf,
  idsOf,
  normalizer,
  oneOf,
  plainTextOf,
  textOf,
  textsOf,
  timeOf,
} from '../../stored.ts'
import { timestampMs } from '../../timestampMs.ts'
import { PAGE_KINDS, type PageKind, pageLimits } from './pageDocument.ts'
import { singleLine } from './pageValues.ts'

/** One page of a workspace. Clients write its name and content; all else is the backend's. */
export interface PageRecord {
  id: string
  kind: PageKind
  /** Only members see it. */
  name: string
  /** What a landing page's address ends in. */
  slug: string
  /** "published" while it is live. */
  status?: string
  /** In any form: `normalizePage` reads it. */
  content?: unknown
  mediaIds: string[]
  createdAt?: Date
  updatedAt?: Date
  /** When its content was last changed, which is all that visitors see. Older records don't tell. */
  writtenAt?: Date
  publishedAt?: Date
  /** What visitors see of the library and the forms, while it is live. */
  shown: { mediaIds: string[]; formIds: string[] }
  /** When it was last taken offline. */
  offlineAt?: Date
  takenDown?: boolean
  takenDownAt?: Date
  takenDownCode?: string
  takenDownReason?: string
  /** "auto" for the nightly check of the links, else the operator. */
  takenDownBy?: string
  takenDownLinks: string[]
  /** What it said then, as a short mark. */
  takenDownMark?: string
  /** The operator lets it stay down. */
  isKeptDown?: boolean
  /** Links that are listed as unsafe, with which the operator has put it back. */
  allowedLinks: string[]
}

/** A page's name as it is stored. */
export const pageNameOf = (value: unknown): string => singleLine(value, pageLimits.name) || 'Page'

/** One for each block, and one for shared links. */
const MOST_MEDIA = pageLimits.blocks + 1

export const normalizePageRecord = documentNormalizer<PageRecord>({
  kind: (value) => oneOf(value, PAGE_KINDS) ?? 'landing',
  name: pageNameOf,
  slug: (value, { kind }) => (kind === 'bio' ? '' : plainTextOf(value)),
  status: textOf,
  content: (value) => value,
  mediaIds: (value) => idsOf(value).slice(0, MOST_MEDIA),
  createdAt: timeOf,
  updatedAt: timeOf,
  writtenAt: timeOf,
  publishedAt: timeOf,
  shown: normalizer({ mediaIds: idsOf, formIds: idsOf }),
  offlineAt: timeOf,
  takenDown: flagOf,
  takenDownAt: timeOf,
  takenDownCode: textOf,
  takenDownReason: textOf,
  takenDownBy: textOf,
  takenDownLinks: textsOf,
  takenDownMark: textOf,
  isKeptDown: flagOf,
  allowedLinks: textsOf,
})

export type PageStatus = 'takenDown' | 'live' | 'changed' | 'draft'

/** A save that is part of publishing makes no change that is still to be published. */
const SAME_MOMENT_MS = 1000

export function pageStatus(page: Partial<PageRecord> | null | undefined): PageStatus {
  if (page?.takenDown) return 'takenDown'
  if (page?.status !== 'published') return 'draft'
  const writtenAt = timestampMs(page.writtenAt ?? page.updatedAt)
  const isChanged = writtenAt > timestampMs(page.publishedAt) + SAME_MOMENT_MS
  return isChanged ? 'changed' : 'live'
}
