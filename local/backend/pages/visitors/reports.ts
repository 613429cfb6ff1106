import type { ReportReason } from '../../../../shared/pages/takedown.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Records } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

/** What a visitor has told the operator of a page. */
export interface PageReport {
  reason: ReportReason
  /** May be empty, as `email` may. */
  details: string
  email: string
  at: Date
  url: string
  /** As `pageKeyOf` writes it. */
  key: string
  workspace: string
  title: string
}

const REPORTS = 'pageReports'

export const reportPath = (id: string): string => `${REPORTS}/${id}`

export const allReports = (records: Records) => records.list(REPORTS)

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

export const reportsOf = (records: Records, workspace: string): (PageReport & { id: string })[] =>
  records.find(REPORTS, byWorkspace, workspace)

/** Nobody has to look at the pages of a workspace that is gone. */
export const removeReports = (records: Records, workspace: string): Write[] =>
  reportsOf(records, workspace).map(({ id }) => ({ path: reportPath(id), delete: true }))
