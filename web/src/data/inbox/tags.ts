import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { normalizeTag, TAG_LENGTH, type Tag, tagColorOf } from '../../../../shared/inbox/tag.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { changeDocument, createDocument, createReader } from '../../services/changeDocument.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const tagsOf = (wsId: string) => wsCollection(wsId, 'tags')

export const useTags = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'tags', normalizeTag, 'name')

interface TagFields {
  name: string
  folder?: string
  color?: string
}

export async function createTag(
  wsId: string,
  tagId: string,
  { name, folder = '', color = '' }: TagFields,
  uid: string,
): Promise<void> {
  const fields = {
    ...buildStoredFields({ name, folder, color }),
    createdBy: uid,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  }
  await createDocument(doc(tagsOf(wsId), tagId), fields)
}

const READER = createReader(normalizeTag)

/** Saves only the given fields. `check` gets the server's version, and throws if the save must not overwrite it. */
export async function updateTag(
  wsId: string,
  tagId: string,
  changes: Partial<TagFields>,
  check: (remote: Tag) => void,
): Promise<void> {
  await changeDocument(doc(tagsOf(wsId), tagId), READER, (remote) => {
    check(remote)
    return buildStoredFields(changes)
  })
}

/** Contacts and auto-replies keep the deleted tag's id. `TagChip` shows nothing for it. */
export async function deleteTag(wsId: string, tagId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(tagsOf(wsId), tagId)))
}

const buildStoredFields = ({ name, folder, color }: Partial<TagFields>) => ({
  ...(name !== undefined && { name: trimTo(name, TAG_LENGTH) }),
  ...(folder !== undefined && { folder: trimTo(folder, TAG_LENGTH) }),
  ...(color !== undefined && { color: tagColorOf(color) }),
})
