/*
 * Tests how the guide for agent apps and the manual form behave while an API key is being created
 * and once it is there. The backend is a mock whose promise stays open, so a test can look at the
 * screen in between and then let the key arrive with `answerKey`.
 */
import '../../../i18n/brandTexts.ts'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { AgentApps } from './AgentApps.tsx'
import { ManualApiKeyForm } from './ManualApiKeyForm.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the object its factory returns must be hoisted too.
 */
const backend = vi.hoisted(() => ({ createApiKey: vi.fn() }))
vi.mock('../../../data/apps/apiKeys.ts', () => backend)
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Salong' }, isOwner: true }),
}))

afterEach(() => {
  cleanup()
  vi.resetAllMocks()
})

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

/** The request for a new key stays open until `answerKey` is called. */
function open(screenPart: React.ReactNode) {
  // The promise runs its callback at once, so the real `resolve` is in place before anything is
  // rendered.
  let answer = (_: object) => {}
  backend.createApiKey.mockReturnValue(new Promise((resolve) => (answer = resolve)))
  render(screenPart, { wrapper: LocaleProvider })
  return {
    answerKey: () => act(async () => answer({ key: 'bm_live_abc' })),
  }
}

// The request is never answered here, so the form stays in the state of creating.
test('name and scope are locked once a key is requested', () => {
  open(<AgentApps />)
  press('Get started: Claude')
  press('Make my key')
  expect(screen.getByLabelText(/name/i).matches(':disabled')).toBe(true)
  for (const scope of screen.getAllByRole('radio')) expect(scope.matches(':disabled')).toBe(true)
})

test('the focus moves to a new key, and back to the form when the key is closed', async () => {
  const guide = open(<AgentApps />)
  press('Get started: Claude')
  press('Make my key')
  await guide.answerKey()
  expect(document.activeElement).toBe(screen.getByRole('group', { name: /^The key "Claude.*" is made$/ }))

  cleanup()
  const form = open(<ManualApiKeyForm />)
  press('Create key')
  await form.answerKey()
  press('Done, I have copied it')
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('heading', { name: 'API keys' })))
})

test('a name typed while the key is being created is kept', async () => {
  const { answerKey } = open(<ManualApiKeyForm />)
  const name = screen.getByLabelText<HTMLInputElement>('Name')
  fireEvent.change(name, { target: { value: 'Zapier' } })
  press('Create key')
  fireEvent.change(name, { target: { value: 'Muse' } })
  await answerKey()
  // The key has the name that was sent, while the input keeps the later one.
  screen.getByText('The key "Zapier" is made')
  expect(name.value).toBe('Muse')
})
