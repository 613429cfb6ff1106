/*
 * Checks that PageLists offers a new link in bio page only when loading is over. The hooks for
 * data and the child components are mocked, so there are no pages in either round and only
 * live.loading differs.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import '../../i18n/pagesTexts.ts'
import { normalizeWorkspace } from '../../../../shared/workspaces/workspaces.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { PageLists } from './PageLists.tsx'

/**
 * Hoisted for the mock factory below. usePages spreads it at each call, so a change counts from
 * the next render.
 */
const live = vi.hoisted(() => ({ loading: false }))
vi.mock('../../services/database.ts')
vi.mock('../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ canEdit: true }) }))
vi.mock('../../data/brand/brand.ts', () => ({ useBrand: () => ({ profile: {} }) }))
vi.mock('../../data/pages/pages.ts', () => ({
  usePages: () => ({ ...live, bio: null, landing: [], error: null }),
}))
vi.mock('./HandleCard.tsx', () => ({ HandleCard: () => null }))
vi.mock('./PageCard.tsx', () => ({ PageCard: () => null }))
vi.mock('./NewPage.tsx', () => ({ NewPage: () => null }))

afterEach(cleanup)

test('a link in bio page is offered once it is known that there is none', () => {
  const workspace = normalizeWorkspace({}, 'w1')
  for (const loading of [false, true]) {
    live.loading = loading
    render(
      <MemoryRouter>
        <LocaleProvider>
          <PageLists workspace={workspace} />
        </LocaleProvider>
      </MemoryRouter>,
    )
    expect(screen.queryByRole('button', { name: /link in bio page/ }) !== null).toBe(!loading)
    expect(screen.queryByText('Loading…') === null).toBe(!loading)
    // Without this, the button of the first round would still be found in the second.
    cleanup()
  }
})
