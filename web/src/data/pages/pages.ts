import { collection, doc, orderBy, query, serverTimestamp, updateDoc, where } from 'firebase/firestore'
import { normalizeHandle } from '../../../../shared/pages/address/pageAddress.ts'
import type { PageCheckResult } from '../../../../shared/pages/check/checkPage.ts'
import { normalizePage, pageMediaIds } from '../../../../shared/pages/document/normalizePage.ts'
import {
  normalizePageRecord,
  type PageRecord,
  pageNameOf,
} from '../../../../shared/pages/document/pageRecord.ts'
import { normalizePageDayStats } from '../../../../shared/pages/pageDayStats.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'

const isBio = ({ kind }: PageRecord) => kind === 'bio'

/** The page for the link in bio stands first, then the newest. */
const inOrder = (a: PageRecord, b: PageRecord) =>
  Number(isBio(b)) - Number(isBio(a)) || timestampMs(b.createdAt) - timestampMs(a.createdAt)

/** The workspace's pages. */
export function usePages(wsId: string | null | undefined) {
  const live = useWsCollection(wsId, 'pages', normalizePageRecord)
  const items = live.items.toSorted(inOrder)
  return { ...live, items, bio: items.find(isBio) ?? null, landing: items.filter((page) => !isBio(page)) }
}

/** One page; null where there is none, or none that can be read. */
export function usePage(wsId: string | null | undefined, pageId: string) {
  const path = wsId && pageId ? `workspaces/${wsId}/pages/${pageId}` : ''
  const { item, error, timedOut } = useLiveDocument(path, {
    failure: '[page] listener',
    toItem: (stored) => (stored ? normalizePageRecord(stored, pageId) : null),
  })
  return { page: item ?? null, loading: path !== '' && item === undefined, error, timedOut }
}

/** What a page has counted since a day, such as "2026-05-31", the oldest first. */
export function usePageStats(wsId: string | null | undefined, pageId: string, firstDay: string) {
  const { items: days, ...live } = useLiveQuery(
    wsId && pageId && firstDay ? [wsId, pageId, firstDay].join('|') : '',
    () => {
      const stats = collection(db, 'workspaces', wsId as string, 'pages', pageId, 'stats')
      return query(stats, where('day', '>=', firstDay), orderBy('day'))
    },
    { failure: '[page stats] listener', toItem: normalizePageDayStats },
  )
  return { ...live, days }
}

/** Address and state of a page are the backend's. */
export async function savePageContent(
  wsId: string,
  pageId: string,
  { name, content }: { name?: unknown; content: unknown },
): Promise<void> {
  const page = normalizePage(content)
  const fields = { name: pageNameOf(name), content: page, mediaIds: pageMediaIds(page) }
  await delivered(
    updateDoc(doc(db, 'workspaces', wsId, 'pages', pageId), { ...fields, updatedAt: serverTimestamp() }),
  )
}

interface HandleRequest {
  wsId: string
  handle: string
}

const requestHandle = serverOperation<HandleRequest>('setPagesHandle')

/** Gives the workspace its address, below which all its pages lie. */
export const setPagesHandle = ({ wsId, handle }: HandleRequest) =>
  requestHandle({ wsId, handle: normalizeHandle(handle) })

interface NewPage {
  wsId: string
  templateId: string
  /** With the workspace's colours. */
  useBrand: boolean
  name: string
  /** The language that the client speaks. */
  lang: string
  attemptId: string
}

export const createPage = serverOperation<NewPage, { pageId: string }>('createPage')

interface PageRequest {
  wsId: string
  pageId: string
}

type SlugRequest = PageRequest & { slug: string }

const requestSettings = serverOperation<SlugRequest>('updatePageSettings')

export const updatePageSettings = ({ wsId, pageId, slug }: SlugRequest) =>
  requestSettings({ wsId, pageId, slug: normalizeHandle(slug) })

interface PublishAnswer extends PageCheckResult {
  /** Whether the page is live. Otherwise the errors say why not. */
  ok: boolean
  url: string
}

/** The backend looks at every link first. */
export const publishPage = serverOperation<PageRequest, PublishAnswer>('publishPage', { timeout: 100_000 })

export const unpublishPage = serverOperation<PageRequest>('unpublishPage')

export const deletePage = serverOperation<PageRequest>('deletePage')
