/*
 * Records what operators and automatic rules did to workspaces, and reads it back by workspace, by
 * actor or by kind. Writes are only built here, so a caller can commit an entry together with the
 * change it describes. For display, stored entries get a summary in the reader's language and are
 * sorted from new to old.
 */
import type { AdminLogEntry } from '../../../shared/admin/overview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { parseDate, parseTextOrEmpty, toRecord } from '../../../shared/stored.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { newId, type RecordData, type Records, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { compareTimes, decodeFields } from '../../documents/values.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices, Services } from '../../services.ts'
import { formatSummary, type SummaryKind } from './summaries.ts'

const LOG = 'localAdminLog'

interface NewLogEntry {
  workspace: string
  kind: string
  data?: RecordData
  /** The operator's uid, or "auto" for an automatic action. */
  by: string
}

export const buildLogWrite = (
  { clock }: Pick<RecordServices, 'clock'>,
  { workspace, kind, data = {}, by }: NewLogEntry,
): Write => setRecord(`${LOG}/${newId()}`, { workspace, kind, data, by, at: new Date(clock.now()) })

/**
 * The keys are taken from encoded fields, so they read `stringValue`. An entry without the field
 * has no key.
 */
const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue
const byActor: KeyOf = ({ by }) => by?.stringValue

export const findWorkspaceLog = (
  { records }: RecordServices,
  workspace: string,
  language: MainLanguage,
): AdminLogEntry[] => buildLogEntries(records.find(LOG, byWorkspace, workspace), language)

/**
 * Reads `documents` instead of `records` because it needs `updateTime`, and decodes only the
 * entries that are recent enough. An entry from exactly `since` is included.
 */
export const findAutomaticActions = (
  { documents }: Pick<Services, 'documents'>,
  since: number,
  language: MainLanguage,
): (AdminLogEntry & { workspace: string })[] => {
  const from = new Date(since).toISOString()
  const latest = documents
    .find(LOG, byActor, 'auto')
    .filter(({ updateTime }) => compareTimes(updateTime, from) >= 0)
  return buildLogEntries(
    latest.map(({ path, fields }) => ({ ...decodeFields(fields), id: idInPath(path) })),
    language,
  )
}

/**
 * Stored data may be incomplete: missing texts become empty, and an entry without a readable date
 * gets time 0 and comes last.
 */
const buildLogEntries = (stored: (RecordData & { id: string })[], language: MainLanguage) =>
  stored
    .map((entry) => {
      const { id, workspace, kind, data, by, at } = entry
      const action = { kind: parseTextOrEmpty(kind), data: toRecord(data) }
      return {
        ...action,
        id,
        workspace: parseTextOrEmpty(workspace),
        at: parseDate(at)?.getTime() ?? 0,
        summary: formatSummary(action, language),
        by: parseTextOrEmpty(by),
      }
    })
    .sort((a, b) => b.at - a.at)

const byKind: KeyOf = ({ kind }) => kind?.stringValue

/**
 * Returns entries in the order of the lookup, unlike the lists above. Callers that need the latest
 * must compare `at`.
 */
export const findActionsOfKind = ({ records }: RecordServices, kind: SummaryKind) =>
  records.find(LOG, byKind, kind).map(({ workspace, data, at }) => ({
    workspace: parseTextOrEmpty(workspace),
    data: toRecord(data),
    at: parseDate(at)?.getTime() ?? 0,
  }))

export const buildLogRemovalWrites = (records: Records, workspace: string): Write[] =>
  records.find(LOG, byWorkspace, workspace).map(({ id }) => ({ path: `${LOG}/${id}`, delete: true }))
