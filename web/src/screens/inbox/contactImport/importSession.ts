import { onAuthStateChanged } from 'firebase/auth'
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { WholeFileStatus } from '../../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportRows } from '../../../data/inbox/contactImport/importRows.ts'
import type { ImportCheck } from '../../../data/inbox/contactImport/imports.ts'
import { auth } from '../../../services/firebase.ts'
import { createStore, useStore } from '../../../utils/createStore.ts'
import type { ImportAnswers } from './consent/importAnswers.ts'

/** The rows that the browser has read for an import. They are gone after a reload. */
export interface LocalImportCopy {
  name: string
  rows: ImportRows
  /** The tool from which the contacts were fetched. Missing for a CSV file. */
  source?: ApiSource
  /** The indexes of the columns that members can't remap. */
  locked: readonly number[]
}

interface ImportState {
  /** Empty until the backend has created the import. */
  importId: string
  /** `now` while the rows are being read, uploaded or downloaded, and `failed` after an error. */
  reading?: 'now' | 'failed'
  localCopy?: LocalImportCopy
  /** What each column is imported as, such as `email` or `ignore`. */
  mapping: string[]
  /** The automatic mapping of a file, without the member's changes. */
  autoMapping: readonly string[]
  /**
   * The e-mail status of everybody in the file, such as `unsubscribed`, or `columns` if each row has its own.
   */
  wholeFile: WholeFileStatus
  isChecking?: boolean
  check?: ImportCheck
  /** How the people in the list signed up. */
  answers?: ImportAnswers
  /** The file that still has to be uploaded. */
  upload?: { path: string; content: Blob }
  /** Percentage of the file that has been uploaded. */
  progress?: number
  isSubmitted?: boolean
}

export interface ImportSession extends ImportState {
  /** Aborted when the import is closed or replaced. Later changes are ignored. */
  signal: AbortSignal
  change: (change: Partial<ImportState>) => void
  close: () => void
}

/**
 * The open import of each workspace. Kept outside the components, so that members can visit other screens meanwhile.
 */
const sessions = createStore<Record<string, ImportSession | undefined>>({})

export const getImportSession = (wsId: string): ImportSession | undefined => sessions.get()[wsId]

const setImportSession = (wsId: string, session?: ImportSession) =>
  sessions.set({ ...sessions.get(), [wsId]: session })

export function startImportSession(wsId: string, initial: Partial<ImportState>): ImportSession {
  getImportSession(wsId)?.close()
  const controller = new AbortController()
  const { signal } = controller
  const session: ImportSession = {
    importId: '',
    mapping: [],
    autoMapping: [],
    wholeFile: 'columns',
    ...initial,
    signal,
    change(change) {
      if (signal.aborted) change.localCopy?.rows.close()
      else setImportSession(wsId, { ...(getImportSession(wsId) ?? session), ...change })
    },
    close() {
      if (signal.aborted) return
      controller.abort()
      getImportSession(wsId)?.localCopy?.rows.close()
      setImportSession(wsId)
    },
  }
  setImportSession(wsId, session)
  return session
}

export const useImportSession = (wsId: string): ImportSession | undefined =>
  useStore(sessions, (all) => all[wsId])

export const hasUnsavedWork = ({ reading, localCopy, check, isSubmitted }: ImportSession) =>
  reading === 'now' || (localCopy && !check && !isSubmitted)

window.addEventListener('beforeunload', (event) => {
  if (Object.values(sessions.get()).some((session) => session && hasUnsavedWork(session)))
    event.preventDefault()
})

onAuthStateChanged(auth, (user) => {
  if (user) return
  for (const session of Object.values(sessions.get())) session?.close()
})
