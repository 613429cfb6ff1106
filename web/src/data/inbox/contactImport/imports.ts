import { doc, limit, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type ApiSource,
  type ContactImport,
  type ImportPreviewCounts,
  normalizeImport,
  type SpotRow,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../../shared/inbox/contactImport/importBasis.ts'
import type { WholeFileStatus } from '../../../../../shared/inbox/contactImport/importStatus.ts'
import { pathIn } from '../../../../../shared/recordPath.ts'
import { serverOperation } from '../../../services/serverOperation.ts'
import { useLiveDocument } from '../../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../../services/useLiveQuery.ts'
import { wsCollection } from '../../../services/wsRecords.ts'

const RECENT = 15

const importsOf = (wsId: string) => wsCollection(wsId, 'imports')

/** For one that is not stored yet. */
export const newImportId = (wsId: string): string => doc(importsOf(wsId)).id

/** The newest imports of contacts. Other tools' runs lie in the same collection. */
export function useRecentImports(wsId: string): ContactImport[] {
  const { items } = useLiveQuery<ContactImport>(
    wsId,
    () => query(importsOf(wsId), orderBy('startedAt', 'desc'), limit(RECENT)),
    { failure: '[contactImport] imports listener', toItem: normalizeImport },
  )
  return useMemo(() => items.filter(({ source }) => source), [items])
}

/** The import that the screen follows; undefined while there is none. */
export function useImportDoc(wsId: string, importId: string): ContactImport | undefined {
  const { item } = useLiveDocument<ContactImport | undefined>(
    importId ? pathIn(`workspaces/${wsId}`, 'imports', importId) : '',
    {
      failure: '[contactImport] import listener',
      toItem: (stored) => (stored ? normalizeImport(stored, importId) : undefined),
    },
  )
  return item
}

interface ImportRef {
  wsId: string
  importId: string
}

/** Reading a large list, or a large file, takes its time. */
const LONG = { timeout: 120_000 }
const VERY_LONG = { timeout: 300_000 }

/** `rows` as this device counts them, `savedAt` when the file was last changed. */
export const startContactImport = serverOperation<
  { wsId: string; fileName: string; size: number; rows: number; savedAt: number },
  { importId: string; path: string }
>('startContactImport')

export interface ImportCheck {
  counts: ImportPreviewCounts
  spotCheck: SpotRow[]
  /** What the check took for everybody in the file. */
  wholeFile?: WholeFileStatus
  /** In milliseconds. Tells it from others. */
  checkedAt: number
}

export const previewContactImport = serverOperation<
  ImportRef & { mapping: string[]; wholeFile: WholeFileStatus; answered: number[] },
  ImportCheck
>('previewContactImport', VERY_LONG)

/** `checkedAt` names the check that the answers are about. */
export const submitContactImport = serverOperation<ImportRef & ImportBasis & Pick<ImportCheck, 'checkedAt'>>(
  'submitContactImport',
)

export const cancelContactImport = serverOperation<ImportRef>('cancelContactImport')

export interface ImportListsAnswer {
  /** None where the tool does not tell. */
  total?: number
  lists: { id: string; name: string; count?: number }[]
}

export const listContactImportLists = serverOperation<
  { wsId: string; source: ApiSource; apiKey: string },
  ImportListsAnswer
>('listContactImportLists', LONG)

/** `list` is `all` or a list's id. A second try with the same `attemptId` fetches nothing twice. */
export const startApiContactImport = serverOperation<
  { wsId: string; source: ApiSource; apiKey: string; list: string; attemptId: string },
  { importId: string }
>('startApiContactImport', LONG)

interface ImportRowsAnswer {
  name: string
  source: ApiSource
  /** The columns whose target the other tool fixes. */
  locked: number[]
  headers: string[]
  rows: string[][]
  total: number
  mapping: string[]
}

export const getContactImportRows = serverOperation<ImportRef, ImportRowsAnswer>('getContactImportRows', LONG)
