/*
 * Runs the whole panel against mocks of the two server calls, from typing an API key to starting
 * the import. The tests cover the default choice, an answer that arrives after the key has
 * changed, and a member who leaves before the import has started. Controls are found by their
 * visible English texts, so rewording those breaks the tests.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import '../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ApiSourcePanel } from './ApiSourcePanel.tsx'

/**
 * `vi.mock` is moved above the imports, so the mocks it uses must come from `vi.hoisted` to exist
 * in time.
 */
const operations = vi.hoisted(() => ({ listContactImportLists: vi.fn(), startApiContactImport: vi.fn() }))
vi.mock('../../../data/inbox/contactImport/imports.ts', () => operations)

const [onStarted, onError, clearError] = [vi.fn(), vi.fn(), vi.fn()]

afterEach(() => {
  cleanup()
  vi.resetAllMocks()
})

const open = () =>
  render(
    <LocaleProvider>
      <ApiSourcePanel wsId="w1" source="klaviyo" {...{ onStarted, onError, clearError }} />
    </LocaleProvider>,
  )

const keyField = () => screen.getByLabelText<HTMLInputElement>('Your Klaviyo API key')
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const choice = (name: RegExp) => screen.getByRole<HTMLInputElement>('radio', { name })
const type = (value: string) => fireEvent.change(keyField(), { target: { value } })
/**
 * The async `act` lets settled promises and the renders they cause finish before the next check.
 */
const press = (name: string) => act(async () => void fireEvent.click(button(name)))

/**
 * `lists(3, 2)` is a total of 3 and one list, `l0`, with 2 people. An undefined number makes that
 * count unknown.
 */
const lists = (total?: number, ...counts: (number | undefined)[]) => ({
  total,
  lists: counts.map((count, index) => ({ id: `l${index}`, name: `List ${index}`, count })),
})

// In the first case, 60,000 and 70,000 are too many, so the choice falls on List 1 with 4000,
// although List 2 is smaller. The second shows that 50,000 still fits and 50,001 does not.
test.each([
  ['the first list that fits', lists(60_000, 70_000, 4000, 200), /^List 1/, [/^Everyone/, /^List 0/]],
  ['everyone at the limit', lists(50_000, 50_001), /^Everyone/, [/^List 0/]],
  ['everyone if the total is unknown', lists(undefined, undefined), /^Everyone/, []],
])('preselects %s, and disables lists that are too big', async (_, answer, chosen, tooBig) => {
  operations.listContactImportLists.mockResolvedValue(answer)
  open()
  // Ten characters, but 7 without the spaces, which is one too few. The next key has exactly 8.
  type('1234567   ')
  expect(button('Show my lists').disabled).toBe(true)
  type('pk_12345')
  await press('Show my lists')
  expect(choice(chosen).checked).toBe(true)
  const disabled = screen.getAllByRole<HTMLInputElement>('radio').filter((radio) => radio.disabled)
  expect(disabled).toEqual(tooBig.map(choice))
  expect(button('Get these contacts').disabled).toBe(false)
})

test('ignores the answer for an API key that was changed meanwhile', async () => {
  // Holds the `reject` of the first request, so that it can fail after the second has been
  // answered.
  let refuseOld = (_: Error) => {}
  operations.listContactImportLists
    .mockReturnValueOnce(new Promise((_, reject) => (refuseOld = reject)))
    .mockResolvedValue(lists(1, 1))
  open()
  type('pk_mistyped')
  await press('Show my lists')
  type('pk_right')
  await press('Show my lists')
  await act(async () => refuseOld(new Error('This key does not work.')))
  expect(choice(/^Everyone in Klaviyo \(1 person\)$/).checked).toBe(true)
  expect(choice(/^List 0 \(1 person\)$/).checked).toBe(false)
  expect(onError).not.toHaveBeenCalled()
})

test.each([
  ['stays, the import opens and the key is cleared', false],
  ['has left, no import opens', true],
])('if the member %s', async (_, isGone) => {
  let answer = (_: { importId: string }) => {}
  operations.listContactImportLists.mockResolvedValue(lists(3, 2))
  operations.startApiContactImport.mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const { unmount } = open()
  type('pk_right')
  await press('Show my lists')
  fireEvent.click(choice(/^List 0/))
  await press('Get these contacts')
  const asked = { wsId: 'w1', source: 'klaviyo', apiKey: 'pk_right', list: 'l0' }
  expect(operations.startApiContactImport).toHaveBeenCalledWith(expect.objectContaining(asked))

  // The import has been requested but not answered, so the member leaves while `start` is waiting.
  if (isGone) unmount()
  await act(async () => answer({ importId: 'i1' }))
  expect(onStarted.mock.calls).toEqual(isGone ? [] : [['i1']])
  if (!isGone) expect(keyField().value).toBe('')
})
