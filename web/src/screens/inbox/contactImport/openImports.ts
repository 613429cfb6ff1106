/*
 * Takes an import through its steps: a file is read and matched locally, registered with the
 * backend and then uploaded, while contacts from another tool are loaded with their mapping
 * already made. After that the import can be checked or cancelled. The steps share one open work
 * object per workspace, which they look up with `openWork` and update with `change`. Its `signal`
 * is aborted once the import is no longer the open one, and the steps consult it after waiting.
 */
import {
  autoMapColumns,
  statusFromFileName,
} from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import type { FieldTarget } from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { keepImportRows, readImportFile } from '../../../data/inbox/contactImport/importRows.ts'
import {
  cancelContactImport,
  getContactImportRows,
  previewContactImport,
  startContactImport,
} from '../../../data/inbox/contactImport/imports.ts'
import { uploadImportFile } from '../../../data/inbox/contactImport/uploadImportFile.ts'
import { i18nError, isLostConnection } from '../../../i18n/errorText.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { beginWork, type ImportWork, openWork } from './importWork.ts'

/** The asynchronous steps of an import. Results for an import that was closed meanwhile are ignored. */

export async function importFile(wsId: string, file: File): Promise<void> {
  const work = beginWork(wsId, { reading: 'now' })
  const { signal } = work
  try {
    await openFile(wsId, file, work)
  } catch (failure) {
    if (signal.aborted) return
    work.close()
    throw failure
  }
  // `sendFile` looks up the open work by itself. Without this check it could act on another import
  // that was opened meanwhile.
  if (!signal.aborted) await sendFile(wsId)
}

/** Uploads the file of the open import. Also retries a failed upload. */
export async function sendFile(wsId: string): Promise<void> {
  const work = openWork(wsId)
  // `upload` is set by `openFile` and removed after a successful upload, so a further call then
  // does nothing.
  if (!work?.upload) return
  const { signal, upload, change } = work
  change({ reading: 'now', progress: 0 })
  try {
    await uploadImportFile({ ...upload, signal, onProgress: (progress) => change({ progress }) })
    // Only success removes `upload`. After a failure it stays, which makes a retry possible and
    // tells `cancelImport` that the file never arrived.
    change({ reading: undefined, upload: undefined })
  } catch (failure) {
    change({ reading: 'failed' })
    if (!signal.aborted) throw i18nError('import.file.notSent', String(failure))
  }
}

async function openFile(wsId: string, file: File, work: ImportWork): Promise<void> {
  const read = await readImportFile(file)
  if ('problem' in read) {
    // The row limit is passed along with every problem, whether or not its text mentions it.
    const n = IMPORT_LIMITS.maxRows.toLocaleString(intlLocale())
    throw i18nError(`import.file.${read.problem}`, `The file can't be imported: ${read.problem}.`, { n })
  }
  const { rows, content } = read
  const opening = startContactImport({
    wsId,
    fileName: file.name,
    size: content.size,
    rows: rows.total,
    savedAt: file.lastModified,
  })
  // The work doesn't hold the rows yet at this point, so they have to be closed here if the import
  // can't be registered.
  const { importId, path } = await opening.catch((failure) => {
    rows.close()
    throw failure
  })
  // Matches without contact fields, as these may still be loading. `guessFields` adds them later.
  const guess = autoMapColumns(rows.headers, [], rows.samples)
  // A name without any hint gives `columns`, so each row's status comes from the columns. An
  // `unclear` name leaves `whole` undefined, and `checkImport` does nothing until the member has
  // chosen.
  const named = statusFromFileName(file.name) ?? 'columns'
  work.change({
    importId,
    local: { name: file.name, rows, locked: [] },
    mapping: guess,
    guess,
    whole: named === 'unclear' ? undefined : named,
    upload: { path, content },
  })
  // The member has opened another import meanwhile.
  if (work.signal.aborted) await cancelContactImport({ wsId, importId })
}

/**
 * Matches columns with the workspace's contact fields, which may load after the file. Keeps the member's own choices.
 */
export function guessFields(wsId: string, fields: readonly FieldTarget[]): void {
  const work = openWork(wsId)
  // Rows with a `source` got their mapping from the backend in `loadRows`, so nothing is guessed
  // for them.
  if (!work?.local || work.local.source) return
  // `guess` is the automatic mapping and `mapping` the current one. Comparing against `guess`
  // shows which matches are new: a column that was already guessed gives `ignore` here, so it
  // isn't filled again even if the member has since set it to `ignore`.
  const { local, mapping, guess } = work
  const arrived = autoMapColumns(local.rows.headers, fields, local.rows.samples).map((target, column) =>
    guess[column] === 'ignore' ? target : 'ignore',
  )
  // Once the matches are in `guess`, a repeated call with the same fields ends here without a
  // change.
  if (arrived.every((target) => target === 'ignore')) return
  // Fills only columns that are still ignored. With new matches `['ignore', 'field:a',
  // 'field:b']`, the mapping `['email', 'ignore', 'tags']` becomes `['email', 'field:a', 'tags']`.
  const filled = (targets: readonly string[]) =>
    targets.map((target, column) => (target === 'ignore' && arrived[column]) || target)
  work.change({ guess: filled(guess), mapping: filled(mapping) })
}

/** Loads the contacts that the backend has fetched from another tool, so that their columns can be matched. */
export async function loadRows(wsId: string): Promise<void> {
  const work = openWork(wsId)
  // Keeps a second call from loading the same rows while the first is still running.
  if (!work || work.reading === 'now') return
  work.change({ reading: 'now' })
  const { importId } = work
  try {
    const { name, source, locked, mapping, ...fetched } = await getContactImportRows({ wsId, importId })
    const rows = await keepImportRows(fetched)
    work.change({
      reading: undefined,
      local: { name, rows, source, locked },
      mapping,
    })
  } catch (failure) {
    work.change({ reading: 'failed' })
    if (!work.signal.aborted) throw failure
  }
}

export async function checkImport(wsId: string): Promise<void> {
  const work = openWork(wsId)
  // A check needs an answer on who is in the file, and only one runs at a time.
  if (!work?.whole || work.isChecking) return
  const { importId, mapping, whole, answered, signal, change } = work
  change({ isChecking: true })
  try {
    const check = await previewContactImport({ wsId, importId, mapping, wholeFile: whole, answered })
    // Stores the mapping that was sent together with its check, so that the two belong to each
    // other. The backend's `wholeFile` replaces the local answer if it returns one.
    change({ check, mapping, whole: check.wholeFile ?? whole })
  } catch (failure) {
    if (!signal.aborted) throw failure
  } finally {
    change({ isChecking: false })
  }
}

/**
 * Closes the import only after the backend has cancelled it, or when the exception below applies;
 * any other failure leaves it open. The upload state is looked up after the failed request,
 * because the upload may have finished in the meantime.
 */
export async function cancelImport(wsId: string): Promise<void> {
  const work = openWork(wsId)
  if (!work) return
  try {
    await cancelContactImport({ wsId, importId: work.importId })
  } catch (failure) {
    // Nobody can continue an import whose file was never uploaded, so it is closed even without a connection.
    if (!openWork(wsId)?.upload || !isLostConnection(failure as Error)) throw failure
  }
  work.close()
}
