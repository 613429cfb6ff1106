/*
 * Fetches contacts from another e-mail tool and turns them into a CSV file, so that the import
 * goes on like an uploaded one. `startFetching` hands over the key and sets the status;
 * `fetchingStage` then runs page by page until the status becomes `upload`.
 */
import { buildCsv } from '../../../../shared/buildCsv.ts'
import { API_SOURCES, type ImportFailure } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import { parseOption } from '../../../../shared/stored.ts'
import type { RecordData } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'
import { deleteKey, getImportKey, setImportKey } from './apiKeys.ts'
import { endImport, rowsPathOf } from './importRecord.ts'
import type { ImportStage } from './importStage.ts'
import { findSampleAccount } from './tools/toolAccounts.ts'
import { buildToolRows, toolHeaders } from './tools/toolColumns.ts'

/** Simulates the API of another e-mail tool, which returns contacts in pages: this many every `PAGE_MS`. */
const PAGE_SIZE = 8
const PAGE_MS = 600

export function startFetching(
  services: RecordServices,
  path: string,
  apiKey: string,
  record: RecordData,
): void {
  setImportKey(path, apiKey)
  services.records.set(path, { ...record, status: 'fetching', fetch: buildProgress(services, 0) })
}

const buildProgress = ({ clock }: RecordServices, rows: number) => ({
  rows,
  goesOnAt: new Date(clock.now() + PAGE_MS),
})

export const fetchingStage: ImportStage = {
  // Without a stored time the stage is due at once.
  dueAt: ({ fetch }) => fetch.goesOnAt?.getTime() ?? 0,
  run(services, path) {
    const { records, clock, files } = services
    const { source, list, fetch } = records.readOrEmpty('imports', path)
    const tool = parseOption(source, API_SOURCES)
    const apiKey = getImportKey(path)

    const fail = (error: ImportFailure) => endImport(services, path, { status: 'failed', error })
    if (!tool || !apiKey) return fail('key_gone')
    const account = findSampleAccount(tool, apiKey, clock.now())
    if (!account) return fail('key_refused')
    const contacts = account.contactsOf(list.id ?? '')
    if (contacts.length === 0) return fail('empty')
    if (contacts.length > IMPORT_LIMITS.maxRows) return fail('too_many')

    // Just the count is stored between pages. With 20 contacts the runs reach 8, 16 and 24, and
    // the third writes the file with all 20.
    const rows = (fetch.rows ?? 0) + PAGE_SIZE
    if (rows < contacts.length) return records.merge(path, { fetch: buildProgress(services, rows) })
    // The account's failure ends the import after the last page, before a file exists.
    if (account.failure) return fail(account.failure)
    const csv = buildCsv(buildToolRows(tool, contacts), toolHeaders(tool))
    // The file must be there before the status says `upload`, because a check reads it from this
    // path.
    files.write(rowsPathOf(path), Buffer.from(csv), 'text/csv')
    deleteKey(path)
    records.merge(path, { status: 'upload', rows: contacts.length, fetch: { rows: contacts.length } })
  },
}
