/*
 * Tests the rail and the block menu through what a member clicks, types and sees. The data modules
 * are replaced by fixed lists, while the confirmation dialog is the real one, rendered by
 * `ConfirmHost` beside the rail. Most tests open the templates with `openTemplates`, press buttons
 * by their names and then check the spies in `calls`. `beginSlowly` keeps a starter waiting for
 * its logo, so that something else can happen before it is applied.
 */
import '../../../../i18n/mailTexts.ts'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { createPortal } from 'react-dom'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ConfirmHost } from '../../../../components/dialogs/ConfirmHost.tsx'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { BlockTypeGrid } from './BlockTypeGrid.tsx'
import { MailRail } from './MailRail.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so whatever its factories use must be created in
 * `vi.hoisted`.
 */
const { prepareMailLogo, listed } = vi.hoisted(() => ({
  prepareMailLogo: vi.fn(),
  listed: (items: object[]) => ({ items, loading: false, error: null }),
}))
vi.mock('../../../../data/mail/mailImages.ts', () => ({ prepareMailLogo }))
vi.mock('../../../../data/mail/campaigns.ts', () => ({
  // Gives eleven e-mails, `c0` to `c10`, with the subjects S0 to S10 and no names. The open one,
  // `c1`, is among them.
  useLatestCampaigns: () =>
    listed(
      Array.from({ length: 11 }, (_, id) => ({ id: `c${id}`, name: '', content: { subject: `S${id}` } })),
    ),
}))
vi.mock('../../../../data/mail/mailTemplates.ts', () => ({
  useMailTemplates: () => listed([{ id: 't1', name: 'Monthly', content: { subject: 'Monthly' } }]),
}))
vi.mock('../../../../data/brand/brand.ts', () => ({
  useBrand: () => ({ profile: {}, kit: { logoMediaId: 'm1' }, loading: false }),
}))
vi.mock('../../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1', name: 'Salong Saga' } }),
}))

/**
 * Spread into `MailRail` as its callbacks.
 */
const calls = {
  onInsertAtEnd: vi.fn(),
  onApplyContent: vi.fn(),
  onSaveAsTemplate: vi.fn(),
  onNotice: vi.fn(),
}

const NO_LOGO = { logo: null, failed: false }

beforeEach(() => {
  // `MemoryRouter` keeps its location apart from that of the window, so the same path is set in
  // both.
  window.history.replaceState(null, '', '/w/w1/mail/c1')
  // Also removes return values set by an earlier test, so the default for the logo has to be set
  // after it.
  vi.resetAllMocks()
  prepareMailLogo.mockResolvedValue(NO_LOGO)
})

afterEach(() => {
  cleanup()
  // One test uses fake timers. Left on, they would stall the waiting in later tests.
  vi.useRealTimers()
})

const rail = (isEmpty: boolean) => (
  <MemoryRouter initialEntries={['/w/w1/mail/c1']}>
    <LocaleProvider>
      <MailRail wsId="w1" campaignId="c1" isEmpty={isEmpty} {...calls} />
      <ConfirmHost />
    </LocaleProvider>
  </MemoryRouter>
)

const button = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * The async `act` lets the promises started by a click go on before the test continues.
 */
const press = (name: string | RegExp) => act(async () => void fireEvent.click(button(name)))

async function openTemplates(isEmpty: boolean) {
  const view = render(rail(isEmpty))
  await press('Templates')
  return view
}

/** Chooses a built-in template (a "starter") whose logo loads until `finish` is called. */
async function beginSlowly(isEmpty: boolean) {
  let finish = () => {}
  // A promise runs its function at once, so `finish` is already the real one when it is returned.
  // Only the next logo is slow: later ones resolve with `NO_LOGO` again.
  prepareMailLogo.mockReturnValueOnce(new Promise((resolve) => (finish = () => resolve(NO_LOGO))))
  const view = await openTemplates(isEmpty)
  await press('Newsletter')
  return { ...view, finish: () => act(async () => finish()) }
}

test.each([
  ['Newsletter', { subject: expect.stringContaining('Salong Saga') }],
  ['Monthly', { subject: 'Monthly' }],
  [/S3/, { subject: 'S3' }],
])('%s replaces an e-mail with blocks only after a confirmation', async (name, content) => {
  const { rerender } = await openTemplates(false)
  await press(name)
  await press('Cancel')
  expect(calls.onApplyContent).not.toHaveBeenCalled()
  await press(name)
  await press('Confirm')
  // Exactly one call after two attempts, as the first was cancelled.
  expect(calls.onApplyContent.mock.calls).toEqual([[expect.objectContaining(content)]])
  // The e-mail now counts as empty, so one press is enough and no dialog has to be confirmed.
  rerender(rail(true))
  await press(name)
  expect(calls.onApplyContent).toHaveBeenCalledTimes(2)
})

