/*
 * Checks the ideas panel together with its real form and rows, while data access, sign-in and
 * workspace are mocked. The tests set the list through renderPanel and then read the page by role
 * and text. The mocks are shared between the tests, so they are reset around each one.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeIdea } from '../../../../../shared/manager/idea.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { IdeasPanel } from './IdeasPanel.tsx'

/**
 * vi.mock calls are hoisted above the imports, so the objects that their factories return must
 * come from vi.hoisted to exist in time.
 */
const data = vi.hoisted(() => ({ useIdeas: vi.fn(), addIdea: vi.fn(), updateIdea: vi.fn() }))
vi.mock('../../../data/manager/ideas.ts', () => data)
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: vi.fn() }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../utils/useMediaQuery.ts', () => ({ useMediaQuery: () => false }))
const workspace = vi.hoisted(() => ({ current: { id: 'w1' }, canEdit: true }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => workspace }))

beforeEach(() => {
  // The viewers' test changes this object in place, so the right to edit is restored here.
  workspace.canEdit = true
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.clearAllMocks()
})

function renderPanel(ideas: object[], state: object = {}) {
  // Ids follow the position: the second idea gets 'i1'. Going through normalizeIdea lets a test
  // pass in incomplete or odd data.
  const items = ideas.map((idea, index) => normalizeIdea(idea, `i${index}`))
  data.useIdeas.mockReturnValue({ items, loading: false, error: null, ...state })
  render(
    <LocaleProvider>
      <MemoryRouter>
        <IdeasPanel />
      </MemoryRouter>
    </LocaleProvider>,
  )
}

const press = async (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const field = () => screen.getByRole<HTMLTextAreaElement>('textbox')
const rows = () => screen.queryAllByRole('listitem').map(({ textContent }) => textContent)

test('an idea that could not be saved returns to its field', async () => {
  renderPanel([])
  expect(screen.getByText('No ideas yet')).toBeTruthy()
  fireEvent.change(field(), { target: { value: ' Curls ' } })
  // The first save fails and later ones succeed.
  data.addIdea.mockRejectedValueOnce(new Error('Not now.')).mockResolvedValue('i1')
  await press('Save idea')
  expect([field().value, screen.getByRole('alert').textContent]).toEqual([' Curls ', 'Not now.'])

  const save = () => fireEvent.keyDown(field(), { key: 'Enter', ctrlKey: true })
  await act(async () => save())
  await act(async () => save())
  // Three submits lead to two calls: the failed one and the first shortcut. The second shortcut
  // finds an emptied field and saves nothing.
  expect(data.addIdea.mock.calls).toEqual(Array(2).fill(['w1', 'Curls', 'saga']))
  expect([field().value, screen.queryByRole('alert')]).toEqual(['', null])
})

test('used ideas are hidden, and can be opened again', async () => {
  // The status 7 is unknown, and that idea is expected among the open ones, so 'Old' alone counts
  // as used.
  renderPanel([{ text: 'Open' }, { text: 'Old', status: 'used' }, { text: 'Odd', status: 7 }])
  expect(rows()).toEqual(['OpenMake a postMark as used', 'OddMake a postMark as used'])
  await press('Show 1 used')
  expect(rows()[1]).toBe('OldUsedReopen')
  await press('Reopen')
  expect(data.updateIdea).toHaveBeenCalledWith('w1', 'i1', { status: 'open' })
})

test('viewers can only read; a list that failed to load is not shown as empty', () => {
  workspace.canEdit = false
  renderPanel([{ text: 'Open' }])
  expect([rows(), screen.queryAllByRole('button')]).toEqual([['Open'], []])
  // Without this, screen would find both panels in the page.
  cleanup()
  renderPanel([], { loading: true, error: new Error('Refused.') })
  expect(screen.queryByText('No ideas yet')).toBeNull()
  expect(screen.getByRole('alert').textContent).toMatch('This could not be loaded')
})
