import { itemsOf, numberOf, plainTextOf, recordOf } from '../stored.ts'

export const BACKLOG_STATUSES = ['open', 'wip', 'shipped', 'blocked'] as const

export type BacklogStatus = (typeof BACKLOG_STATUSES)[number]

/** The content of `backlog.json`: missing, planned and finished features of the product. */
export interface BacklogFile {
  generatedAt: number
  /** The commit from which the file was generated. */
  commit: string
  counts: Record<BacklogStatus | 'total', number>
  sections: BacklogSection[]
}

export interface BacklogSection {
  title: string
  items: { status: string; text: string }[]
}

/** Returns undefined if the response isn't a backlog, such as an error page in JSON. */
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
