import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { type ContactFilter, normalizeContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { normalizeSegment } from '../../../../shared/inbox/segment.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { putDocument } from '../../services/changeDocument.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const SEGMENT_NAME_LENGTH = 60

const segmentsOf = (wsId: string) => wsCollection(wsId, 'segments')

export const useSegments = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'segments', normalizeSegment, 'name')

interface NewSegment {
  name: string
  filters: ContactFilter
}

export async function createSegment(
  wsId: string,
  segmentId: string,
  { name, filters }: NewSegment,
  uid: string,
): Promise<void> {
  const fields = {
    name: trimTo(name, SEGMENT_NAME_LENGTH),
    filters: normalizeContactFilter(filters),
    createdBy: uid,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  }
  await putDocument(doc(segmentsOf(wsId), segmentId), fields)
}

export async function deleteSegment(wsId: string, segmentId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(segmentsOf(wsId), segmentId)))
}
