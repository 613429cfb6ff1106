/*
 * Runs the voice form against a small fake store. Saved fields are merged into `stored`, and
 * `form()` builds the profile from it again, so a rerender acts like the saved profile coming back
 * to the screen.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeBrand } from '../../../../../shared/brand/brand.ts'
import '../../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { VoiceForm } from './VoiceForm.tsx'

/**
 * Vitest moves `vi.mock` calls above the imports, so the mocks their factories use must be created
 * even earlier, with `vi.hoisted`.
 */
const { saveBrand, aiBrandFromWebsite } = vi.hoisted(() => ({
  saveBrand: vi.fn(),
  aiBrandFromWebsite: vi.fn(),
}))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Saga' }, canEdit: true }),
}))
vi.mock('../../../data/brand/brand.ts', () => ({ saveBrand }))
vi.mock('../../../data/brand/scan.ts', () => ({ aiBrandFromWebsite }))

let stored: object

beforeEach(() => {
  stored = { industry: 'salon' }
  // Merges like a partial update, so fields that a save doesn't mention keep their stored values.
  saveBrand.mockImplementation(async (_, fields) => {
    stored = { ...stored, ...fields }
  })
})
afterEach(cleanup)

/**
 * Reads `stored` at the time of the call, so call it again after a save to get the new profile.
 */
const form = () => <VoiceForm profile={normalizeBrand(stored)} />
const open = () => render(form(), { wrapper: LocaleProvider })
/**
 * The async `act` lets promises started by the click settle before the test goes on, if the result
 * is awaited.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name)
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } })

test('in a new profile, typed texts replace the suggested ones for good', async () => {
  const { rerender } = open()
  const readers = field('Who reads your posts').value
  expect(readers).not.toBe('')
  type('What you do', 'We cut hair in Umeå.')
  // Not awaited yet, so that the next text is typed before the save has finished.
  const saved = press('Save')
  type('How you sound', 'Warm')
  await saved
  // The suggested audience is stored too, although nobody typed in that field.
  expect(stored).toMatchObject({ description: 'We cut hair in Umeå.', audience: readers })
  rerender(form())
  type('How you sound', 'Warm and direct')
  expect(field('What you do').value).toBe('We cut hair in Umeå.')
  await press('Save')
  expect(stored).toMatchObject({ description: 'We cut hair in Umeå.', voice: 'Warm and direct' })
})

test('a draft by the AI keeps what was typed while it was written', async () => {
  stored = { website: 'saga.example' }
  open()
  const profile = { description: 'Drafted', cta: 'Drafted' }
  // Takes the resolver out of the promise below, so the test decides when the draft arrives.
  let finish: (draft: object) => void = () => {}
  aiBrandFromWebsite.mockReturnValue(new Promise((resolve) => (finish = resolve)))
  await press('Fill from my website')
  type('What people should do', 'Book here.')
  await act(async () => finish({ profile, pagesRead: 3, postsRead: 0, costUsd: 0.01 }))
  // The draft fills the untouched description, while the call to action typed in the meantime wins
  // over the drafted one.
  expect([field('What you do').value, field('What people should do').value]).toEqual([
    'Drafted',
    'Book here.',
  ])
  expect(screen.getByText(/^Your draft is ready/)).toBeTruthy()
})
