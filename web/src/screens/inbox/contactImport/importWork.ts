import { onAuthStateChanged } from 'firebase/auth'
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { WholeFileStatus } from '../../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportRows } from '../../../data/inbox/contactImport/importRows.ts'
import type { ImportCheck } from '../../../data/inbox/contactImport/imports.ts'
import { auth } from '../../../services/firebase.ts'
import { createStore, useStore } from '../../../utils/createStore.ts'

/** The screen's copy of what is being imported. */
export interface LocalImportCopy {
  /** The file's name, or the list's. */
  name: string
  rows: ImportRows
  /** Missing for a file. */
  source?: ApiSource
  /** The columns whose target the other tool fixes. */
  locked: readonly number[]
}

/** What this page holds of an import, beside its record. */
interface ImportState {
  /** Empty until the backend has opened the import. */
  importId: string
  /** Whether the rows are on their way, to this page or from it. */
  reading?: 'now' | 'failed'
  local?: LocalImportCopy
  /** Where each column goes. */
  mapping: string[]
  /** Where each column of a file would go if nobody had picked anything. */
  guess: readonly string[]
  /** Missing while the file's name asks for an answer. */
  whole?: WholeFileStatus
  /** The columns of which somebody has said what a yes there means. */
  answered: number[]
  /** Until the answer is here, the columns stay as they were asked about. */
  isChecking?: boolean
  /** What the check found. Missing while the columns are matched. */
  check?: ImportCheck
  /** What the backend still has to get of a file. */
  upload?: { path: string; content: Blob }
  /** Percent of it that has arrived. */
  progress?: number
  /** Somebody has submitted it, perhaps elsewhere. */
  isSubmitted?: boolean
}

export interface ImportWork extends ImportState {
  /** Aborted as soon as another import, or none, takes its place. What comes after that changes nothing. */
  signal: AbortSignal
  change: (change: Partial<ImportState>) => void
  close: () => void
}

/** By workspace. It outlives the screen: people look something up elsewhere, and come back to their columns. */
const open = createStore<Record<string, ImportWork | undefined>>({})

export const openWork = (wsId: string): ImportWork | undefined => open.get()[wsId]

const setWork = (wsId: string, work?: ImportWork) => open.set({ ...open.get(), [wsId]: work })

/** Begins with an import, in place of the one before. */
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

/** The file and what its columns were matched with go with the page. Once checked, the backend has both. */
export const isAtStake = ({ reading, local, check, isSubmitted }: ImportWork) =>
  reading === 'now' || (local && !check && !isSubmitted)

window.addEventListener('beforeunload', (event) => {
  if (Object.values(open.get()).some((work) => work && isAtStake(work))) event.preventDefault()
})

onAuthStateChanged(auth, (user) => {
  if (user) return
  for (const work of Object.values(open.get())) work?.close()
})
