import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { canLockTabs } from '../utils/runWithTabLock.ts'
import { readUnsaved } from './unsaved.ts'

/**
 * A slot is a storage key for the unsaved changes of an editor. The editor locks it, so that other tabs don't overwrite
 * the changes.
 */

const MAX_SLOTS = 9

const runningSaves = new Map<string, Promise<unknown>>()

/** The slots that this tab has locked. If the browser has no locks between tabs, only these count. */
const locksOfPage = new Set<string>()

const lockName = (uid: string, slot: string) => `place ${uid} ${slot}`

/** The slots of a form or record, such as `post`, `post.2` and `post.3`. */
const listSlots = (form: string): string[] =>
  Array.from({ length: MAX_SLOTS }, (_, index) => (index ? `${form}.${index + 1}` : form))

/** The form or record of a slot: `post.2` belongs to `post`. */
export const formOfSlot = (slot: string): string => slot.replace(/\.[2-9]$/, '')

/**
 * Finds a slot for an editor and locks it. Abort `closed` when the editor closes. The slot is then released after the
 * last save. Resolves to null if the editor closes before it has a slot.
 */
export const claimSlot = (uid: string, form: string, closed: AbortSignal): Promise<string | null> =>
  withSlotLock(uid, 'shared', () => findSlot(uid, form, closed))

async function findSlot(uid: string, form: string, closed: AbortSignal): Promise<string | null> {
  const lastKey = `bm.place.${uid}.${form}`
  const last = readStorage(lastKey, 'session')
  // Slots with unsaved changes come first, beginning with the one that this tab had last.
  const rank = (slot: string) => (readUnsaved(uid, slot) === null ? 2 : Number(slot !== last))
  for (const slot of listSlots(form).sort((one, other) => rank(one) - rank(other))) {
    if (closed.aborted) return null
    const whenClosed = new Promise((resolve) => closed.addEventListener('abort', resolve))
    if (!(await lockSlot(uid, slot, () => whenClosed.then(() => runningSaves.get(slot)?.catch(() => {})))))
      continue
    writeStorage(lastKey, slot, 'session')
    return slot
  }
  // All slots are taken, so this editor shares the first one.
  return form
}

/** Keeps `claimSlot` and `runIfNotOpen` from running at the same time. */
const withSlotLock = <Result>(uid: string, mode: LockMode, action: () => Promise<Result>): Promise<Result> =>
  canLockTabs() ? navigator.locks.request(`opening ${uid}`, { mode }, action) : action()

/** Call this for each save. If the editor closes meanwhile, the slot stays locked until the save ends. */
export async function lockWhileSaving<Answer>(slot: string, saved: Promise<Answer>): Promise<Answer> {
  runningSaves.set(slot, saved)
  try {
    return await saved
  } finally {
    if (runningSaves.get(slot) === saved) runningSaves.delete(slot)
  }
}

/** Locks a slot until `work` ends. Resolves to false if it is already locked. */
export function lockSlot(uid: string, slot: string, work: () => Promise<unknown>): Promise<boolean> {
  const name = lockName(uid, slot)
  const runWork = () => {
    locksOfPage.add(name)
    return work().finally(() => locksOfPage.delete(name))
  }
  if (!canLockTabs()) {
    if (locksOfPage.has(name)) return Promise.resolve(false)
    void runWork()
    return Promise.resolve(true)
  }
  return new Promise((resolve) => {
    void navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
      resolve(lock !== null)
      if (lock) await runWork()
    })
  })
}

async function listLockedSlots(uid: string): Promise<string[]> {
  const { held: locks = [] } = canLockTabs()
    ? await navigator.locks.query()
    : { held: [...locksOfPage].map((name) => ({ name })) }
  const start = lockName(uid, '')
  return locks.flatMap(({ name = '' }) => (name.startsWith(start) ? name.slice(start.length) : []))
}

/**
 * Runs `action`, and keeps editors from opening the slot meanwhile. Resolves to null, without running it, if an editor
 * has the slot open or is still saving it.
 */
export const runIfNotOpen = <Result>(
  uid: string,
  slot: string,
  action: () => Result,
): Promise<Result | null> =>
  withSlotLock(uid, 'exclusive', async () => ((await listLockedSlots(uid)).includes(slot) ? null : action()))

/** The slots that are open in an editor, in any tab. Leaves out closed editors of this tab that are still saving. */
export async function listOpenSlots(uid: string): Promise<string[]> {
  // A form is marked as visible by its slot. A record is marked by its id, which is its slot without the number.
  const isClosed = (slot: string) =>
    locksOfPage.has(lockName(uid, slot)) && !isDraftVisible(slot) && !isDraftVisible(formOfSlot(slot))
  return (await listLockedSlots(uid)).filter((slot) => !isClosed(slot))
}

const visibleCounts = new Map<string, number>()

/** Marks a form or record as shown in this tab, with its unsaved changes, until the returned function is called. */
export function markVisible(form: string): () => void {
  const count = (change: number) => visibleCounts.set(form, (visibleCounts.get(form) ?? 0) + change)
  count(1)
  return () => void count(-1)
}

export const isDraftVisible = (form: string): boolean => (visibleCounts.get(form) ?? 0) > 0
