/*
 * Checks the order and the grouping of `usePages`. The mocked `useLiveList` returns the shared
 * `stored` object, so the hook runs as a plain function, without a component.
 */
import { expect, test, vi } from 'vitest'
import { usePages } from './pages.ts'

const stored = vi.hoisted(() => ({ items: [] as object[] }))
vi.mock('../../services/database.ts')
vi.mock('../../services/firebase.ts', () => ({ functions: {} }))
vi.mock('../../services/useLiveList.ts', () => ({ useLiveList: () => stored }))

test('the link in bio comes first, then the newest page', () => {
  // Without a day, `createdAt` is undefined. The bio page has none either, which shows that its
  // kind outranks any date.
  const page = (id: string, kind: string, day?: number) => ({
    id,
    kind,
    createdAt: day && new Date(2026, 4, day),
  })
  stored.items = [
    page('timeless', 'landing'),
    page('old', 'landing', 1),
    page('new', 'landing', 2),
    page('bio', 'bio'),
  ]
  const { items, bio, landing } = usePages('w1')
  expect(items.map(({ id }) => id)).toEqual(['bio', 'new', 'old', 'timeless'])
  expect(bio?.id).toBe('bio')
  expect(landing).toEqual(items.slice(1))
})
