/*
 * Runs the real editor in a browser router and checks moving between sections, reporting errors
 * and saving. The data hooks and the server are replaced, so a test sees what would be saved
 * through the calls of saveFlow and createFieldDef. Most tests open a form, press buttons by their
 * English names and wait for the heading of the next section before going on. Leaving for the list
 * of flows is the sign of a successful save.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { BrowserRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { normalizeFlow } from '../../../../../shared/flows/normalizeFlow.ts'
import { normalizeFieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import type { AdvancedStep, FlowForm } from '../../../data/flows/flowForm.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { flowToForm } from '../../../data/flows/flowToForm.ts'
import { newFlowForm } from '../../../data/flows/newFlowForm.ts'
import { newFlowStep } from '../../../data/flows/newFlowStep.ts'
import { saveFlow } from '../../../data/flows/saveFlow.ts'
import { createFieldDef } from '../../../data/inbox/fieldDefs.ts'
import '../../../i18n/channelTexts.ts'
import '../../../i18n/flowTexts.ts'
import '../../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { FlowEditor } from './FlowEditor.tsx'

/**
 * Vitest moves the mocks above the imports, so the object they use must be hoisted too. The tests
 * change it in place, and the mocked hook returns the same object each time.
 */
const workspace = vi.hoisted(() => ({ suspended: false }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: workspace }) }))
// Tags and segments are empty in these tests.
vi.mock('../../../services/useWsCollection.ts', () => ({ useWsCollection: () => ({ items: [] }) }))
vi.mock('../../../services/database.ts')
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => vi.fn() }))
// One contact field, "city", exists from the start. The test of missing fields relies on it.
vi.mock('../../../data/inbox/fieldDefs.ts', () => ({
  createFieldDef: vi.fn(),
  useFieldDefs: () => ({ items: [normalizeFieldDef({ label: 'City' }, 'city')] }),
}))
vi.mock('../../../data/flows/saveFlow.ts', () => ({ saveFlow: vi.fn() }))

const t: T = (key, variables) => translate('en', key, variables)

// The reset removes calls and one-time answers left by the previous test. After it, saving
// succeeds with the id "f1" unless a test says otherwise.
beforeEach(() => {
  // The stub answers no to any media query.
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  workspace.suspended = false
  vi.mocked(saveFlow).mockReset().mockResolvedValue('f1')
})

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

/**
 * Starts the editor at a known address, since BrowserRouter reads the real window location.
 * NoticeHost is rendered beside the editor so that notices shown after a save can be found.
 */
