/*
 * Renders the contacts card with a mocked conversation list and reads the text of its tile for new
 * contacts. The services are mocked as well, so no backend is needed.
 */
import '../../../../i18n/dashboardTexts.ts'
import { render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../../../shared/inbox/conversation.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { ContactsCard } from './ContactsCard.tsx'
import { CONVERSATION_WINDOW } from './recentRecords.ts'

const NOW = Date.UTC(2026, 11, 24)
/**
 * `vi.mock` calls are moved above the imports, so the mock function they use must be created in
 * `vi.hoisted`.
 */
const { useConversations } = vi.hoisted(() => ({ useConversations: vi.fn() }))
vi.mock('../../../../services/database.ts')
vi.mock('../../../../services/firebase.ts', () => ({ functions: {} }))
vi.mock('firebase/functions', () => ({ httpsCallable: vi.fn() }))
vi.mock('../../../../data/inbox/conversations.ts', () => ({ useConversations }))

test('the number of new contacts is not 0 if there may be others beyond the loaded ones', () => {
  // Created in 1970 but changed at `NOW`: an old contact that is still among the latest by
  // `updatedAt`.
  const old = normalizeConversation({ createdAt: new Date(0), updatedAt: new Date(NOW) }, 'c1')
  // Each render is unmounted before the next, or `getByRole` would find several matching links.
  const newTile = (items: object[]) => {
    useConversations.mockReturnValue({ items, loading: false, error: null })
    const card = <ContactsCard wsId="w1" uid="u1" canEdit now={NOW} tz="UTC" />
    const { unmount } = render(<MemoryRouter>{card}</MemoryRouter>, { wrapper: LocaleProvider })
    const text = screen.getByRole('link', { name: /New this week/ }).textContent
    unmount()
    return text?.replace('New this week', '')
  }
  const all = Array(CONVERSATION_WINDOW).fill(old)
  expect([[old], all, [{ ...old, createdAt: new Date(NOW) }, ...all]].map(newTile)).toEqual(['0', '–', '1+'])
})
