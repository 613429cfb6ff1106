/*
 * Opens an import: stores its record with the status 'upload' and answers with its id and the path
 * where the file's rows belong.
 */
import { newId } from '../../../documents/records.ts'
import { type Operations, textOf } from '../../call.ts'
import { importerOf, importPathOf, newImport, rowsPathOf } from './importRecord.ts'

/** Bringing contacts along in a file. */
export const fileImports: Operations = {
  startContactImport(call) {
    const { wsId, uid } = importerOf(call)
    const importId = newId()
    const importPath = importPathOf(wsId, importId)
    // The spread comes first, so the fields below win over those of newImport.
    call.records.set(importPath, {
      ...newImport(call, 'csv', uid),
      status: 'upload',
      fileName: textOf(call, 'fileName'),
      rows: call.argument.rows,
    })
    return { importId, path: rowsPathOf(importPath) }
  },
}