test('a slow starter replaces nothing if the member has left, chosen another one or begun to write', async () => {
  const left = await beginSlowly(true)
  left.unmount()
  await left.finish()
  expect(calls.onApplyContent).not.toHaveBeenCalled()

  const changed = await beginSlowly(true)
  // The later choice wins: once the slow starter is ready, it finds that it is no longer the
  // latest one and gives up.
  await press('Monthly')
  await changed.finish()
  expect(calls.onApplyContent.mock.calls).toEqual([[{ subject: 'Monthly' }]])
  changed.unmount()

  const written = await beginSlowly(true)
  // The e-mail was empty when the starter was chosen, so nothing was asked. Now that it isn't, the
  // finished starter has to ask, and there is a dialog to cancel.
  written.rerender(rail(false))
  await written.finish()
  await press('Cancel')
  // The one call is still that of 'Monthly' from the second case.
  expect(calls.onApplyContent).toHaveBeenCalledOnce()
})

test('a logo that never loads doesn’t block a starter', async () => {
  vi.useFakeTimers()
  prepareMailLogo.mockReturnValueOnce(new Promise(() => {}))
  await openTemplates(true)
  await press('Newsletter')
  // By then the wait for the logo has been given up. The starter is applied without it, and the
  // member is told.
  await act(() => vi.advanceTimersByTimeAsync(8000))
  expect(calls.onApplyContent).toHaveBeenCalledOnce()
  expect(calls.onNotice).toHaveBeenCalledWith('logoFailed')
})

test('the typed name of a template is kept until the template is saved', async () => {
  await openTemplates(false)
  await press('Save as template')
  // This is now the submit button: the button that opened the form had the same name and is gone.
  // It is disabled as long as the name is blank.
  expect(button('Save as template')).toHaveProperty('disabled', true)
  const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Template name' })
  expect(document.activeElement).toBe(field())
  fireEvent.change(field(), { target: { value: ' Spring ' } })
  // The single rejection is used first, so the first save fails and the second succeeds.
  calls.onSaveAsTemplate.mockResolvedValue(null).mockRejectedValueOnce(new Error('refused'))
  await press('Save as template')
  await screen.findByRole('alert')
  expect(field().value).toBe(' Spring ')
  await press('Save as template')
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull())
  await press('Save as template')
  expect(field().value).toBe('')
})

test('ten earlier e-mails are offered, without the open one', async () => {
  await openTemplates(false)
  const subjects = screen.getAllByText(/^S\d+$/).map(({ textContent }) => textContent)
  // S1 belongs to the open e-mail. S10 fills its place, which needs the eleventh fetched item.
  expect(subjects).toEqual(['S0', 'S2', 'S3', 'S4', 'S5', 'S6', 'S7', 'S8', 'S9', 'S10'])
})

test('the menu of blocks works by keyboard inside an iframe', () => {
  const frame = document.body.appendChild(document.createElement('iframe'))
  const canvas = frame.contentDocument as Document
  const [pick, close, onKeyDown] = [vi.fn(), vi.fn(), vi.fn()]
  // Stands for the editor, which would get any key that the menu lets through.
  canvas.addEventListener('keydown', onKeyDown)
  const menu = (leafOnly: boolean) =>
    createPortal(<BlockTypeGrid takesFocus leafOnly={leafOnly} onPick={pick} onClose={close} />, canvas.body)
  const { rerender } = render(menu(false), { wrapper: LocaleProvider })
  const active = () => canvas.activeElement as HTMLElement
  // The empty entry presses nothing and records the initial focus. The test has no layout, so all
  // buttons count as one column: up from the first wraps to the last, and down from the last wraps
  // to the first.
  const seen = ['', 'ArrowUp', 'ArrowDown', 'ArrowDown', 'End', 'Home'].map((key) => {
    if (key) fireEvent.keyDown(active(), { key })
    return active().textContent
  })
  expect(seen).toEqual(['Logo', 'Columns (3)', 'Logo', 'Heading', 'Columns (3)', 'Logo'])
  fireEvent.click(active())
  fireEvent.keyDown(active(), { key: 'End' })
  fireEvent.click(active())
  expect(pick.mock.calls).toEqual([['logo'], ['columns', { ratio: '1:1:1' }]])
  fireEvent.keyDown(active(), { key: 'Escape' })
  // Escape closed the menu once, and none of the keys pressed so far reached the document.
  expect([close.mock.calls.length, onKeyDown.mock.calls.length]).toEqual([1, 0])

  rerender(menu(true))
  const names = [...canvas.querySelectorAll('button')].map(({ textContent }) => textContent)
  // Inside a column, neither of the two entries for columns is offered.
  expect(names).toEqual(['Heading', 'Text', 'Image', 'Button', 'Post card', 'Spacer'])
  cleanup()
  frame.remove()
})
