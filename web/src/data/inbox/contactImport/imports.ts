/*
 * Gives components live views of a workspace's contact imports and declares the server operations
 * that act on them. The list hooks share one query, and each stored import passes through
 * `normalizeImport` before a component gets it. Nothing here updates the hooks' data after an
 * operation: changes show up through the listeners.
 */
import { limit, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type ContactImport,
  normalizeImport,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { serverOperation } from '../../../services/serverOperation.ts'
import { useLiveDocument } from '../../../services/useLiveDocument.ts'
import { useLiveList } from '../../../services/useLiveList.ts'
import { wsCollection } from '../../../services/wsRecords.ts'

export type { ImportCheck, ImportListsAnswer } from '../../../../../shared/inbox/operations.ts'

/**
 * Firestore sorts by `startedAt` before it applies this limit, and leaves out documents that lack
 * the field.
 */
const MAX_RECENT = 15

const importsOf = (wsId: string) => wsCollection(wsId, 'imports')

/** Includes imports from the connected Mailchimp account. */
export const useAllRecentImports = (wsId: string): ContactImport[] =>
  useLiveList<ContactImport>(
    wsId,
    () => query(importsOf(wsId), orderBy('startedAt', 'desc'), limit(MAX_RECENT)),
    { label: '[contactImport] imports listener', toItem: normalizeImport },
  ).items

/** Leaves out imports from the connected Mailchimp account. They are in the same collection, but have no `source`. */
export function useRecentImports(wsId: string): ContactImport[] {
  const items = useAllRecentImports(wsId)
  // The filter runs after the query's limit, so the result can be shorter than `MAX_RECENT`. If 4
  // of the 15 newest imports have no `source`, 11 remain. The memo keeps the same array until
  // `items` changes, so it can be used as a hook dependency.
  return useMemo(() => items.filter(({ source }) => source), [items])
}

/** Undefined while loading, and if the import does not exist. */
export function useImportDoc(wsId: string, importId: string): ContactImport | undefined {
  const { item } = useLiveDocument<ContactImport | undefined>(
    importId ? recordPath(`workspaces/${wsId}`, 'imports', importId) : '',
    {
      label: '[contactImport] import listener',
      // The ID is passed separately here, and a document without data stays undefined instead of
      // being normalized.
      toItem: (stored) => (stored ? normalizeImport(stored, importId) : undefined),
    },
  )
  return item
}

/**
 * Operations declared without one of these objects use whatever `serverOperation` applies by
 * default.
 */
const LONG_TIMEOUT = { timeout: 120_000 }
const VERY_LONG_TIMEOUT = { timeout: 300_000 }

export const startContactImport = serverOperation('startContactImport')
export const previewContactImport = serverOperation('previewContactImport', VERY_LONG_TIMEOUT)
export const submitContactImport = serverOperation('submitContactImport')
export const cancelContactImport = serverOperation('cancelContactImport')
export const listContactImportLists = serverOperation('listContactImportLists', LONG_TIMEOUT)
export const startApiContactImport = serverOperation('startApiContactImport', LONG_TIMEOUT)
export const getContactImportRows = serverOperation('getContactImportRows', LONG_TIMEOUT)
