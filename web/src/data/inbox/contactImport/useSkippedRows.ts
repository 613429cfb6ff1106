import { collection, getDocsFromServer } from 'firebase/firestore'
import { useState } from 'react'
import { type SkippedPair, skippedPairsOf } from '../../../../../shared/inbox/contactImport/skippedPairs.ts'
import { db } from '../../../services/database.ts'
import { reached } from '../../../services/delivered.ts'
import { useLive } from '../../../services/useLive.ts'

interface SkippedRows {
  /** Missing until they have been read. */
  pairs?: SkippedPair[]
  /** Why they could not be read. */
  error?: unknown
}

/** The rows of a finished import that were skipped or came in without e-mail, in the order of the file. */
export function useSkippedRows(wsId: string, importId: string) {
  const [tries, setTries] = useState(1)
  const { answer, latest } = useLive<SkippedRows>(`${wsId}/${importId}/${tries}`, (deliver) => {
    let isWanted = true
    const tell = (rows: SkippedRows) => isWanted && deliver(rows)
    loadSkippedRows(wsId, importId).then(
      (pairs) => tell({ pairs }),
      (error) => {
        console.error('[contactImport] skipped rows', error)
        tell({ error })
      },
    )
    return () => {
      isWanted = false
    }
  })
  return {
    pairs: answer?.pairs,
    /** Stays while they are read once more. */
    error: (answer ?? latest)?.error,
    isLoading: !answer,
    tryAgain: () => setTries(tries + 1),
  }
}

/** The device may know only some of them, so the server has to answer. */
async function loadSkippedRows(wsId: string, importId: string): Promise<SkippedPair[]> {
  const documents = collection(db, 'workspaces', wsId, 'imports', importId, 'skipped')
  const { docs } = await reached(getDocsFromServer(documents))
  return docs.flatMap((document) => skippedPairsOf(document.data())).sort(([a], [b]) => a - b)
}
