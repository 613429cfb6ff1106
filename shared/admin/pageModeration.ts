import type { ReportReason } from '../pages/takedown.ts'

/** What the operator sees of everybody's landing pages. Every time is in milliseconds. */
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
  /** "auto" for the nightly check of the links. */
  takenDownBy?: string
  takenDownLinks?: string[]
}

/** What a visitor has said of a page. */
export interface PageReport {
  id: string
  url: string
  reason: ReportReason
  details: string
  email: string
  at?: number
}

/** One whose pages had to be taken down more than once. */
export interface FlaggedWorkspace {
  wsId: string
  wsName: string
  takedowns: number
  flaggedAt: number
}
