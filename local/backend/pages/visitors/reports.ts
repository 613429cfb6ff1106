import type { ReportReason } from '../../../../shared/pages/takedown.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Records } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

/** A visitor's complaint about a landing page, for example that it is a scam. */
export interface PageReport {
  reason: ReportReason
  details: string
  email: string
  at: Date
  url: string
  /** The public id of the page, from `pageKeyOf`. */
  key: string
  workspace: string
  title: string
}

const REPORTS = 'pageReports'

export const reportPath = (id: string): string => `${REPORTS}/${id}`

export const listAllReports = (records: Records) => records.list(REPORTS)

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

export const listWorkspaceReports = (records: Records, workspace: string): (PageReport & { id: string })[] =>
  records.find(REPORTS, byWorkspace, workspace)

export const buildReportDeletions = (records: Records, workspace: string): Write[] =>
  listWorkspaceReports(records, workspace).map(({ id }) => ({ path: reportPath(id), delete: true }))
