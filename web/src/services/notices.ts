import { createStore, useStore } from '../utils/createStore.ts'

/** How something went, for somebody who has gone on to another screen. */
export interface Notice {
  /** It went well. Such a notice goes by itself. */
  isGood?: boolean
  /** It may have been done all the same. */
  isUnsure?: boolean
  /** It tells of what still goes on, and goes when that is over. */
  until?: Promise<unknown>
  /** Why, when there is more to say than that it did. */
  text?: string
  /** Words of theirs that are kept nowhere else. */
  copy?: string
  /** Where they can do something about it. */
  path?: string
  /** Whom it concerns. Of each of them only the latest is shown. */
  name?: string
  /** The page that it leads to says it by itself. */
  isSaidThere?: boolean
}

/** Time to read a line or two. */
const GOOD_NEWS_MS = 7000
const TIME_TO_SEE_MS = 1000

const notices = createStore<readonly Notice[]>([])

/** Shows a notice, a toast, on whatever screen the person is now. What went wrong stays until they close it. */
export function notify(notice: Notice): void {
  const isSame = ({ text, path, name }: Notice) =>
    path === notice.path && name === notice.name && (name || text === notice.text)
  notices.set([...notices.get().filter((other) => !isSame(other)), notice])
  const close = () => closeNotice(notice)
  notice.until?.then(close, close)
  if (notice.isGood) closeInTime(notice)
}

function closeInTime(notice: Notice): void {
  const close = () => {
    stop()
    closeNotice(notice)
  }
  const stop = makeRoom(close, ['click', 'input'])
  setTimeout(close, GOOD_NEWS_MS)
}

/**
 * What is shown from now on may lie over a button, so it closes when its person goes on with one of these deeds. Gives
 * the function that ends the waiting for them.
 */
export function makeRoom(close: (deed: Event) => void, deeds: readonly string[]): () => void {
  const shownAt = Date.now()
  const listening = new AbortController()
  const goOn = (deed: Event) => {
    if (Date.now() - shownAt >= TIME_TO_SEE_MS) setTimeout(close, 0, deed)
  }
  for (const deed of deeds) {
    window.addEventListener(deed, goOn, { capture: true, signal: listening.signal })
  }
  return () => listening.abort()
}

export function closeNotice(notice: Notice): void {
  notices.set(notices.get().filter((other) => other !== notice))
}

/** Closes what leads to a page that is open now, and gives what is left to say there. */
export function takeNotice(path: string): string | undefined {
  const notice = notices.get().find((one) => one.path === path)
  if (notice) closeNotice(notice)
  return notice?.isSaidThere ? undefined : notice?.text
}

/** Whether something that went wrong is still to be read. A page that loads anew would not say it again. */
export const hasBadNews = (): boolean => notices.get().some(({ isGood, until }) => !isGood && !until)

export const useNotices = (): readonly Notice[] => useStore(notices)
