import { collection, doc, orderBy, query, serverTimestamp, where } from 'firebase/firestore'
import { isSame } from '../../../../shared/merging.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { normalizeHandle } from '../../../../shared/pages/address/pageAddress.ts'
import { listMediaIds, normalizePage } from '../../../../shared/pages/document/normalizePage.ts'
import {
  normalizePageName,
  normalizePageRecord,
  type PageRecord,
} from '../../../../shared/pages/document/pageRecord.ts'
import { normalizePageDayStats } from '../../../../shared/pages/pageDayStats.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { normalizeWorkspace } from '../../../../shared/workspaces/workspaces.ts'
import { changeDocument, createReader, readFromServer } from '../../services/changeDocument.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { wsDocument } from '../../services/wsRecords.ts'

const isBio = ({ kind }: PageRecord) => kind === 'bio'

const compareForList = (a: PageRecord, b: PageRecord) =>
  Number(isBio(b)) - Number(isBio(a)) || timestampMs(b.createdAt) - timestampMs(a.createdAt)

export function usePages(wsId: string | null | undefined) {
  const live = useWsCollection(wsId, 'pages', normalizePageRecord)
  const items = live.items.toSorted(compareForList)
  return { ...live, items, bio: items.find(isBio) ?? null, landing: items.filter((page) => !isBio(page)) }
}

/** `firstDay` is a date such as "2026-05-31". */
export function usePageStats(wsId: string | null | undefined, pageId: string, firstDay: string) {
  const { items: days, ...live } = useLiveList(
    wsId && pageId && firstDay ? [wsId, pageId, firstDay].join('|') : '',
    () => {
      const stats = collection(pageOf(wsId as string, pageId), 'stats')
      return query(stats, where('day', '>=', firstDay), orderBy('day'))
    },
    { label: '[page stats] listener', toItem: normalizePageDayStats },
  )
  return { ...live, days }
}

const READER = createReader(normalizePageRecord, 'pages.editor.notFound')

const pageOf = (wsId: string, pageId: string) => wsDocument(wsId, 'pages', pageId)

export const watchPage = (
  wsId: string,
  pageId: string,
  onData: (page: PageRecord | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(pageOf(wsId, pageId), READER.toItem, onData, onError)

export const readPage = (wsId: string, pageId: string): Promise<PageRecord | null> =>
  readFromServer(pageOf(wsId, pageId), READER)

export const savePageContent = (
  wsId: string,
  pageId: string,
  change: (stored: PageRecord) => { name: string; content: unknown },
): Promise<void> =>
  changeDocument(pageOf(wsId, pageId), READER, (stored) => {
    const { name, content: newContent } = change(stored)
    const content = normalizePage(newContent)
    const hasSameContent = isSame(content, normalizePage(stored.content))
    const writtenAt = hasSameContent ? (stored.writtenAt ?? stored.updatedAt ?? null) : serverTimestamp()
    return { name: normalizePageName(name), content, mediaIds: listMediaIds(content), writtenAt }
  })

const requestHandle = serverOperation('setPagesHandle')

/** The handle is the first part of the path of all the workspace's pages, as in `/saga/offers`. */
export async function setPagesHandle(
  { wsId, handle }: Argument<'setPagesHandle'>,
  check: (now: { handle: string }) => void,
): Promise<void> {
  const workspace = await readFromServer(doc(db, 'workspaces', wsId), createReader(normalizeWorkspace))
  check({ handle: workspace?.pagesHandle ?? '' })
  await requestHandle({ wsId, handle: normalizeHandle(handle) })
}

export const createPage = serverOperation('createPage')

const requestSlug = serverOperation('updatePageSettings')

export async function updatePageSettings(
  { wsId, pageId, slug }: Argument<'updatePageSettings'>,
  check: (now: { slug: string }) => void,
): Promise<void> {
  const page = await readPage(wsId, pageId)
  if (page) check({ slug: page.slug })
  await requestSlug({ wsId, pageId, slug: normalizeHandle(slug) })
}

export const publishPage = serverOperation('publishPage', { timeout: 100_000 })
export const unpublishPage = serverOperation('unpublishPage')
export const deletePage = serverOperation('deletePage')
