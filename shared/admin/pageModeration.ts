import type { ReportReason } from '../pages/takedown.ts'

/** All times in this file are in milliseconds since 1970. */
export interface PageModeration {
  items: PublishedPageListing[]
  reports: PageReport[]
  flagged: FlaggedWorkspace[]
}

export interface PublishedPageListing {
  key: string
  url?: string
  title: string
  wsId: string
  wsName: string
  kind: string
  publishedAt?: number
  takenDown: boolean
  takenDownAt?: number
  takenDownCode?: string
  takenDownReason?: string
  /** The operator's uid, or "auto" for the nightly link check. */
  takenDownBy?: string
  takenDownLinks?: string[]
}

export interface PageReport {
  id: string
  url: string
  reason: ReportReason
  details: string
  email: string
  at?: number
}

/** A workspace with more than one page taken down in the last 90 days. */
export interface FlaggedWorkspace {
  wsId: string
  wsName: string
  takedowns: number
  flaggedAt: number
}
