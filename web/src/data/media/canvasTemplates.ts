/*
 * Lists, saves and deletes the canvas templates of a workspace. Each template is a record with a
 * name, a size and one page, and the list updates live with the newest first.
 */
import { deleteDoc, doc, orderBy, query } from 'firebase/firestore'
import { type CanvasTemplate, normalizeTemplate } from '../../../../shared/media/canvas/document.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const templatesOf = (wsId: string) => wsCollection(wsId, 'templates')

export function useTemplates(wsId: string | null | undefined): { items: CanvasTemplate[] } {
  const { items } = useLiveList(
    wsId ?? '',
    () => query(templatesOf(wsId as string), orderBy('createdAt', 'desc')),
    { label: '[templates] listener', toItem: normalizeTemplate },
  )
  return { items }
}

interface NewTemplate extends Omit<CanvasTemplate, 'id'> {
  wsId: string
  uid: string
}

/**
 * The name is cut to 80 characters, and a blank one becomes "Template". The page is rebuilt from
 * its background and layers, so other properties of it are not stored. Each layer is a shallow
 * copy.
 */
export const saveTemplate = ({ wsId, uid, name, size, page }: NewTemplate): Promise<string> =>
  addDocument(templatesOf(wsId), {
    name: trimTo(name, 80) || 'Template',
    size,
    page: { bg: page.bg, layers: page.layers.map((layer) => ({ ...layer })) },
    createdBy: uid,
  })

export async function deleteTemplate({ wsId, templateId }: { wsId: string; templateId: string }) {
  await waitForDelivery(deleteDoc(doc(templatesOf(wsId), templateId)))
}
