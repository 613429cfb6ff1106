/*
 * Checks how `PostStore` puts writes in turn, chooses between creating and updating, and keeps
 * track of what was never sent. `newStore` gives it a `write` whose promises stay open until the
 * test settles them by index, so each test decides when a save lands. A lost connection is played
 * by stubbing `navigator.onLine` while the saves are made.
 */
import { describe, expect, test, vi } from 'vitest'
import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { wait } from '../../../utils/wait.ts'
import { PostStore } from './PostStore.ts'
import { EMPTY_EDIT } from './postEdit.ts'

const edit = (baseText: string): PostEdit => ({ ...EMPTY_EDIT, baseText })

/** A store for a new post, whose writes end when the test says so. */
function newStore(kept?: () => Promise<void>, onRefused?: (postId: string, words: PostEdit) => void) {
  // Ids run p1, p2 and so on, so an id also shows how often the store has asked for a new one.
  let count = 0
  // One entry for each call of `write`, in call order: `ends[0]` settles the first write.
  const ends: { resolve: () => void; reject: (error: Error) => void }[] = []
  const write = vi.fn(
    (_post: { postId: string; create: boolean; edit: PostEdit }) =>
      new Promise<void>((resolve, reject) => ends.push({ resolve, reject })),
  )
  const newPostId = () => `p${++count}`
  const store = new PostStore({ postId: null, edit: EMPTY_EDIT, newPostId, write, kept, onRefused })
  // The store calls `write` only when the save's turn comes, so the entry may not be there yet. It
  // is handed back unsettled, for the test to resolve or reject.
  const end = async (index: number) => {
    await vi.waitFor(() => expect(ends[index]).toBeDefined())
    return ends[index] as (typeof ends)[number]
  }
  const written = () =>
    write.mock.calls.map(([{ postId, create }]) => `${create ? 'create' : 'update'} ${postId}`)
  return { store, end, written }
}

test('a post that is saved twice at once becomes one document', async () => {
  const { store, end, written } = newStore()
  // Both saves are made before any write has settled. The second waits for its turn, and by then
  // the document exists, so it updates p1.
  const saves = [store.save(edit('Hej')), store.save(edit('Hej då'), { scheduledAt: new Date() })]
  ;(await end(0)).resolve()
  ;(await end(1)).resolve()
  expect(await Promise.all(saves)).toMatchObject([
    { postId: 'p1', status: 'draft' },
    { postId: 'p1', status: 'scheduled' },
  ])
  expect(written()).toEqual(['create p1', 'update p1'])
  // The last save counts: going back to the first words is a change again.
  expect([store.hasNews(edit('Hej då')), store.hasNews(edit('Hej'))]).toEqual([false, true])
})

describe('when the first write', () => {
  test('fails, the next one begins a document of its own', async () => {
    const { store, end, written } = newStore()
    const first = store.save(edit('Hej'))
    // Queued before the first one fails. That failure drops the id p1, so this save asks for a new
    // one and gets p2.
    const second = store.save(edit('Hej'))
    ;(await end(0)).reject(new Error('no'))
    await expect(first).rejects.toThrow('no')
    ;(await end(1)).resolve()
    expect(await second).toMatchObject({ postId: 'p2' })
    expect(written()).toEqual(['create p1', 'create p2'])

    // The document exists now, so this is an update. Its failure puts the sent words back to
    // "Hej", which leaves "Hej då" as news.
    const third = store.save(edit('Hej då'))
    ;(await end(2)).reject(new Error('no'))
    await expect(third).rejects.toThrow('no')
    expect(store.hasNews(edit('Hej då'))).toBe(true)
  })

  test('waits for a connection, the next one changes the same document', async () => {
    const { store, end, written } = newStore()
    vi.stubGlobal('navigator', { onLine: false })
    const first = store.save(edit('Hej'))
    // Resolves although nobody has settled `ends[0]`: the wait for a connection ends the turn, not
    // the write.
    expect(await first).toMatchObject({ postId: 'p1', isQueued: true })
    void store.save(edit('Hej då'))
    await end(1)
    vi.unstubAllGlobals()
    expect(written()).toEqual(['create p1', 'update p1'])
  })

  test('is refused after it had to wait, the latest words are handed back, and can be saved anew', async () => {
    const refused = vi.fn()
    const { store, end, written } = newStore(undefined, refused)
    vi.stubGlobal('navigator', { onLine: false })
    // `landed` is still open here. It settles with the write itself, further down.
    const { landed } = await store.save(edit('Hej'))
    await store.save(edit('Hej då'))
    vi.unstubAllGlobals()
    ;(await end(0)).reject(new Error('no'))
    await expect(landed).rejects.toThrow('no')
    // The words are read when the refusal comes, so they include the second save, not just the
    // "Hej" that was refused.
    expect(refused.mock.calls).toEqual([['p1', edit('Hej då')]])
    // Forgets what was sent but keeps the id, hence "create p1" a second time.
    store.beginAgain()
    expect(store.hasNews(edit('Hej då'))).toBe(true)
    void store.save(edit('Hej då'))
    await end(2)
    expect(written()).toEqual(['create p1', 'update p1', 'create p1'])
  })
})

test('without a connection a post counts as stored only once the device has it', async () => {
  let keep = () => {}
  const { store } = newStore(() => new Promise((resolve) => (keep = resolve)))
  vi.stubGlobal('navigator', { onLine: false })
  const save = store.save(edit('Hej'))
  // By now the save must have reached `kept`. Otherwise `keep` would still be the empty function,
  // and the save would never settle.
  await wait(700)
  vi.unstubAllGlobals()
  expect(store.stored.baseText).toBe('')
  keep()
  expect(await save).toMatchObject({ isQueued: true })
  expect(store.stored.baseText).toBe('Hej')
})

test('what others have saved meanwhile is no news of the person who writes', async () => {
  const { store, end } = newStore()
  const first = store.save(edit('Hej'))
  ;(await end(0)).resolve()
  await first
  const second = store.save(edit('Hej då'))
  // The save above is already counted as under way, so this changes what is stored but not what
  // counts as sent.
  store.take({ ...edit('Hej'), link: 'https://salong.se' })
  const landed = await end(1)
  // Once a save has arrived, going back behind it is a change.
  expect(store.take({ ...edit('Hej då'), link: 'https://salong.se' }).baseText).toBe('Hej då')
  landed.resolve()
  await second
  // The finished save was merged with the latest stored post, so the link counts as sent, and an
  // edit without it is a change.
  expect(store.hasNews({ ...edit('Hej då'), link: 'https://salong.se' })).toBe(false)
  expect(store.hasNews(edit('Hej då'))).toBe(true)
})
