import { itemsOf, numberOf, plainTextOf, recordOf } from '../stored.ts'

export const BACKLOG_STATUSES = ['open', 'wip', 'shipped', 'blocked'] as const

export type BacklogStatus = (typeof BACKLOG_STATUSES)[number]

/** What the product has and lacks, as the file `backlog.json` tells it. */
export interface BacklogFile {
  /** In milliseconds. */
  generatedAt: number
  /** What it was made from. */
  commit: string
  counts: Record<BacklogStatus | 'total', number>
  sections: BacklogSection[]
}

export interface BacklogSection {
  title: string
  items: { status: string; text: string }[]
}

/** Reads what was served; nothing where that is no backlog. */
export function readBacklog(served: unknown): BacklogFile | undefined {
  const { generatedAt, commit, counts, sections } = recordOf(served)
  if (!Array.isArray(sections)) return undefined
  const countOf = (name: string) => numberOf(recordOf(counts)[name]) ?? 0
  return {
    generatedAt: numberOf(generatedAt) ?? 0,
    commit: plainTextOf(commit),
    counts: {
      open: countOf('open'),
      wip: countOf('wip'),
      shipped: countOf('shipped'),
      blocked: countOf('blocked'),
      total: countOf('total'),
    },
    sections: itemsOf(sections, recordOf).map(({ title, items }) => ({
      title: plainTextOf(title),
      items: itemsOf(items, recordOf).map(({ status, text }) => ({
        status: plainTextOf(status),
        text: plainTextOf(text),
      })),
    })),
  }
}
