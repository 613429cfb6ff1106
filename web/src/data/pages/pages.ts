/*
 * Gives the app its access to a workspace's pages. Lists, daily statistics and single pages are
 * read through live listeners, and their documents are normalized on arrival. Names and content
 * are written straight to Firestore, while the handle, the slug, creation, publishing and deletion
 * go through server operations. An editor passes the page it got from `watchPage` to
 * `savePageContent` as `stored`, which is the base for finding what changed.
 */
import { collection, type DocumentSnapshot, orderBy, query, updateDoc, where } from 'firebase/firestore'
import { findFieldChanges } from '../../../../shared/merging.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { normalizeHandle } from '../../../../shared/pages/address/pageAddress.ts'
import {
  listMediaIds,
  normalizePage,
  type PageDocument,
} from '../../../../shared/pages/document/normalizePage.ts'
import { normalizePageRecord, type PageRecord } from '../../../../shared/pages/document/pageRecord.ts'
import { normalizePageDayStats } from '../../../../shared/pages/pageDayStats.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { writeChanges } from '../../services/writeDocument.ts'
import { wsCollection, wsDocument } from '../../services/wsRecords.ts'

const isBio = ({ kind }: PageRecord) => kind === 'bio'

/**
 * If a is a landing page and b the bio, the first part is 1 - 0 = 1, so b goes first. Between
 * pages of the same sort it is 0, and the newer date wins.
 */
const compareForList = (a: PageRecord, b: PageRecord) =>
  Number(isBio(b)) - Number(isBio(a)) || timestampMs(b.createdAt) - timestampMs(a.createdAt)

export function usePages(wsId: string | null | undefined) {
  const live = useLiveList(wsId ?? '', () => wsCollection(wsId as string, 'pages'), {
    label: '[pages] listener',
    toItem: normalizePageRecord,
  })
  // `toSorted` makes a copy, so the list that the listener holds keeps its order.
  const items = live.items.toSorted(compareForList)
  return { ...live, items, bio: items.find(isBio) ?? null, landing: items.filter((page) => !isBio(page)) }
}

/** `firstDay` is a date such as "2026-05-31". */
export function usePageStats(wsId: string | null | undefined, pageId: string, firstDay: string) {
  // The key contains everything the query depends on, so another page or first day gives another
  // key. It is empty as long as one part is missing, and the casts below rely on that.
  const { items: days, ...live } = useLiveList(
    wsId && pageId && firstDay ? [wsId, pageId, firstDay].join('|') : '',
    () => {
      const stats = collection(pageOf(wsId as string, pageId), 'stats')
      // Days are compared as text. That matches the calendar because year, month and day have
      // fixed widths: "2026-05-31" sorts before "2026-06-01".
      return query(stats, where('day', '>=', firstDay), orderBy('day'))
    },
    { label: '[page stats] listener', toItem: normalizePageDayStats },
  )
  return { ...live, days }
}

const pageOf = (wsId: string, pageId: string) => wsDocument(wsId, 'pages', pageId)

/** Without an estimate, `updatedAt` would be missing during a save, and a changed page would count as live. */
const toPage = (snapshot: DocumentSnapshot) =>
  snapshot.exists() ? normalizePageRecord(snapshot.data({ serverTimestamps: 'estimate' }), snapshot.id) : null

/**
 * `onData` gets null if the page doesn't exist.
 */
export const watchPage = (
  wsId: string,
  pageId: string,
  onData: (page: PageRecord | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(pageOf(wsId, pageId), toPage, onData, onError)

interface SavedPage {
  wsId: string
  pageId: string
  name: string
  content: PageDocument
  /** The page as this device knows it. */
  stored: PageRecord | null
}

/**
 * Writes what differs from `stored`. A new name doesn't change `updatedAt`, since a published page would then count as
 * changed. Resolves when the server has the page.
 */
export async function savePageContent({ wsId, pageId, name, content, stored }: SavedPage): Promise<void> {
  const page = pageOf(wsId, pageId)
  // The stored content is normalized first, so that defaults which are merely missing in the
  // database don't count as edits. Each change gets a path below `content`.
  const changes = findFieldChanges(normalizePage(stored?.content), content, ['content'])
  // This list is derived from the content, so it has to be written along with every change of it.
  const mediaIds = { path: ['mediaIds'], value: listMediaIds(content) }
  // The name and the content are separate writes, and one may succeed although the other fails. A
  // part without changes is just `false`, which `Promise.all` accepts as a finished value.
  await Promise.all([
    name !== stored?.name && updateDoc(page, { name }),
    changes.length > 0 && writeChanges(page, [...changes, mediaIds]),
  ])
}

const requestHandle = serverOperation('setPagesHandle')

/** The handle is the first part of the path of all the workspace's pages, as in `/saga/offers`. */
export const setPagesHandle = ({ wsId, handle }: Argument<'setPagesHandle'>) =>
  requestHandle({ wsId, handle: normalizeHandle(handle) })

export const createPage = serverOperation('createPage')

const requestSlug = serverOperation('updatePageSettings')

/**
 * The slug is brought into the same form as the handle, since both are parts of the address. All
 * other settings are passed on unchanged.
 */
export const updatePageSettings = ({ slug, ...page }: Argument<'updatePageSettings'>) =>
  requestSlug({ ...page, slug: normalizeHandle(slug) })

/**
 * The only page operation with a time limit of its own.
 */
export const publishPage = serverOperation('publishPage', { timeout: 100_000 })
export const unpublishPage = serverOperation('unpublishPage')
export const deletePage = serverOperation('deletePage')
