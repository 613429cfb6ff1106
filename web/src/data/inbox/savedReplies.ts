import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { normalizeSavedReply } from '../../../../shared/inbox/savedReply.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { changeDocument, createDocument, createReader } from '../../services/changeDocument.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const SAVED_REPLY_LENGTHS = { title: 60, text: 1000 }

const repliesOf = (wsId: string) => wsCollection(wsId, 'savedReplies')

export const useSavedReplies = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'savedReplies', normalizeSavedReply, 'title')

interface ReplyFields {
  title: string
  text: string
}

export const buildSavedReply = (reply: ReplyFields, uid: string) => ({
  ...buildStoredFields(reply),
  createdBy: uid,
  createdAt: serverTimestamp(),
})

export async function createSavedReply(
  wsId: string,
  replyId: string,
  reply: ReplyFields,
  uid: string,
): Promise<void> {
  await createDocument(doc(repliesOf(wsId), replyId), buildSavedReply(reply, uid))
}

const READER = createReader(normalizeSavedReply)

/** Saves only the given fields. `check` gets the server's version, and throws if the save must not overwrite it. */
export async function updateSavedReply(
  wsId: string,
  replyId: string,
  changes: Partial<ReplyFields>,
  check: (remote: ReplyFields) => void,
): Promise<void> {
  await changeDocument(doc(repliesOf(wsId), replyId), READER, (remote) => {
    check(remote)
    return buildStoredFields(changes)
  })
}

export async function deleteSavedReply(wsId: string, replyId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(repliesOf(wsId), replyId)))
}

const buildStoredFields = ({ title, text }: Partial<ReplyFields>) => ({
  ...(title !== undefined && { title: trimTo(title, SAVED_REPLY_LENGTHS.title) }),
  ...(text !== undefined && { text: trimTo(text, SAVED_REPLY_LENGTHS.text) }),
  updatedAt: serverTimestamp(),
})
