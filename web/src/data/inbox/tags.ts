import { collection, deleteDoc, doc, serverTimestamp, setDoc, updateDoc } from 'firebase/firestore'
import { normalizeTag, TAG_LENGTH, tagColorOf } from '../../../../shared/inbox/tag.ts'
import { shortTextOf } from '../../../../shared/stored.ts'
import { db } from '../../services/database.ts'
import { delivered, isQueued } from '../../services/delivered.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'

const tagsOf = (wsId: string) => collection(db, 'workspaces', wsId, 'tags')

/** The workspace's tags, by name. */
export const useTags = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'tags', normalizeTag, 'name')

interface TagFields {
  name: string
  folder?: string
  color?: string
}

function addTag(wsId: string, { name, folder = '', color = '' }: TagFields, uid: string) {
  const tag = doc(tagsOf(wsId))
  const fields = {
    ...storedFields({ name, folder, color }),
    createdBy: uid,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  }
  return { id: tag.id, written: delivered(setDoc(tag, fields)) }
}

export async function createTag(wsId: string, fields: TagFields, uid: string): Promise<string> {
  const { id, written } = addTag(wsId, fields, uid)
  await written
  return id
}

/** A new tag to put on somebody at once: that needs a connection and says so, while the tag itself can wait for one. */
export async function createTagToUse(wsId: string, name: string, uid: string): Promise<string> {
  const { id, written } = newTagToUse(wsId, name, uid)
  await written
  return id
}

/** The same for what can name the tag before the server has it. */
export function newTagToUse(wsId: string, name: string, uid: string) {
  const { id, written } = addTag(wsId, { name }, uid)
  const kept = written.catch((failure) => {
    if (!isQueued(failure)) throw failure
  })
  return { id, written: kept }
}

/** Writes the given fields alone. */
export async function updateTag(wsId: string, tagId: string, changes: Partial<TagFields>): Promise<void> {
  const fields = { ...storedFields(changes), updatedAt: serverTimestamp() }
  await delivered(updateDoc(doc(tagsOf(wsId), tagId), fields))
}

/** Contacts and automations keep its id, which then names nothing. */
export async function deleteTag(wsId: string, tagId: string): Promise<void> {
  await delivered(deleteDoc(doc(tagsOf(wsId), tagId)))
}

const storedFields = ({ name, folder, color }: Partial<TagFields>) => ({
  ...(name !== undefined && { name: shortTextOf(name, TAG_LENGTH) }),
  ...(folder !== undefined && { folder: shortTextOf(folder, TAG_LENGTH) }),
  ...(color !== undefined && { color: tagColorOf(color) }),
})
