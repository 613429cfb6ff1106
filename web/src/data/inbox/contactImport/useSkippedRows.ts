import { collection, getDocsFromServer } from 'firebase/firestore'
import { type SkippedPair, skippedPairsOf } from '../../../../../shared/inbox/contactImport/skippedPairs.ts'
import { reached } from '../../../services/delivered.ts'
import { useAnswer } from '../../../services/useAnswer.ts'
import { wsDocument } from '../../../services/wsRecords.ts'

/** The rows of a finished import that were skipped or came in without e-mail, in the order of the file. */
export const useSkippedRows = (wsId: string, importId: string) =>
  useAnswer(`${wsId}/${importId}`, () => loadSkippedRows(wsId, importId))

/** The device may know only some of them, so the server has to answer. */
async function loadSkippedRows(wsId: string, importId: string): Promise<SkippedPair[]> {
  const documents = collection(wsDocument(wsId, 'imports', importId), 'skipped')
  const { docs } = await reached(getDocsFromServer(documents)).catch((error) => {
    console.error('[contactImport] skipped rows', error)
    throw error
  })
  return docs.flatMap((document) => skippedPairsOf(document.data())).sort(([a], [b]) => a - b)
}
