/*
 * Tests which posts `ReviewDialog` selects and sends, with the server call replaced by a mock.
 * Each test opens the dialog with all its posts in `preselect`, ticks boxes or presses the button,
 * and then compares the `postIds` that reached `createReview`.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { Post, PostReview } from '../../../../../shared/posts/post.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ReviewDialog } from './ReviewDialog.tsx'

/**
 * `vi.mock` is moved above the imports, so the mock its factory uses has to be created in
 * `vi.hoisted`.
 */
const { createReview } = vi.hoisted(() => ({ createReview: vi.fn() }))
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => createReview }))

// The reset also forgets earlier calls; otherwise the `waitFor` in `send` could pass on a call
// from the test before.
afterEach(() => {
  cleanup()
  createReview.mockReset()
})

const ANSWERED = new Date('2026-12-01T10:00Z')
const LATER = new Date('2026-12-01T11:00Z')

/**
 * The id tells the case: `postsOf(1, 'approved', LATER)` gives "approved0changed", a post updated
 * an hour after its review.
 */
const postsOf = (count: number, state?: PostReview['state'], updatedAt = ANSWERED): Post[] =>
  Array.from({ length: count }, (_, n) => ({
    id: `${state ?? 'new'}${n}${updatedAt === LATER ? 'changed' : ''}`,
    status: 'scheduled',
    updatedAt,
    ...(state && { review: { state, clientName: 'Eva', at: ANSWERED } }),
  }))

const dialog = (posts: Post[]) => (
  <LocaleProvider>
    <ReviewDialog
      wsId="w1"
      zone="Europe/Stockholm"
      posts={posts}
      list={{ loading: false, error: null }}
      preselect={posts.map(({ id }) => id)}
      onClose={() => {}}
    />
  </LocaleProvider>
)

/**
 * The name is filled in because the button stays disabled without one. `show` rerenders the same
 * dialog, so its state survives.
 */
function open(posts: Post[]) {
  const view = render(dialog(posts))
  fireEvent.change(screen.getByLabelText('Who is it for?'), { target: { value: 'Eva' } })
  return { show: (changed: Post[]) => view.rerender(dialog(changed)) }
}

const box = (index: number) => screen.getAllByRole<HTMLInputElement>('checkbox')[index] as HTMLInputElement

async function send(): Promise<string[]> {
  createReview.mockResolvedValue({ url: 'https://brindlemark.test/r/1', emailed: false })
  fireEvent.click(screen.getByRole('button', { name: 'Make the link' }))
  await waitFor(() => expect(createReview).toHaveBeenCalled())
  return createReview.mock.lastCall?.[0].postIds
}

test('at most 30 posts can be ticked, and ticking another one shows a message', async () => {
  // Posts 0 to 29 are preselected, which reaches the maximum, so ticking number 35 is refused and
  // the first 30 are sent.
  const posts = postsOf(40)
  open(posts)
  fireEvent.click(box(35))
  expect([box(35).checked, screen.getByRole('alert').textContent]).toEqual([
    false,
    expect.stringContaining('again for the rest'),
  ])
  expect(await send()).toEqual(posts.slice(0, 30).map(({ id }) => id))
})

test('posts that were already sent for review are only preselected if they have changed', async () => {
  // The 30 pending posts come first, to prove that they don't use up the 30 places. Box 30 is
  // "approved0": ticked by hand last, yet sent first, because ids go out in list order.
  const posts = [
    ...postsOf(30, 'pending'),
    ...postsOf(1, 'approved'),
    ...postsOf(1, 'changes'),
    ...postsOf(1, 'approved', LATER),
    ...postsOf(2),
  ]
  open(posts)
  fireEvent.click(box(30))
  expect(await send()).toEqual(['approved0', 'approved0changed', 'new0', 'new1'])
})

test('after a lost answer, the same posts are sent with the same id, so that the client gets one e-mail', async () => {
  const posts = postsOf(2)
  const { show } = open(posts)
  createReview.mockRejectedValueOnce(new Error('No answer'))
  fireEvent.click(screen.getByRole('button', { name: 'Make the link' }))
  await screen.findByText('No answer')
  const [first] = createReview.mock.lastCall ?? []
  // Forgets the failed call, so that `send` waits for the second one.
  createReview.mockClear()
  const review = { state: 'pending', clientName: 'Eva', at: ANSWERED } as const
  // The posts now look sent, as if the server had stored the review before the answer was lost. A
  // selection computed afresh would be empty.
  show(posts.map((post) => ({ ...post, review })))
  expect(await send()).toEqual(first.postIds)
  expect(createReview.mock.lastCall?.[0].attemptId).toBe(first.attemptId)
})
