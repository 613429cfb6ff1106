import {
  API_SOURCE_NAMES,
  API_SOURCES,
  EVERYONE,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { decodeText, parseCsv } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { StatusError } from '../../../status.ts'
import { refuseKey } from '../../apps/refuseKey.ts'
import { attemptIdOf, type Call, givenText, type Operations } from '../../call.ts'
import { startFetching } from './fetching.ts'
import { importPathOf, newImport, requireImport, requireImporter, rowsPathOf } from './importRecord.ts'
import { openAccount } from './tools/toolAccounts.ts'
import { fixedColumns, toolMapping } from './tools/toolColumns.ts'

/** Fetching contacts straight from another tool, with a key of it. */
export const apiImports: Operations = {
  listContactImportLists(call) {
    const { total, lists } = requireListAccount(call).account
    return { total, lists }
  },

  startApiContactImport(call) {
    const { workspace, uid, source, apiKey, account } = requireListAccount(call)
    const listId = givenText(call, 'list', { required: true })
    const list = account.lists.find(({ id }) => id === listId)
    if (!list && listId !== EVERYONE) {
      throw new StatusError(
        'NOT_FOUND',
        'This list is not there anymore. Show your lists again and pick one.',
      )
    }
    const importId = attemptIdOf(call)
    // The answer to the first try was lost on its way.
    if (call.records.get(importPathOf(workspace, importId))) return { importId }
    startFetching(call, importPathOf(workspace, importId), apiKey, {
      ...newImport(call, source, uid),
      listName: list?.name,
      list: { id: listId, all: !list },
    })
    return { importId }
  },

  getContactImportRows(call) {
    const { path, stored } = requireImport(call)
    const source = oneOf(stored.source, API_SOURCES)
    const rowsPath = rowsPathOf(path)
    if (!source || !call.files.get(rowsPath)) {
      throw new StatusError('NOT_FOUND', 'These contacts are not here anymore. Get them again.')
    }
    const { headers, rows, total } = parseCsv(decodeText(call.files.read(rowsPath)))
    return {
      name: stored.listName ?? API_SOURCE_NAMES[source],
      source,
      locked: fixedColumns(source),
      headers,
      rows,
      total,
      mapping: toolMapping(source),
    }
  },
}

/** The account that the caller's key opens. */
function requireListAccount(call: Call) {
  const { workspace, uid } = requireImporter(call)
  const source = oneOf(call.argument.source, API_SOURCES)
  if (!source) throw new StatusError('INVALID_ARGUMENT', 'Contacts can not be fetched from this tool.')
  const apiKey = givenText(call, 'apiKey')
  const account = openAccount(source, apiKey, call.clock.now())
  if (!account) refuseKey(call, workspace)
  return { workspace, uid, source, apiKey, account }
}
