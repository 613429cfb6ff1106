import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { mayEdit } from '../../../../../shared/workspaces/roles.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { listOpenSlots } from '../../../services/draftSlots.ts'
import { useReconnectCount } from '../../../services/reachability.ts'
import { readUnsaved, useUnsavedIds } from '../../../services/unsaved.ts'
import { listUnsavedChanges } from './listUnsavedChanges.ts'

/** Polls, because other tabs send no event when an editor closes. */
const POLL_MS = 2000
/** Gives a save time to finish before its changes are reported as unsaved. */
const REPORT_AFTER_MS = 8000

const FIRST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 10 * 60_000

interface FoundChanges {
  text: string
  foundAt: number
}

const NONE: readonly string[] = []

/**
 * Saves the changes that closed editors have left in the browser's storage. Returns the names of those that are still
 * unsaved after `REPORT_AFTER_MS`, so that the person can be told. `readUnsaved` reads a change by its name.
 */
export function useUnsavedChanges(): readonly string[] {
  const uid = useAuth().user?.uid ?? ''
  const { workspaces } = useWorkspace()
  const changes = useUnsavedIds(uid, '').join()
  const found = useRef<ReadonlyMap<string, FoundChanges>>(new Map())
  const [unsaved, setUnsaved] = useState(NONE)
  const [reported, setReported] = useState(NONE)

  const check = useEffectEvent(async () => {
    const names = listUnsavedChanges(uid, workspaces, await listOpenSlots(uid))
    const [before, now] = [found.current, Date.now()]
    found.current = new Map(
      names.map((name) => {
        const [last, text] = [before.get(name), JSON.stringify(readUnsaved(uid, name))]
        return [name, last?.text === text ? last : { text, foundAt: now }]
      }),
    )
    const listOlderThan = (ageMs: number) =>
      names.filter((name) => now - (found.current.get(name)?.foundAt ?? now) >= ageMs)
    // Ignores changes that were found less than a second ago: their editor may have just opened, and be missing from
    // `listOpenSlots`.
    setUnsaved((shown) => keepIfEqual(shown, listOlderThan(POLL_MS / 2)))
    setReported((shown) => keepIfEqual(shown, listOlderThan(REPORT_AFTER_MS)))
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies(changes): checks again as soon as changes are stored or discarded.
  useEffect(() => {
    void check()
    const timer = setInterval(() => void check(), POLL_MS)
    return () => clearInterval(timer)
  }, [changes])

  useSaveWithRetry(uid, unsaved)
  return reported
}

const keepIfEqual = (before: readonly string[], now: readonly string[]) =>
  before.join() === now.join() ? before : now

function useSaveWithRetry(uid: string, unsaved: readonly string[]): void {
  const { workspaces } = useWorkspace()
  const reconnectCount = useReconnectCount()
  const writable = workspaces.flatMap(({ id, role }) => (mayEdit(role) ? id : [])).join()

  /** Returns false if nothing can be saved automatically. */
  const save = useEffectEvent(async () => {
    const values = unsaved.map((name) => readUnsaved<{ wsId?: string; edit?: object }>(uid, name))
    const isToSave = (wsId: string) => values.some((one) => one?.edit && one.wsId === wsId)
    const toSave = workspaces.filter(({ id, role }) => mayEdit(role) && isToSave(id))
    if (toSave.length === 0) return false
    const { saveUnsavedChanges } = await import('./saveUnsavedChanges.ts')
    await saveUnsavedChanges(uid, toSave)
    return true
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies(reconnectCount): retries when the server is reachable again.
  // biome-ignore lint/correctness/useExhaustiveDependencies(writable): retries when the person's role has changed.
  useEffect(() => {
    if (unsaved.length === 0) return
    let timer: ReturnType<typeof setTimeout> | undefined
    let isStopped = false

    async function tryNow(pause: number) {
      clearTimeout(timer)
      const isToTryAgain = await save().catch(() => true)
      clearTimeout(timer)
      if (isStopped || !isToTryAgain) return
      timer = setTimeout(() => void tryNow(Math.min(2 * pause, LONGEST_PAUSE_MS)), pause)
    }

    const restart = () => void tryNow(FIRST_PAUSE_MS)
    restart()
    window.addEventListener('online', restart)
    return () => {
      isStopped = true
      clearTimeout(timer)
      window.removeEventListener('online', restart)
    }
  }, [unsaved, reconnectCount, writable])
}
