/*
 * Renders the queue twice with the same empty list, one that the server has not confirmed, and
 * compares whether the empty state appears. The first render has no status in the router state.
 * The second arrives with `published`, as after publishing, and must not claim that nothing is
 * there.
 */
import { cleanup, render } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import type { PostStatus } from '../../../../../shared/posts/post.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { QueueScreen } from './QueueScreen.tsx'

/** An empty list from the cache, which may be outdated. */
const EMPTY = { items: [], loading: false, isKnown: true, isCurrent: false, error: null }

vi.mock('../../../services/database.ts')
vi.mock('../../../services/firebase.ts', () => ({ functions: {} }))
vi.mock('firebase/functions', () => ({ httpsCallable: vi.fn() }))
vi.mock('../../../data/posts/posts.ts', () => ({ usePosts: () => EMPTY }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: { id: 'w1' } }) }))

afterEach(cleanup)

const isEmptyFor = (status?: PostStatus) => {
  const entry = { pathname: '/', state: { status } }
  const shown = render(
    <MemoryRouter initialEntries={[entry]}>
      <QueueScreen />
    </MemoryRouter>,
    { wrapper: LocaleProvider },
  )
  // Searches this render's own container, because the first render is still mounted in the
  // document when the second one is checked. `cleanup` removes both after the test.
  return shown.container.querySelector('.bm-empty') !== null
}

test('after publishing, the list only says "Nothing here" once the server has confirmed it', () => {
  expect([isEmptyFor(), isEmptyFor('published')]).toEqual([true, false])
})
