/*
 * Loads the product updates from `/updates.json` and tells which of them the user has not seen.
 * The seen slugs live in a store shared by all users of the hook and in browser storage, so
 * marking them clears the hint everywhere at once.
 */
import { useEffect, useState } from 'react'
import { normalizeUpdates, type UpdateEntry } from '../../../shared/updates.ts'
import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { createStore, useStore } from '../utils/createStore.ts'

export type { UpdateEntry } from '../../../shared/updates.ts'

const SEEN_KEY = 'bm.updatesSeen'
const MAX_SHOWN = 12

/**
 * An empty string splits into one empty slug, which the filter drops.
 */
const seenSlugs = createStore((readStorage(SEEN_KEY) ?? '').split(',').filter(Boolean))

/**
 * Replaces the stored list instead of adding to it, so slugs that have left the feed are
 * forgotten.
 */
function markSeen(slugs: string[]): void {
  writeStorage(SEEN_KEY, slugs.join(','))
  seenSlugs.set(slugs)
}

function newestUpdates(updates: UpdateEntry[]): UpdateEntry[] {
  return updates.toSorted((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0)).slice(0, MAX_SHOWN)
}

export function useUpdates() {
  const [updates, setUpdates] = useState<UpdateEntry[]>([])
  const seen = useStore(seenSlugs)

  useEffect(() => {
    const request = new AbortController()
    fetchUpdates(request.signal).then(setUpdates, (error) => {
      // Unmounting aborts the request, and that is no failure to report.
      if (!request.signal.aborted) console.warn('[whatsNew] updates', error)
    })
    return () => request.abort()
  }, [])

  const shown = newestUpdates(updates)

  return {
    shown,
    hasUnseen: shown.some(({ slug }) => !seen.includes(slug)),
    // Marks the updates beyond `MAX_SHOWN` too. Before the list has loaded nothing is written, as
    // an empty list would erase what was seen.
    markSeen: () => updates.length > 0 && markSeen(updates.map(({ slug }) => slug)),
  }
}

async function fetchUpdates(signal: AbortSignal): Promise<UpdateEntry[]> {
  const response = await fetch('/updates.json', { cache: 'no-cache', signal })
  return response.ok ? normalizeUpdates(await response.json()) : []
}
