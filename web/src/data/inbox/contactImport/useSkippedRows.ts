import { collection, getDocsFromServer } from 'firebase/firestore'
import {
  parseSkippedPairs,
  type SkippedPair,
} from '../../../../../shared/inbox/contactImport/parseSkippedPairs.ts'
import { useRequest } from '../../../services/useRequest.ts'
import { requireDelivery } from '../../../services/waitForDelivery.ts'
import { wsDocument } from '../../../services/wsRecords.ts'

/** The rows of an import that were skipped or imported without consent to e-mails. */
export const useSkippedRows = (wsId: string, importId: string) =>
  useRequest(`${wsId}/${importId}`, () => loadSkippedRows(wsId, importId))

/** Reads from the server, since the local cache may contain only some of the rows. */
async function loadSkippedRows(wsId: string, importId: string): Promise<SkippedPair[]> {
  const documents = collection(wsDocument(wsId, 'imports', importId), 'skipped')
  const { docs } = await requireDelivery(getDocsFromServer(documents)).catch((error) => {
    console.error('[contactImport] skipped rows', error)
    throw error
  })
  return docs.flatMap((document) => parseSkippedPairs(document.data())).sort(([a], [b]) => a - b)
}
