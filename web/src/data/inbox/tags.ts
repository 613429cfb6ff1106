/*
 * Reads, creates, changes and deletes a workspace's tags. Both kinds of write go through one
 * builder, which cleans each field that is given. Creation fills in the optional ones first, while
 * an update passes on only its changes.
 */
import { deleteDoc, doc } from 'firebase/firestore'
import { normalizeTag, TAG_LENGTH, tagColorOf } from '../../../../shared/inbox/tag.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument, updateDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const tagsOf = (wsId: string) => wsCollection(wsId, 'tags')

export const useTags = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'tags', normalizeTag, 'name')

/**
 * Without a folder or color, `createTag` uses an empty string, so a new tag has all three fields.
 */
interface TagFields {
  name: string
  folder?: string
  color?: string
}

/** Returns the id of the new tag. */
export const createTag = (
  wsId: string,
  { name, folder = '', color = '' }: TagFields,
  uid: string,
): Promise<string> =>
  addDocument(tagsOf(wsId), { ...buildStoredFields({ name, folder, color }), createdBy: uid })

/**
 * An omitted field stays as it is. To take a tag out of its folder, pass `folder: ''`.
 */
export const updateTag = (wsId: string, tagId: string, changes: Partial<TagFields>): Promise<void> =>
  updateDocument(doc(tagsOf(wsId), tagId), buildStoredFields(changes))

/** Contacts and auto-replies keep the deleted tag's id. `TagChip` shows nothing for it. */
export const deleteTag = (wsId: string, tagId: string): Promise<void> =>
  waitForDelivery(deleteDoc(doc(tagsOf(wsId), tagId)))

/**
 * Compares with `undefined` rather than testing for truth, because an empty folder is a value to
 * store. `{ color }` alone yields an object without name or folder.
 */
const buildStoredFields = ({ name, folder, color }: Partial<TagFields>) => ({
  ...(name !== undefined && { name: trimTo(name, TAG_LENGTH) }),
  ...(folder !== undefined && { folder: trimTo(folder, TAG_LENGTH) }),
  ...(color !== undefined && { color: tagColorOf(color) }),
})
