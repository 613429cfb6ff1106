/*
 * Lets an importer fetch contacts from another tool with an API key: first the lists to choose
 * from, then the start of a fetch, and later the fetched rows. The key comes with both of the
 * first two calls and is checked each time. The rows are read back from a file that belongs to the
 * import, without the key.
 */
import {
  API_SOURCE_NAMES,
  API_SOURCES,
  EVERYONE,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { decodeText, parseCsv } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import type { InboxOperations, ToolAccess } from '../../../../shared/inbox/operations.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { newId } from '../../../documents/records.ts'
import { StatusError } from '../../../status.ts'
import { refuseKey } from '../../apps/refuseKey.ts'
import { type Call, type OperationsOf, refusalText } from '../../call.ts'
import { startFetching } from './fetching.ts'
import {
  buildImportRecord,
  importPathOf,
  requireImport,
  requireImporter,
  rowsPathOf,
} from './importRecord.ts'
import { REFUSALS } from './refusals.ts'
import { findSampleAccount } from './tools/toolAccounts.ts'
import { listFixedColumns, mapToolColumns } from './tools/toolColumns.ts'

export const apiImports = {
  listContactImportLists(call) {
    const { total, lists } = requireToolAccount(call).account
    return { total, lists }
  },

  startApiContactImport(call) {
    const { workspace, uid, source, apiKey, account } = requireToolAccount(call)
    const { list: listId } = call.argument
    const list = account.lists.find(({ id }) => id === listId)
    // Only `EVERYONE` may be absent from the account's lists. That is why a missing `list` can
    // stand for `all` below.
    if (!list && listId !== EVERYONE) {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'listGone'))
    }
    const importId = newId()
    // The key is passed beside the record and not in it, so that the record can be stored without
    // it.
    startFetching(call, importPathOf(workspace, importId), apiKey, {
      ...buildImportRecord(call, source, uid),
      listName: list?.name,
      list: { id: listId, all: !list },
    })
    return { importId }
  },

  getContactImportRows(call) {
    const { path, stored } = requireImport(call)
    const source = parseOption(stored.source, API_SOURCES)
    const rowsPath = rowsPathOf(path)
    // An import whose stored source is not one of the API sources ends here too, since the fixed
    // columns and the mapping below depend on the source.
    if (!source || !call.files.get(rowsPath)) {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'contactsGone'))
    }
    const { headers, rows, total } = parseCsv(decodeText(call.files.read(rowsPath)))
    return {
      name: stored.listName ?? API_SOURCE_NAMES[source],
      source,
      locked: listFixedColumns(source),
      headers,
      rows,
      total,
      mapping: mapToolColumns(source),
    }
  },
} satisfies Partial<OperationsOf<InboxOperations>>

/**
 * The role is checked before the key, so somebody who may not import learns nothing about whether
 * a key works. `refuseKey` throws, so callers can rely on `account`.
 */
function requireToolAccount(call: Call<ToolAccess>) {
  const { workspace, uid } = requireImporter(call)
  const { source, apiKey } = call.argument
  const account = findSampleAccount(source, apiKey, call.clock.now())
  if (!account) refuseKey(call, workspace)
  return { workspace, uid, source, apiKey, account }
}
