/*
 * Tests the settings for own AI providers as a whole, from `OwnAiProviders` down, and
 * `buildModelChoice` by itself. The data layer is mocked: operations are spies, and the stored
 * record is a plain object in `state`. Saving therefore changes nothing on the screen until a test
 * replaces the record and renders again, which lets the tests control when the record catches up.
 */
import '../../../i18n/brandTexts.ts'
import { cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { type AiIntegration, normalizeAiIntegration } from '../../../../../shared/apps/aiIntegration.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { buildModelChoice } from './modelChoice.ts'
import { OwnAiProviders } from './OwnAiProviders.tsx'

const state = vi.hoisted(() => ({ isOwner: true, record: {} as object }))
const operations = vi.hoisted(() => ({
  connectAiProvider: vi.fn(),
  listAiModels: vi.fn(),
  saveAiSettings: vi.fn(),
  disconnectAiProvider: vi.fn(),
}))

vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1' }, isOwner: state.isOwner }),
}))
vi.mock('../../../data/apps/aiSettings.ts', () => ({
  ...operations,
  // Normalizing on each call lets the tests write records with just the fields they need.
  useAiIntegration: (): { item: AiIntegration } => ({ item: normalizeAiIntegration(state.record) }),
}))

/**
 * A function, because React can skip the update when it is given the very same element again.
 */
const screenOf = () => (
  <LocaleProvider>
    <OwnAiProviders />
  </LocaleProvider>
)
const getActiveSelect = () => screen.getByLabelText<HTMLSelectElement>('The AI for this workspace')
const getUseButton = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Use this AI' })
const CONNECTED = { connected: { openai: { hint: 'Zk3T' }, mistral: {} } }

beforeEach(() => {
  cleanup()
  vi.clearAllMocks()
  state.isOwner = true
  state.record = CONNECTED
})

test('the chosen AI is only saved by the button, and the choice is dropped when its provider is disconnected', async () => {
  const { rerender } = render(screenOf())
  const updateRecord = (record: object) => {
    state.record = record
    rerender(screenOf())
  }
  expect(getUseButton().disabled).toBe(true)
  fireEvent.change(getActiveSelect(), { target: { value: 'mistral' } })
  // Mistral is no longer connected, so the unsaved choice falls back to the stored one, the
  // built-in AI.
  updateRecord({ connected: { openai: {} } })
  expect(getActiveSelect().value).toBe('')

  fireEvent.change(getActiveSelect(), { target: { value: 'openai' } })
  expect(operations.saveAiSettings).not.toHaveBeenCalled()
  fireEvent.click(getUseButton())
  await waitFor(() =>
    expect(operations.saveAiSettings).toHaveBeenCalledWith({ wsId: 'w1', active: 'openai' }),
  )
  // Plays the part of the record that arrives after saving. The success message doesn't show
  // before the stored provider equals the saved one.
  updateRecord({ connected: { openai: {} }, provider: 'openai' })
  await screen.findByText('The AI now runs on ChatGPT with your key.')
  // The saved choice is still 'openai' in the form, but it no longer matches the record, so the
  // message has to go.
  updateRecord({ connected: {}, provider: null })
  expect(screen.queryByText(/now runs on/)).toBeNull()
})

test('a key stays in its input until it has been connected', async () => {
  render(screenOf())
  const field = () => screen.getByLabelText<HTMLInputElement>('API key for Claude')
  const connect = () => fireEvent.click(within(field().form as HTMLFormElement).getByRole('button'))
  // The input is still empty, so this click must not send anything. The two calls expected at the
  // end prove it.
  connect()
  fireEvent.change(field(), { target: { value: ' sk-1 ' } })
  operations.connectAiProvider.mockRejectedValueOnce(new Error('No such key'))
  connect()
  await screen.findByText('No such key')
  expect(field().value).toBe(' sk-1 ')
  // Each card has its own input, so a key typed for Claude doesn't show up at Gemini.
  expect(screen.getByLabelText<HTMLInputElement>('API key for Gemini').value).toBe('')

  operations.connectAiProvider.mockResolvedValueOnce({})
  connect()
  // The mocked record doesn't change on connecting, so the form stays and its input can be read.
  await waitFor(() => expect(field().value).toBe(''))
  const expectedArgument = { wsId: 'w1', provider: 'anthropic', apiKey: 'sk-1' }
  expect(operations.connectAiProvider.mock.calls).toEqual([[expectedArgument], [expectedArgument]])
})

test('unsaved models follow the stored record, except those that the user has changed', async () => {
  const stored = (compose: string, light: string) => ({
    ...CONNECTED,
    models: { openai: { compose, light } },
  })
  state.record = stored('a', 'a')
  operations.listAiModels.mockResolvedValueOnce({ models: ['a', 'b', 'c'] })
  const { rerender } = render(screenOf())
  const chatGpt = within(screen.getByRole('group', { name: 'ChatGPT' }))
  fireEvent.click(chatGpt.getByRole('button', { name: 'Choose models' }))
  // Searching inside the ChatGPT group leaves out the select for the active AI.
  const [compose, light] = await chatGpt.findAllByRole<HTMLSelectElement>('combobox')
  fireEvent.change(compose as HTMLSelectElement, { target: { value: 'b' } })
  state.record = stored('c', 'c')
  rerender(screenOf())
  // Compose keeps the user's 'b', while the untouched light model moves from 'a' to the newly
  // stored 'c'.
  expect([compose?.value, light?.value]).toEqual(['b', 'c'])
})

test('members who are not owners see the AI settings but can not change them', () => {
  state.isOwner = false
  state.record = { ...CONNECTED, provider: 'openai', lastError: 'No credit' }
  render(screenOf())
  expect(getActiveSelect()).toMatchObject({ disabled: true, value: 'openai' })
  screen.getByText(/No credit/)
  within(screen.getByRole('group', { name: 'ChatGPT' })).getByText('The key that ends in Zk3T')
  // The select for the active AI is still there, but as a disabled combobox, so neither query
  // finds it.
  expect(screen.queryAllByRole('button')).toEqual([])
  expect(screen.queryAllByRole('textbox')).toEqual([])
})

// The record has an error but no provider, which means that the built-in AI is active.
test('the last error of an own key is hidden while the built-in AI is active', () => {
  state.record = { ...CONNECTED, lastError: 'No credit' }
  render(screenOf())
  expect(screen.queryByText(/No credit/)).toBeNull()
})

// In the last case the picked models come first: 'old', 'b', 'a', '', 'b'. The empty name and the
// second 'b' are dropped, which leaves 'old', 'b', 'a'. Without picked models both roles get the
// first one listed, or an empty text if there is none.
test.each([
  [{}, { options: [], compose: '', light: '' }],
  [{ models: ['a', 'b'] }, { options: ['a', 'b'], compose: 'a', light: 'a' }],
  [
    { models: ['a', '', 'b'], picked: { compose: 'old', light: 'b' } },
    { options: ['old', 'b', 'a'], compose: 'old', light: 'b' },
  ],
])('the model choice for %o', (answer, choice) => {
  expect(buildModelChoice(answer)).toEqual(choice)
})
