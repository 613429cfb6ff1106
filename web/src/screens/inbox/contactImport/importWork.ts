import { onAuthStateChanged } from 'firebase/auth'
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { WholeFileStatus } from '../../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportRows } from '../../../data/inbox/contactImport/importRows.ts'
import type { ImportCheck } from '../../../data/inbox/contactImport/imports.ts'
import { auth } from '../../../services/firebase.ts'
import { createStore, useStore } from '../../../utils/createStore.ts'

/** The rows of an import, as this page has them. */
export interface LocalImportCopy {
  /** The name of the file or list. */
  name: string
  rows: ImportRows
  /** Missing for a CSV file. */
  source?: ApiSource
  /** Columns whose target can't be changed, because the other tool sets it. */
  locked: readonly number[]
}

/** The local state of an import, besides its stored record. */
interface ImportState {
  /** Empty until the backend has created the import. */
  importId: string
  /** Whether the rows are being read, uploaded or downloaded. */
  reading?: 'now' | 'failed'
  local?: LocalImportCopy
  /** The import target of each column. */
  mapping: string[]
  /** The automatic mapping of a file, without the member's changes. */
  guess: readonly string[]
  /** Undefined while the member has to say who is in the file, because its name sounds like an opt-out. */
  whole?: WholeFileStatus
  /** The columns for which a member has said what a yes means. */
  answered: number[]
  /** The columns can't be changed while the backend checks them. */
  isChecking?: boolean
  /** The result of the check. Undefined while the columns are being matched. */
  check?: ImportCheck
  /** The file that still has to be uploaded, with its path. */
  upload?: { path: string; content: Blob }
  /** Percentage of the file that has been uploaded. */
  progress?: number
  /** The import has been submitted, here or on another device. */
  isSubmitted?: boolean
}

export interface ImportWork extends ImportState {
  /** Aborted when the import is closed or replaced. Later changes are ignored. */
  signal: AbortSignal
  change: (change: Partial<ImportState>) => void
  close: () => void
}

/**
 * The open import of each workspace. Kept outside the components, so that members can visit other screens meanwhile.
 */
const open = createStore<Record<string, ImportWork | undefined>>({})

export const openWork = (wsId: string): ImportWork | undefined => open.get()[wsId]

const setWork = (wsId: string, work?: ImportWork) => open.set({ ...open.get(), [wsId]: work })

/** Opens an import and closes the previous one. */
export function beginWork(wsId: string, begun: Partial<ImportState>): ImportWork {
  openWork(wsId)?.close()
  const ending = new AbortController()
  const { signal } = ending
  const work: ImportWork = {
    importId: '',
    mapping: [],
    guess: [],
    whole: 'columns',
    answered: [],
    ...begun,
    signal,
    change(change) {
      if (signal.aborted) change.local?.rows.close()
      else setWork(wsId, { ...(openWork(wsId) ?? work), ...change })
    },
    close() {
      if (signal.aborted) return
      ending.abort()
      openWork(wsId)?.local?.rows.close()
      setWork(wsId)
    },
  }
  setWork(wsId, work)
  return work
}

export const useImportWork = (wsId: string): ImportWork | undefined => useStore(open, (all) => all[wsId])

/** Whether closing the page loses work. The file and its mapping exist only here until the backend has checked them. */
export const isAtStake = ({ reading, local, check, isSubmitted }: ImportWork) =>
  reading === 'now' || (local && !check && !isSubmitted)

window.addEventListener('beforeunload', (event) => {
  if (Object.values(open.get()).some((work) => work && isAtStake(work))) event.preventDefault()
})

onAuthStateChanged(auth, (user) => {
  if (user) return
  for (const work of Object.values(open.get())) work?.close()
})
