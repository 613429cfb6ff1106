/*
 * Lets two `useSharedEdit` editors change one page in memory, on fake time, and compares what the
 * server holds in the end with a tally kept of each change. The mocked page module delays
 * snapshots and makes saves slow or fail. Each person touches only their own text and rows, so the
 * expected result doesn't depend on whose save comes first. The delays, faults and changes draw on
 * one seeded generator, so a failing seed can be run again.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizePage, type PageDocument } from '../../../../shared/pages/document/normalizePage.ts'
import { normalizePageRecord, type PageRecord } from '../../../../shared/pages/document/pageRecord.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { wait } from '../../utils/wait.ts'
import type { PageEdit } from '../pages/merging/mergePage.ts'
import { SHARED_PAGES } from '../pages/merging/sharedPages.ts'
import { useSharedEdit } from './useSharedEdit.ts'

/** A server with one page, behind a bad connection. */
const server = vi.hoisted(() => ({
  page: {} as object,
  clock: 0,
  hasFaults: true,
  random: Math.random,
  listeners: [] as ((page: unknown, flags: object) => void)[],
}))
/**
 * The clock goes up by one with each stored save, so each version has a later `updatedAt` than the
 * one before.
 */
const readServerPage = () => normalizePageRecord({ ...server.page, updatedAt: new Date(server.clock) }, 'p1')
const waitAtMost = (milliseconds: number) => wait(server.random() * milliseconds)
const failAtRandom = (share: number) => {
  if (server.hasFaults && server.random() < share)
    throw Object.assign(new Error('No'), { code: 'unavailable' })
}

vi.mock('../../services/database.ts')
vi.mock('../../data/pages/pages.ts', () => ({
  readPage: async () => readServerPage(),
  watchPage(_ws: string, _id: string, onData: (page: unknown, flags: object) => void) {
    // Snapshots arrive in order, however late.
    let last = Promise.resolve()
    // The page is read when the snapshot is queued, not when it is delivered. So an editor may be
    // shown a version that has since been replaced, even its own older one.
    const queueSnapshot = (page: unknown, flags: object) => {
      last = last.then(() => waitAtMost(800)).then(() => onData(page, flags))
    }
    server.listeners.push(queueSnapshot)
    queueSnapshot(readServerPage(), {})
    return () => {}
  },
  async savePageContent(_ws: string, _id: string, change: (page: PageRecord) => PageEdit) {
    // While there are faults, about one save in five may take up to 7 seconds, long enough for the
    // other person to save in between.
    await waitAtMost(server.hasFaults && server.random() < 0.2 ? 7000 : 1000)
    // Fails before anything is stored, so the change is lost unless the editor saves again.
    failAtRandom(0.1)
    // Nothing is awaited between reading the page and replacing it, so two saves can't overwrite
    // each other here.
    server.page = { ...change(readServerPage()) }
    server.clock++
    for (const tell of server.listeners) tell(readServerPage(), {})
    await waitAtMost(1000)
    // Fails after the page is stored and announced: the work is done, but the editor is told
    // otherwise. Saving again must then not add a row twice.
    failAtRandom(0.15)
  },
}))

afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
})

/**
 * Gives the same numbers between 0 and 1 for the same seed. The seed must not be 0, or each number
 * would be 0. The products stay well below 2^53, so they are exact.
 */
function randomFrom(seed: number): () => number {
  let state = seed
  return () => {
    state = (state * 48_271) % 2_147_483_647
    return state / 2_147_483_647
  }
}

const rowsOf = ({ blocks }: PageDocument) => blocks.find((block) => block.type === 'links')?.items ?? []
const textOf = ({ blocks }: PageDocument, id: string) =>
  blocks.flatMap((block) => (block.type === 'text' && block.id === id ? [block.text] : []))[0]

const STEP_MS = 200

const START = normalizePage({
  blocks: [
    { id: 'text0', type: 'text', text: '' },
    { id: 'text1', type: 'text', text: '' },
    { id: 'links', type: 'links', items: [] },
  ],
})

function openPage(uid: string) {
  const options = { records: SHARED_PAGES, wsId: 'w1', uid, id: 'p1', canEdit: true, saveAfterMs: 700 }
  const { result } = renderHook(() => useSharedEdit(options), {
    wrapper: LocaleProvider,
  })
  return result
}

/** Two people make random changes to the same page. `written` is what should be stored in the end. */
async function writeTogether(seed: number) {
  // Changes the object in place, because the mocked module holds on to it. The new list of
  // listeners also cuts off the editors of the previous seed, whose unsubscribing does nothing.
  Object.assign(server, { page: { name: 'P', content: START }, clock: 1, listeners: [], hasFaults: true })
  server.random = randomFrom(seed)
  /** Advances the time in small steps, so that React renders between them. */
  const advanceTime = async (milliseconds: number) => {
    // 500 ms, for example, become steps of 200, 200 and 100.
    for (let left = milliseconds; left > 0; left -= STEP_MS)
      await act(() => vi.advanceTimersByTimeAsync(Math.min(left, STEP_MS)))
  }
  // The seed is part of the user id because localStorage is emptied only after the whole test.
  // Otherwise one run could find the unsaved words of another.
  const people = ['saga', 'bo'].map((uid) => openPage(`${uid}${seed}`))
  await advanceTime(2000)

  const texts = ['', '']
  const rows = new Set<string>()
  for (let step = 0; step < 14; step++) {
    const index = server.random() < 0.5 ? 0 : 1
    const change = (make: (block: PageDocument['blocks'][number]) => object) =>
      act(() =>
        people[index]?.current.setEdit((held) => {
          const blocks = held.content.blocks.map((block) => ({ ...block, ...make(block) }))
          return { ...held, content: { ...held.content, blocks } as PageDocument }
        }),
      )
    const ownRow = [...rows].find((id) => id.startsWith(`row${index}`))
    if (server.random() < 0.6) {
      // Text is often cleared, to show that an old version doesn't bring it back.
      const text = server.random() < 0.4 ? '' : `Words ${step}`
      texts[index] = text
      change(({ id }) => (id === `text${index}` ? { text } : {}))
    } else if (ownRow && server.random() < 0.5) {
      rows.delete(ownRow)
      change((block) =>
        block.type === 'links' ? { items: block.items.filter(({ id }) => id !== ownRow) } : {},
      )
    } else {
      const id = `row${index}x${step}`
      rows.add(id)
      const row = { id, label: id, sub: '', href: '', featured: false }
      change((block) => (block.type === 'links' ? { items: [...block.items, row] } : {}))
    }
    // The long pause outlasts the 700 ms before a save. The short ones let changes pile up while a
    // save is under way.
    await advanceTime(server.random() < 0.3 ? 4000 : server.random() * 400)
  }
  server.hasFaults = false
  await advanceTime(60_000)
  const stored = readServerPage().content as PageDocument
  // Both lists are sorted, since the order of the rows depends on how the changes were merged.
  return {
    seed,
    stored: [textOf(stored, 'text0'), textOf(stored, 'text1'), ...rowsOf(stored).map(({ id }) => id)].sort(),
    written: [...texts, ...rows].sort(),
    states: people.map(({ current }) => current.saveState || 'saved'),
  }
}

test('with a bad connection, no text is lost, no deleted text comes back, and saving ends', async () => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  for (let seed = 1; seed <= 40; seed++) {
    const { stored, written, states } = await writeTogether(seed)
    // The seed stands on both sides so that a failure shows which run to repeat.
    expect({ seed, stored, states }).toEqual({ seed, stored: written, states: ['saved', 'saved'] })
  }
}, 60_000)
