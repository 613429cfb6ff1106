/*
 * Tests a single row with its actions, statistics and posts, while the module that writes flows is
 * mocked. The row helper returns an element instead of rendering it, so that a test can rerender
 * the same row with other data and keep its component state. This matters for the error message,
 * which has to survive a rerender and vanish only with the next press.
 */
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeFlow } from '../../../../../shared/flows/normalizeFlow.ts'
import '../../../i18n/channelTexts.ts'
import '../../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { FlowRow, type FlowRowProps } from './FlowRow.tsx'

/**
 * Created by vi.hoisted because the mock factory below runs before ordinary constants of this file
 * exist.
 */
const writes = vi.hoisted(() => ({ updateFlow: vi.fn(), deleteFlow: vi.fn() }))
vi.mock('../../../data/flows/flows.ts', () => writes)

afterEach(() => {
  cleanup()
  // onShowFailures and the write mocks are shared by all tests, so their recorded calls must be
  // cleared for the call checks to hold.
  vi.clearAllMocks()
})

const onShowFailures = vi.fn()

/**
 * The stored fields override the default name, and the id is added after normalizing. Props are
 * spread last so that a test can replace each default.
 */
function row(stored: object, props: Partial<FlowRowProps> = {}) {
  const flow = { ...normalizeFlow({ name: 'Prices', ...stored }), id: 'prices' }
  return (
    <LocaleProvider>
      <MemoryRouter>
        <FlowRow
          wsId="w1"
          flow={flow}
          linkedChannel={undefined}
          posts={[]}
          retrying={0}
          canEdit
          isSuspended={false}
          onShowFailures={onShowFailures}
          {...props}
        />
      </MemoryRouter>
    </LocaleProvider>
  )
}

const press = (name: RegExp) => fireEvent.click(screen.getByRole('button', { name }))

test('in a suspended workspace an auto-reply can be paused but not switched on, and the error disappears after the next press', async () => {
  const { rerender } = render(row({ enabled: false }, { isSuspended: true }))
  press(/^Switch on/)
  expect((await screen.findByRole('alert')).textContent).toMatch(/suspended/)
  expect(writes.updateFlow).not.toHaveBeenCalled()

  rerender(row({ enabled: true }, { isSuspended: true }))
  // The button's label has just changed, so the button ignores a press within half a second after the last one.
  await new Promise((resolve) => setTimeout(resolve, 510))
  press(/^Pause/)
  await vi.waitFor(() => expect(writes.updateFlow).toHaveBeenCalledWith('w1', 'prices', { enabled: false }))
  expect(screen.queryByRole('alert')).toBeNull()
})

test('the statistics are a single 0 until something happens, and then include the click rate', () => {
  const { rerender } = render(row({ stats: {} }))
  const numbers = () => within(screen.getByRole('list')).getAllByRole('listitem')
  expect(numbers()).toHaveLength(1)
  // Five items are entered, completed, clicks, emails and not sent. The two sales add none,
  // because the revenue is empty. One unique click among three entries gives 33%.
  rerender(row({ stats: { entries: 3, clicks: 2, uniqueClicks: 1, sales: 2, revenue: {}, failedSends: 4 } }))
  expect(numbers()).toHaveLength(5)
  expect(screen.getByText(/33%/)).toBeTruthy()
  press(/^4 Not sent/)
  expect(onShowFailures).toHaveBeenCalledOnce()
})

test('three pictures of posts are shown with the number of others, and the next post only until the auto-reply is set to wait for another one', () => {
  const postIds = Array.from({ length: 9 }, (_, n) => `p${n}`)
  // Only 7 of the 9 chosen posts are known here, so three pictures leave 4 others and not 6.
  const posts = postIds.slice(0, 7).map((id) => ({ id, text: id, thumbnailUrl: `/${id}.jpg` }))
  const stored = { trigger: { type: 'comment_keyword', keywords: ['price'], postIds } }
  const { rerender } = render(row(stored, { posts, canEdit: false }))
  expect(screen.getAllByRole('img')).toHaveLength(3)
  expect(screen.getByText('+4')).toBeTruthy()
  expect(screen.queryAllByRole('button')).toEqual([])

  // The trigger is armed at 2, so a post resolved at 1 belongs to an earlier wait and must not be
  // linked, while one resolved at 2 must be.
  const pinned = (armedAt: number, post = {}) => ({
    trigger: { ...stored.trigger, postIds: 'next', armedAt: 2 },
    resolvedPosts: { c1: { postId: 'p1', armedAt, permalink: 'https://www.instagram.com/p/1/', ...post } },
  })
  // Without edit rights the row has no edit link, so a link found here can only be that of the
  // post.
  rerender(row(pinned(1), { canEdit: false }))
  expect(screen.queryByRole('link')).toBeNull()
  rerender(row(pinned(2), { canEdit: false }))
  expect(screen.getByRole('link').textContent).toBe('instagram.com/p/1/')
  rerender(row(pinned(2, { text: 'Nya tider!\nBoka nu', platform: 'instagram' }), { canEdit: false }))
  expect(screen.getByRole('link').textContent).toBe('Nya tider! Boka nu · Instagram')
})
