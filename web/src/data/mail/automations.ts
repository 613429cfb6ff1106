/*
 * Follows a workspace's mail sequences and their e-mails live, and counts who is enrolled. Reads
 * go straight to Firestore, while saving, changing the status and deleting go through named server
 * operations. The hooks accept a missing workspace id and then pass an empty key or path.
 */
import { collection, getCountFromServer, orderBy, query, where } from 'firebase/firestore'
import { type Campaign, normalizeCampaign } from '../../../../shared/mail/campaign.ts'
import { normalizeMailSequence } from '../../../../shared/mail/mailSequences.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const sequencesOf = (wsId: string) => wsCollection(wsId, 'mailSequences')

/**
 * The cast only satisfies the type, since a missing `wsId` gives the empty key.
 */
export const useMailSequences = (wsId: string | null | undefined) =>
  useLiveList(wsId ?? '', () => query(sequencesOf(wsId as string), orderBy('createdAt', 'desc')), {
    label: '[mailSequences] listener',
    toItem: normalizeMailSequence,
  })

/**
 * Only the workspace may be missing. `sequenceId` has to be a real id, because it becomes part of
 * the path.
 */
export const useMailSequence = (wsId: string | null | undefined, sequenceId: string) =>
  useLiveDocument(wsId ? recordPath(`workspaces/${wsId}`, 'mailSequences', sequenceId) : '', {
    label: '[mailSequence] listener',
    // A sequence that doesn't exist becomes null instead of a normalized empty one.
    toItem: (stored) => (stored ? normalizeMailSequence(stored, sequenceId) : null),
  })

/** Includes the e-mails of steps that were removed. */
export const useSequenceMails = (wsId: string | null | undefined, sequenceId: string) =>
  useLiveList<Campaign>(
    wsId ? `${wsId}|${sequenceId}` : '',
    () => query(wsCollection(wsId as string, 'campaigns'), where('sequenceId', '==', sequenceId)),
    { label: '[sequenceMails] listener', toItem: normalizeCampaign },
  )

/**
 * A single count, not a live one. Call it again for a newer number.
 */
export async function countActiveEnrollments(wsId: string, sequenceId: string): Promise<number> {
  // Enrollments lie in a subcollection under their sequence, so no filter on the sequence is
  // needed.
  const enrollments = collection(sequencesOf(wsId), sequenceId, 'enrollments')
  const active = query(enrollments, where('status', '==', 'active'))
  // The server does the counting, so no enrollments are downloaded. It rejects without a
  // connection, as the local cache can't answer it.
  return (await getCountFromServer(active)).data().count
}

export const saveMailSequence = serverOperation('saveMailSequence')
export const setMailSequenceStatus = serverOperation('setMailSequenceStatus')
export const deleteMailSequence = serverOperation('deleteMailSequence')
export const createFormWelcome = serverOperation('createFormWelcome')
