/*
 * Takes an import from a chosen file or fetched rows to a checked set of columns, and can cancel
 * it. The state lives in the workspace's import session, which the functions look up by `wsId` and
 * update through `change`. A file is read, announced to the backend and then uploaded; fetched
 * rows come from the backend instead. A session can be closed or replaced during a wait, so the
 * functions that load, upload or check throw a failure only while its `signal` is not aborted.
 */
import {
  autoMapColumns,
  statusFromFileName,
} from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import type { FieldTarget } from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { openFetchedRows, readImportFile } from '../../../data/inbox/contactImport/importRows.ts'
import {
  cancelContactImport,
  getContactImportRows,
  previewContactImport,
  startContactImport,
} from '../../../data/inbox/contactImport/imports.ts'
import { uploadImportFile } from '../../../data/inbox/contactImport/uploadImportFile.ts'
import { i18nError, isLostConnection } from '../../../i18n/errorText.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { getImportSession, type ImportSession, startImportSession } from './importSession.ts'

export async function onImportFileChosen(wsId: string, file: File): Promise<void> {
  const session = startImportSession(wsId, { reading: 'now' })
  const { signal } = session
  try {
    await createFileImport(wsId, file, session)
  } catch (failure) {
    if (signal.aborted) return
    session.close()
    throw failure
  }
  // Outside the `try`, because a failed upload must not close the session: its `upload` is needed
  // for the retry.
  if (!signal.aborted) await uploadFile(wsId)
}

/** Also retries a failed upload. */
export async function uploadFile(wsId: string): Promise<void> {
  const session = getImportSession(wsId)
  if (!session?.upload) return
  const { signal, upload, change } = session
  change({ reading: 'now', progress: 0 })
  try {
    await uploadImportFile({ ...upload, signal, onProgress: (progress) => change({ progress }) })
    // Without `upload`, `uploadFile` does nothing more and `cancelImport` takes the file as
    // uploaded.
    change({ reading: undefined, upload: undefined })
  } catch (failure) {
    change({ reading: 'failed' })
    if (!signal.aborted) throw i18nError('import.file.notSent', String(failure))
  }
}

async function createFileImport(wsId: string, file: File, session: ImportSession): Promise<void> {
  const result = await readImportFile(file)
  if ('problem' in result) {
    const n = IMPORT_LIMITS.maxRows.toLocaleString(intlLocale())
    throw i18nError(`import.file.${result.problem}`, `The file can't be imported: ${result.problem}.`, { n })
  }
  const { rows, content } = result
  const opening = startContactImport({
    wsId,
    fileName: file.name,
    size: content.size,
    rows: rows.total,
    savedAt: file.lastModified,
  })
  // The session does not have the rows yet, so they must be closed here.
  const { importId, path } = await opening.catch((failure) => {
    rows.close()
    throw failure
  })
  // Contact fields may load later, so the guess is made without them. `autoMapping` keeps it apart
  // from the member's own changes, for `mapCustomFields` to compare.
  const guess = autoMapColumns(rows.headers, [], rows.samples)
  session.change({
    importId,
    localCopy: { name: file.name, rows, locked: [] },
    mapping: guess,
    autoMapping: guess,
    wholeFile: statusFromFileName(file.name) ?? 'columns',
    upload: { path, content },
  })
  // The import was closed or replaced while the backend created it.
  if (session.signal.aborted) await cancelContactImport({ wsId, importId })
}

/**
 * Matches columns with the workspace's contact fields, which may load after the file. Columns that are matched already
 * keep their target.
 */
export function mapCustomFields(wsId: string, fields: readonly FieldTarget[]): void {
  const session = getImportSession(wsId)
  // Fetched rows have a `source`, and their mapping comes from the backend.
  if (!session?.localCopy || session.localCopy.source) return
  const { localCopy, mapping, autoMapping } = session
  // With an automatic mapping of `email, ignore` and a new field `hair` that fits the second
  // column, this gives `ignore, field:hair`: a column that was matched before is not offered
  // again.
  const newTargets = autoMapColumns(localCopy.rows.headers, fields, localCopy.rows.samples).map(
    (target, column) => (autoMapping[column] === 'ignore' ? target : 'ignore'),
  )
  if (newTargets.every((target) => target === 'ignore')) return
  const addNewTargets = (targets: readonly string[]) =>
    targets.map((target, column) => (target === 'ignore' && newTargets[column]) || target)
  // `autoMapping` records the match even where the member's own target stays, so that a later call
  // leaves that column alone.
  session.change({ autoMapping: addNewTargets(autoMapping), mapping: addNewTargets(mapping) })
}

/** Loads the contacts that the backend has fetched from another tool, so that their columns can be matched. */
export async function loadFetchedRows(wsId: string): Promise<void> {
  const session = getImportSession(wsId)
  if (!session || session.reading === 'now') return
  session.change({ reading: 'now' })
  const { importId } = session
  try {
    const { name, source, locked, mapping, ...fetched } = await getContactImportRows({ wsId, importId })
    const rows = await openFetchedRows(fetched)
    session.change({
      reading: undefined,
      localCopy: { name, rows, source, locked },
      mapping,
    })
  } catch (failure) {
    session.change({ reading: 'failed' })
    if (!session.signal.aborted) throw failure
  }
}

export async function checkImport(wsId: string): Promise<void> {
  const session = getImportSession(wsId)
  if (!session || session.isChecking) return
  const { importId, mapping, wholeFile, answers, signal, change } = session
  change({ isChecking: true })
  try {
    const check = await previewContactImport({ wsId, importId, mapping, wholeFile })
    // Puts back the mapping that was sent, so that the columns in the session are the ones this
    // check is about, even if they changed meanwhile.
    change({
      check,
      mapping,
      wholeFile: check.wholeFile ?? wholeFile,
      // The confirmation is about the people of the last check.
      answers: answers && { ...answers, attested: false },
    })
  } catch (failure) {
    if (!signal.aborted) throw failure
  } finally {
    change({ isChecking: false })
  }
}

/**
 * If the call fails, `upload` is read anew, since the file may have arrived in the meantime; the
 * session then stays open and the failure is thrown.
 */
export async function cancelImport(wsId: string): Promise<void> {
  const session = getImportSession(wsId)
  if (!session) return
  try {
    await cancelContactImport({ wsId, importId: session.importId })
  } catch (failure) {
    // Nobody can continue an import whose file was never uploaded, so it is closed even without a connection.
    if (!getImportSession(wsId)?.upload || !isLostConnection(failure as Error)) throw failure
  }
  session.close()
}
