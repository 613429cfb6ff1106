import type { AdminLogEntry } from '../../../shared/admin/overview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { plainTextOf, recordOf, timeOf } from '../../../shared/stored.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { newId, type RecordData, type Records, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { compareTimes, decodeFields } from '../../documents/values.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices, Services } from '../../services.ts'
import { type SummaryKind, summaryOf } from './summaries.ts'

/** Actions of operators, and automatic ones of Brindlemark, in all workspaces. */
const LOG = 'localAdminLog'

interface Done {
  workspace: string
  /** A `SummaryKind`, or a kind for which clients have a text of their own. */
  kind: string
  data?: RecordData
  /** The operator's uid, or "auto". */
  by: string
}

export const logWrite = (
  { clock }: Pick<RecordServices, 'clock'>,
  { workspace, kind, data = {}, by }: Done,
): Write => setRecord(`${LOG}/${newId()}`, { workspace, kind, data, by, at: new Date(clock.now()) })

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue
const byMaker: KeyOf = ({ by }) => by?.stringValue

export const logOf = (
  { records }: RecordServices,
  workspace: string,
  language: MainLanguage,
): AdminLogEntry[] => entriesOf(records.find(LOG, byWorkspace, workspace), language)

export const doneByItself = (
  { documents }: Pick<Services, 'documents'>,
  since: number,
  language: MainLanguage,
): (AdminLogEntry & { workspace: string })[] => {
  const from = new Date(since).toISOString()
  const latest = documents
    .find(LOG, byMaker, 'auto')
    .filter(({ updateTime }) => compareTimes(updateTime, from) >= 0)
  return entriesOf(
    latest.map(({ path, fields }) => ({ ...decodeFields(fields), id: idInPath(path) })),
    language,
  )
}

const entriesOf = (stored: (RecordData & { id: string })[], language: MainLanguage) =>
  stored
    .map((entry) => {
      const { id, workspace, kind, data, by, at } = entry
      const named = { kind: plainTextOf(kind), data: recordOf(data) }
      return {
        ...named,
        id,
        workspace: plainTextOf(workspace),
        at: timeOf(at)?.getTime() ?? 0,
        summary: summaryOf(named, language),
        by: plainTextOf(by),
      }
    })
    .sort((a, b) => b.at - a.at)

const byKind: KeyOf = ({ kind }) => kind?.stringValue

export const doneOfKind = ({ records }: RecordServices, kind: SummaryKind) =>
  records.find(LOG, byKind, kind).map(({ workspace, data, at }) => ({
    workspace: plainTextOf(workspace),
    data: recordOf(data),
    at: timeOf(at)?.getTime() ?? 0,
  }))

export const removeLog = (records: Records, workspace: string): Write[] =>
  records.find(LOG, byWorkspace, workspace).map(({ id }) => ({ path: `${LOG}/${id}`, delete: true }))
