/*
 * Reads a workspace's published pages and joins their normalized names with commas. Pages that
 * were taken down, or that `isShown` rejects, are dropped after the read. The text is empty if
 * none remain, and a failed read rejects.
 */
import { query, where } from 'firebase/firestore'
import {
  normalizePageName,
  normalizePageRecord,
  type PageRecord,
} from '../../../../shared/pages/document/pageRecord.ts'
import { readList } from '../../services/readList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export async function listLivePageNames(
  wsId: string,
  isShown: (shown: PageRecord['shown']) => boolean,
): Promise<string> {
  const pages = wsCollection(wsId, 'pages')
  const live = await readList(query(pages, where('status', '==', 'published')), normalizePageRecord)
  return live
    .filter(({ takenDown, shown }) => !takenDown && isShown(shown))
    .map(({ name }) => normalizePageName(name))
    .join(', ')
}
