import { useSyncExternalStore } from 'react'

/** News for somebody who has gone on to another screen. */
export interface Notice {
  text: string
  /** Where they can do something about it. */
  path?: string
}

let notices: readonly Notice[] = []
const listeners = new Set<() => void>()

function show(next: readonly Notice[]): void {
  notices = next
  for (const listener of listeners) listener()
}

/** Shows a notice on whatever screen the person is now. It stays until they close it. */
export function notify(notice: Notice): void {
  const others = notices.filter(({ text, path }) => text !== notice.text || path !== notice.path)
  show([...others, notice])
}

export function closeNotice(notice: Notice): void {
  show(notices.filter((other) => other !== notice))
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const useNotices = (): readonly Notice[] => useSyncExternalStore(subscribe, () => notices)
