import { collection, query, where } from 'firebase/firestore'
import { normalizePage, type PageDocument } from '../../../../shared/pages/document/normalizePage.ts'
import { normalizePageRecord, pageNameOf } from '../../../../shared/pages/document/pageRecord.ts'
import { db } from '../../services/database.ts'
import { readList } from '../../services/readList.ts'

/** The names of the live pages that use something, in one text. Empty when there are none, or nobody can tell. */
export async function livePagesWith(wsId: string, isUsed: (page: PageDocument) => boolean): Promise<string> {
  const pages = collection(db, 'workspaces', wsId, 'pages')
  const live = await readList(query(pages, where('status', '==', 'published')), normalizePageRecord).catch(
    (error) => {
      console.warn('[pages] live', error)
      return []
    },
  )
  return live
    .filter(({ content }) => isUsed(normalizePage(content)))
    .map(({ name }) => pageNameOf(name))
    .join(', ')
}
