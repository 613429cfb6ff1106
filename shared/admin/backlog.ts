/*
 * Reads the backlog response into a typed shape, with fallbacks for missing numbers.
 */
import { parseList, parseNumber, parseTextOrEmpty, toRecord } from '../stored.ts'

export const BACKLOG_STATUSES = ['open', 'wip', 'shipped', 'blocked'] as const

export type BacklogStatus = (typeof BACKLOG_STATUSES)[number]

/** The content of `backlog.json`: known gaps of Brindlemark, which the admin area shows to operators. */
export interface BacklogFile {
  generatedAt: number
  commit: string
  counts: Record<BacklogStatus | 'total', number>
  sections: BacklogSection[]
}

export interface BacklogSection {
  title: string
  items: { status: string; text: string }[]
}

/**
 * A response without a list of sections gives undefined, which callers can tell apart from a
 * backlog with an empty list. Other gaps are filled in: a missing count becomes 0. The counts are
 * taken as delivered, not computed from the items, so they need not add up. An item's status stays
 * plain text and may be outside `BACKLOG_STATUSES`.
 */
export function readBacklog(response: unknown): BacklogFile | undefined {
  const { generatedAt, commit, counts, sections } = toRecord(response)
  if (!Array.isArray(sections)) return undefined
  const countOf = (name: string) => parseNumber(toRecord(counts)[name]) ?? 0
  return {
    generatedAt: parseNumber(generatedAt) ?? 0,
    commit: parseTextOrEmpty(commit),
    counts: {
      open: countOf('open'),
      wip: countOf('wip'),
      shipped: countOf('shipped'),
      blocked: countOf('blocked'),
      total: countOf('total'),
    },
    sections: parseList(sections, toRecord).map(({ title, items }) => ({
      title: parseTextOrEmpty(title),
      items: parseList(items, toRecord).map(({ status, text }) => ({
        status: parseTextOrEmpty(status),
        text: parseTextOrEmpty(text),
      })),
    })),
  }
}
