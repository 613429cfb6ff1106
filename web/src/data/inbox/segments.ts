/*
 * Reads, creates and deletes the named contact filters of a workspace. Name and filter are cleaned
 * before they are written, and stored segments are normalized again when read, so callers don't
 * handle raw documents.
 */
import { deleteDoc, doc } from 'firebase/firestore'
import { type ContactFilter, normalizeContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { normalizeSegment } from '../../../../shared/inbox/segment.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/**
 * Exported, so that an input can apply the same limit as `createSegment`.
 */
export const SEGMENT_NAME_LENGTH = 60

const segmentsOf = (wsId: string) => wsCollection(wsId, 'segments')

export const useSegments = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'segments', normalizeSegment, 'name')

interface NewSegment {
  name: string
  /**
   * Passes through `normalizeContactFilter` before it is stored.
   */
  filters: ContactFilter
}

/** Returns the id of the new segment. */
export const createSegment = (wsId: string, { name, filters }: NewSegment, uid: string): Promise<string> =>
  addDocument(segmentsOf(wsId), {
    name: trimTo(name, SEGMENT_NAME_LENGTH),
    filters: normalizeContactFilter(filters),
    createdBy: uid,
  })

/**
 * Deletes the segment's own document only. The contacts that its filter matches aren't written to.
 */
export const deleteSegment = (wsId: string, segmentId: string): Promise<void> =>
  waitForDelivery(deleteDoc(doc(segmentsOf(wsId), segmentId)))
