import { createStore, useStore } from '../utils/createStore.ts'

/** Shown as a toast. */
export interface Notice {
  /** The notice closes by itself after a few seconds, or when the member clicks or types. */
  isSuccess?: boolean
  /** The action may have succeeded, so the notice doesn't say that it failed. */
  isUnsure?: boolean
  text?: string
  path?: string
  /** The heading. A newer notice with the same name and `path` replaces this one. */
  name?: string
}

const SUCCESS_MS = 7000
const MIN_SHOWN_MS = 1000

const notices = createStore<readonly Notice[]>([])

export function notify(notice: Notice): void {
  const isSame = ({ text, path, name }: Notice) =>
    path === notice.path && name === notice.name && (name || text === notice.text)
  notices.set([...notices.get().filter((other) => !isSame(other)), notice])
  if (notice.isSuccess) closeAfterDelay(notice)
}

function closeAfterDelay(notice: Notice): void {
  const close = () => {
    stop()
    closeNotice(notice)
  }
  const stop = closeOnInteraction(close, ['click', 'input'])
  setTimeout(close, SUCCESS_MS)
}

/**
 * Calls `close` at these events, but not in the first second, so that the notice can be seen. Returns the function that
 * stops listening.
 */
export function closeOnInteraction(close: (event: Event) => void, eventTypes: readonly string[]): () => void {
  const shownAt = Date.now()
  const listening = new AbortController()
  const handleEvent = (event: Event) => {
    if (Date.now() - shownAt >= MIN_SHOWN_MS) setTimeout(close, 0, event)
  }
  for (const type of eventTypes) {
    window.addEventListener(type, handleEvent, { capture: true, signal: listening.signal })
  }
  return () => listening.abort()
}

export function closeNotice(notice: Notice): void {
  notices.set(notices.get().filter((other) => other !== notice))
}

export const useNotices = (): readonly Notice[] => useStore(notices)
