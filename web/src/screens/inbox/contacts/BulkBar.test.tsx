/*
 * Renders the bar for tagging several contacts with an empty tag list, first with a load error and
 * then without one. Both lists have no items, so only the error tells them apart.
 */
import { render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import '../../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { BulkBar } from './BulkBar.tsx'

vi.mock('../../../services/database.ts')
vi.mock('../../../services/firebase.ts', () => ({ functions: {} }))
vi.mock('../../../context/AuthContext.tsx')

beforeEach(() => {
  // The bar asks for a media query, and a DOM made for tests may lack matchMedia.
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
})

test('a tag can be created only once it is certain that the workspace has none', () => {
  const bar = (isKnown: boolean) => {
    const error = isKnown ? null : new Error('Refused')
    const tags = { items: [], loading: false, error }
    return <BulkBar wsId="w1" uid="saga" contactIds={['anna']} tags={tags} onClear={() => {}} />
  }
  // The rerender keeps the same bar mounted, as when a live list recovers.
  const { rerender } = render(bar(false), { wrapper: LocaleProvider })
  expect(screen.queryByRole('textbox')).toBeNull()
  screen.getByText(/^This could not be loaded/)
  rerender(bar(true))
  expect(screen.getByRole('textbox')).toBeTruthy()
})
