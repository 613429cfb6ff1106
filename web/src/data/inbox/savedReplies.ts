/*
 * Keeps a workspace's saved replies: a hook reads them, and the functions create, change and
 * delete them. Creating and updating share one builder, which applies the length limits and leaves
 * out the fields that weren't given.
 */
import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { normalizeSavedReply } from '../../../../shared/inbox/savedReply.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument, updateDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/**
 * The builder below applies these at each write, whatever length the caller passes.
 */
export const SAVED_REPLY_LENGTHS = { title: 60, text: 1000 }

const repliesOf = (wsId: string) => wsCollection(wsId, 'savedReplies')

export const useSavedReplies = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'savedReplies', normalizeSavedReply, 'title')

interface ReplyFields {
  title: string
  text: string
}

/**
 * Adds the author and the server's time to the fields. Updates skip this step, so they leave both
 * as they were.
 */
export const buildSavedReply = (reply: ReplyFields, uid: string) => ({
  ...buildStoredFields(reply),
  createdBy: uid,
  createdAt: serverTimestamp(),
})

/** Returns the id of the new reply. */
export const createSavedReply = (wsId: string, reply: ReplyFields, uid: string): Promise<string> =>
  addDocument(repliesOf(wsId), buildSavedReply(reply, uid))

/**
 * Takes only the fields that change: `{ text: 'Hi' }` doesn't touch the title.
 */
export const updateSavedReply = (
  wsId: string,
  replyId: string,
  changes: Partial<ReplyFields>,
): Promise<void> => updateDocument(doc(repliesOf(wsId), replyId), buildStoredFields(changes))

export const deleteSavedReply = (wsId: string, replyId: string): Promise<void> =>
  waitForDelivery(deleteDoc(doc(repliesOf(wsId), replyId)))

/**
 * Spreading `false` adds nothing, so an omitted field gets no entry in the result. An empty string
 * is not `undefined`, so it does get one.
 */
const buildStoredFields = ({ title, text }: Partial<ReplyFields>) => ({
  ...(title !== undefined && { title: trimTo(title, SAVED_REPLY_LENGTHS.title) }),
  ...(text !== undefined && { text: trimTo(text, SAVED_REPLY_LENGTHS.text) }),
})