function open(start: FlowForm, existing: StoredFlow | null = null, channels: Channel[] = []) {
  cleanup()
  window.history.pushState(null, '', '/w/w1/flows/new')
  render(
    <LocaleProvider>
      <BrowserRouter>
        <FlowEditor
          wsId="w1"
          uid="saga"
          start={start}
          channels={channels}
          accountName="Saga"
          customerT={t}
          existing={existing}
          takenCodes={[]}
        />
        <NoticeHost />
      </BrowserRouter>
    </LocaleProvider>,
  )
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
/**
 * Replaces the whole text of the field in one change event, not letter by letter.
 */
const write = (label: string, text: string) =>
  fireEvent.change(screen.getByRole('textbox', { name: label }), { target: { value: text } })
/**
 * Waits until the section is open and the buttons react again. Without the second wait, the next
 * press could be lost.
 */
async function section(name: string) {
  await screen.findByRole('heading', { name, level: 2 })
  // A busy button ignores presses.
  await waitFor(() => expect(document.querySelector('[aria-busy]')).toBeNull())
}
const newForm = () => newFlowForm('dm_keyword', t)

test('an invalid section stays open, and the browser leads from section to section', async () => {
  open(newForm())
  press('Next')
  await section('Words')
  press('Next')
  // The section does not change. The message appears, and the focus moves to the field that caused
  // it.
  expect((await screen.findByRole('alert')).textContent).toBe(t('flows.err.keywords'))
  const keywordField = screen.getByRole('textbox', { name: t('flows.keywords.label') })
  expect(document.activeElement).toBe(keywordField)
  // The comma ends the word and makes it a keyword. Changing the field also removes the message.
  fireEvent.change(keywordField, { target: { value: 'price,' } })
  expect(screen.queryByRole('alert')).toBeNull()
  press('Next')
  await section('First message')
  write('Message', 'Want our prices?')
  press('Next')
  await section('Your link')
  // Each section has its own history entry, so the browser's Back and Forward move by one section
  // and the text already written is kept.
  window.history.back()
  await section('First message')
  window.history.back()
  await section('Words')
  window.history.forward()
  await section('First message')
  expect(screen.getByDisplayValue('Want our prices?')).toBeTruthy()
  press('Back')
  await section('Words')
  press('Back')
  await section('Accounts')
  // In the first section the same button is called "Cancel" and leaves the editor.
  press('Cancel')
  await waitFor(() => expect(window.location.pathname).toBe('/w/w1/flows'))
})

test('a failed save keeps the form, and a successful one leaves it', async () => {
  open({ ...newForm(), keywords: ['price'] })
  for (const name of ['Words', 'First message', 'Your link']) {
    // Each press must wait for its section, because "Next" is one and the same button in all of
    // them.
    press('Next')
    await section(name)
  }
  write('Link', 'https://salong.se')
  // Only the first save fails. The second press gets the usual answer from beforeEach, with the
  // same form and without writing the link again.
  vi.mocked(saveFlow).mockRejectedValueOnce(new Error('No short link today.'))
  press('Save auto-reply')
  expect((await screen.findByRole('alert')).textContent).toBe('No short link today.')
  expect(screen.getByDisplayValue('https://salong.se')).toBeTruthy()
  press('Save auto-reply')
  await waitFor(() => expect(window.location.pathname).toBe('/w/w1/flows'))
  // The test never enters a name; the keyword "price" is used as one.
  const flow = expect.objectContaining({ name: 'price' })
  // The last argument is the existing flow, so null stands for a new one.
  expect(saveFlow).toHaveBeenLastCalledWith('w1', flow, 'saga', null)
})

/**
 * Goes through normalizeFlow to get the complete shape of a stored flow from a few values. The id
 * is added afterwards.
 */
const stored = {
  ...normalizeFlow({
    name: 'Opening hours',
    template: 'dm_keyword',
    trigger: { type: 'dm_keyword', keywords: ['open'] },
    steps: [{ type: 'message', text: 'We open at 9.' }],
  }),
  id: 'f1',
}

test('saving opens the first section with an error, also for a stored auto-reply', async () => {
  // A suspended workspace may still save a flow that it already has. The last test shows the
  // opposite for a new one.
  workspace.suspended = true
  open({ ...flowToForm(stored, t), keywords: [] }, stored)
  // A stored flow allows a jump to a later section, past the one with the error. That is how the
  // save can meet an error in a section that is not open.
  press('Your link')
  await section('Your link')
  press('Save auto-reply')
  await section('Words')
  expect((await screen.findByRole('alert')).textContent).toBe(t('flows.err.keywords'))
  write(t('flows.keywords.label'), 'open,')
  press('Your link')
  await section('Your link')
  press('Save auto-reply')
  await waitFor(() => expect(window.location.pathname).toBe('/w/w1/flows'))
  const trigger = expect.objectContaining({ keywords: ['open'] })
  // The stored flow itself is passed on as the existing one.
  expect(saveFlow).toHaveBeenCalledWith('w1', expect.objectContaining({ trigger }), 'saga', stored)
})

test('errors in the last section are marked: a missing text, or the advanced step', async () => {
  const form = newForm()
  // The two empty texts here belong to the email step. The first error that the test expects is
  // the empty reminder instead.
  const collectEmail = { ...form.collectEmail, on: true, thanksText: '', invalidText: '' }
  const followUp = { ...form.followUp, on: true, text: '' }
  // The delay comes first, so the step for tags is number 2, and its empty list of tags is the
  // second error.
  const extraSteps = [newFlowStep('delay'), newFlowStep('addTag')]
  const link = { ...form.link, text: 'We open at 9.' }
  open({ ...form, keywords: ['open'], link, collectEmail, followUp, extraSteps })
  for (const name of ['Words', 'First message', 'Your link']) {
    press('Next')
    await section(name)
  }
  press('Save auto-reply')
  expect((await screen.findByRole('alert')).textContent).toBe(t('flows.err.text'))
  const reminder = screen.getByRole('textbox', { name: t('flows.addons.followUpText') })
  expect(document.activeElement).toBe(reminder)
  // With the reminder filled in, the next save gets as far as the advanced steps.
  fireEvent.change(reminder, { target: { value: 'Did you see it?' } })

  press('Save auto-reply')
  const tagStep = screen.getByRole('group', { name: 'Step 2: Add tags' })
  await waitFor(() => expect(tagStep.contains(document.activeElement)).toBe(true))
  // A function, so that each check reads the page anew.
  const faulty = () => [...document.querySelectorAll('[data-faulty]')]
  expect(faulty()).toEqual([tagStep])

  // The new step takes the same place, number 2, as the removed one. It must not inherit the mark
  // or the message.
  press('Remove step: Step 2: Add tags')
  await waitFor(() => expect(faulty()).toEqual([]))
  press('Add step')
  press('Add tags')
  expect(screen.getByRole('group', { name: 'Step 2: Add tags' })).toBeTruthy()
  expect([faulty(), screen.queryByRole('alert')]).toEqual([[], null])
})

test('saving creates the missing contact fields of the steps, once each', async () => {
  // The cast is needed because spreading a step and adding fields gives a type that TypeScript
  // does not match to one kind of step.
  const ask = (key: string, fieldLabel?: string): AdvancedStep =>
    ({
      ...newFlowStep('question'),
      text: 'Have you been here?',
      answer: 'yesno',
      key,
      fieldLabel,
    }) as AdvancedStep
  const fill: AdvancedStep = { type: 'setField', key: 'been_here', value: 'true' }
  // "city" already exists, and "been_here" occurs in two steps: one asks for it and one fills it.
  // So exactly one field has to be created.
  const form = {
    ...newFlowForm('story_mention', t),
    extraSteps: [ask('city'), ask('been_here', 'Been here '), fill],
  }
  open(form, null, [{ id: 'ig', platform: 'instagram', status: 'moved' }])
  press('Next')
  await section('Thank-you')
  press('Save auto-reply')
  await waitFor(() => expect(window.location.pathname).toBe('/w/w1/flows'))
  // Another workspace has connected the account.
  const notice = (await screen.findByText('Answer mentions')).parentElement
  expect(notice?.textContent).toContain(t('flows.savedWaiting'))
  // The label has lost the space at its end, and the yes-or-no answer has become the type
  // "boolean".
  const created = { key: 'been_here', label: 'Been here', type: 'boolean' }
  // Comparing the whole list of calls also rules out a second creation.
  expect(vi.mocked(createFieldDef).mock.calls).toEqual([['w1', created, 'saga']])
})

test('a chosen account that is no longer connected is shown, and can be unticked', () => {
  // No channels are passed, so the id "gone" matches no account.
  open({ ...newForm(), channelIds: ['gone'] })
  const gone = screen.getByRole('checkbox', { name: /Not connected/, checked: true })
  fireEvent.click(gone)
  // The box remains after it is unticked, and it is the only unticked one.
  expect(screen.getByRole('checkbox', { checked: false })).toBe(gone)
})

test('a suspended workspace starts no new auto-reply', async () => {
  workspace.suspended = true
  open(newFlowForm('story_mention', t))
  press('Next')
  await section('Thank-you')
  press('Save auto-reply')
  expect((await screen.findByRole('alert')).textContent).toBe(t('suspended.blocked'))
  // The message alone would not prove that the save was stopped before the server was asked.
  expect(saveFlow).not.toHaveBeenCalled()
})
