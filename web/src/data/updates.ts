import { useEffect, useState } from 'react'
import { normalizeUpdates, type UpdateEntry } from '../../../shared/updates.ts'
import { readStorage, writeStorage } from '../utils/browserStorage.ts'

export type { UpdateEntry } from '../../../shared/updates.ts'

const SEEN = 'bm.updatesSeen'
const MAX_SHOWN = 12

const readUpdatesSeen = () => (readStorage(SEEN) ?? '').split(',').filter(Boolean)

/** The newest first. Entries of one day keep their order. */
export function newestUpdates(updates: UpdateEntry[]): UpdateEntry[] {
  return updates.toSorted((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0)).slice(0, MAX_SHOWN)
}

export function useUpdates() {
  const [updates, setUpdates] = useState<UpdateEntry[]>([])
  const [seen, setSeen] = useState(readUpdatesSeen)

  useEffect(() => {
    const request = new AbortController()
    fetchUpdates(request.signal).then(setUpdates, (error) => {
      if (!request.signal.aborted) console.warn('[whatsNew] updates', error)
    })
    return () => request.abort()
  }, [])

  const shown = newestUpdates(updates)

  function markSeen() {
    const slugs = updates.map(({ slug }) => slug)
    writeStorage(SEEN, slugs.join(','))
    setSeen(slugs)
  }

  return { shown, hasNews: shown.some(({ slug }) => !seen.includes(slug)), markSeen }
}

async function fetchUpdates(signal: AbortSignal): Promise<UpdateEntry[]> {
  const response = await fetch('/updates.json', { cache: 'no-cache', signal })
  return response.ok ? normalizeUpdates(await response.json()) : []
}
