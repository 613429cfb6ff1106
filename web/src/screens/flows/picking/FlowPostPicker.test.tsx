/*
 * Tests the post picker together with its lists and the loading hook, and replaces only the
 * `listRecentPosts` action. `Editor` plays the parent that owns the mode, the selection and the
 * cache. The tests click through the rendered controls and read the selection from an `output`
 * element.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PostMode } from '../../../data/flows/flowForm.ts'
import '../../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { FlowPostPicker } from './FlowPostPicker.tsx'
import type { RecentPosts } from './useRecentPosts.ts'

/**
 * `vi.mock` is moved above the imports, so the mock function has to be created by `vi.hoisted` to
 * exist by then.
 */
const listRecentPosts = vi.hoisted(() => vi.fn())
vi.mock('../../../data/flows/flowActions.ts', () => ({ listRecentPosts }))

// `void` matters: `mockReset` returns the mock, and Vitest would call a function returned from
// `beforeEach` as a teardown.
beforeEach(() => void listRecentPosts.mockReset())
afterEach(cleanup)

const POSTS = [
  { id: 'p1', text: 'New colours', platform: 'instagram', at: '2026-03-03T10:00:00Z' },
  { id: 'p2' },
]

/**
 * The cache is kept here, outside the list, so it survives when another mode unmounts the list.
 */
function Editor({ wsId = 'w1', ids = [] }: { wsId?: string; ids?: string[] }) {
  const [mode, setMode] = useState<PostMode>('specific')
  const [postIds, setPostIds] = useState(ids)
  const [cache, setCache] = useState<RecentPosts | null>(null)
  const boundPosts = { a: { permalink: 'https://www.instagram.com/p/1' }, b: { externalPostId: '17' }, c: {} }
  return (
    <LocaleProvider>
      <FlowPostPicker
        wsId={wsId}
        mode={mode}
        onMode={setMode}
        postIds={postIds}
        onPostIds={setPostIds}
        cache={cache}
        setCache={setCache}
        boundPosts={boundPosts}
      />
      <output>{postIds.join()}</output>
    </LocaleProvider>
  )
}

const choose = (name: RegExp) => fireEvent.click(screen.getByRole('radio', { name }))
const chosenIds = () => document.querySelector('output')?.textContent

test('posts are loaded once and can be selected, and an older selection can be removed', async () => {
  // The null entry and the one without an id must not become tiles, which is why two unpressed
  // buttons are expected below.
  listRecentPosts.mockResolvedValue({ posts: [...POSTS, null, { text: 'without an id' }] })
  render(<Editor ids={['old']} />)
  const tile = await screen.findByRole('button', { name: /New colours.*Mar 3, 2026/ })
  expect(screen.getAllByRole('button', { pressed: false })).toHaveLength(2)
  fireEvent.click(tile)
  fireEvent.click(screen.getByRole('button', { name: 'p2' }))
  expect(chosenIds()).toBe('old,p1,p2')
  // The second click deselects `p1`, which leaves `old,p2`. "Remove" then drops `old`, which has
  // no tile.
  fireEvent.click(tile)
  fireEvent.click(screen.getByRole('button', { name: 'Remove' }))
  expect(chosenIds()).toBe('p2')

  choose(/link when you write/)
  // One line for each fallback: the link, the external id, and the map key for an empty post.
  expect(screen.getAllByRole('listitem').map((line) => line.textContent)).toEqual([
    'instagram.com/p/1',
    '17',
    'c',
  ])
  choose(/that I choose/)
  expect(screen.getByRole('button', { name: 'p2', pressed: true })).toBeTruthy()
  // Returning to the list mounts it again, but the cached answer prevents a second request.
  expect(listRecentPosts).toHaveBeenCalledTimes(1)
})

test('older posts are collapsed unless one of them is selected', async () => {
  listRecentPosts.mockResolvedValue({ posts: Array.from({ length: 12 }, (_, n) => ({ id: `p${n}` })) })
  const olderOpen = async () => (await screen.findByText('Older posts')).closest('details')?.open
  render(<Editor ids={['p1']} />)
  // The first eight posts are `p0` to `p7`, so `p1` is outside the collapsed part and `p11` is
  // inside it.
  expect(await olderOpen()).toBe(false)
  // The open state is computed only on mount, so the second case needs a fresh render.
  cleanup()
  render(<Editor ids={['p11']} />)
  expect(await olderOpen()).toBe(true)
})

test('at most fifty posts can be selected, and each of them can be deselected', async () => {
  listRecentPosts.mockResolvedValue({ posts: POSTS })
  // `p1` and 49 unlisted ids make exactly 50. Deselecting `p1` leaves 49, which enables `p2`
  // again.
  render(<Editor ids={['p1', ...Array.from({ length: 49 }, (_, n) => `old${n}`)]} />)
  const other = await screen.findByRole<HTMLButtonElement>('button', { name: 'p2' })
  expect(other.disabled).toBe(true)
  expect(screen.getByText(/at most 50/)).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: /New colours/ }))
  expect(other.disabled).toBe(false)
})

test('if loading fails, the error and a retry button are shown, and the selection is kept', async () => {
  // The first call fails, and the retry gets an answer without `posts`, which counts as an empty
  // list.
  listRecentPosts.mockRejectedValueOnce(new Error('No luck')).mockResolvedValue({})
  render(<Editor ids={['p1']} />)
  expect((await screen.findByRole('alert')).textContent).toBe('No luck')
  expect(screen.getByText(/\(p1\)/)).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }))
  expect(await screen.findByText(/Nothing is published/)).toBeTruthy()
  expect([screen.queryByRole('alert'), chosenIds()]).toEqual([null, 'p1'])
})

test('a late answer for another workspace is ignored', async () => {
  const answers: Record<string, (answer: unknown) => void> = {}
  // Keeps the resolver of each request by workspace, so that the test can answer them in reverse
  // order.
  listRecentPosts.mockImplementation(({ wsId }) => new Promise((resolve) => (answers[wsId] = resolve)))
  const { rerender } = render(<Editor />)
  rerender(<Editor wsId="w2" />)
  await act(async () => answers.w2?.({ posts: [{ id: 'mine' }] }))
  // By now `w2` has been answered, so the hook drops the answer for `w1` and the tile of `w2`
  // stays.
  await act(async () => answers.w1?.({ posts: [{ id: 'theirs' }] }))
  expect(screen.getByRole('button', { name: 'mine' })).toBeTruthy()
  expect(listRecentPosts).toHaveBeenCalledTimes(2)
})
