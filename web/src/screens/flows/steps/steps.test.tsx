/*
 * Tests the step editors through the DOM, by label and role, and then compares the value that they
 * report. `show` renders a control inside a stateful holder and returns a getter for the latest
 * value, and `showSteps` does this for a whole list of steps. Storing tags is mocked, so a test
 * decides whether it succeeds.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { type ReactNode, useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeFieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { normalizeTag } from '../../../../../shared/inbox/tag.ts'
import type { AdvancedStep, AdvancedStepOf } from '../../../data/flows/flowForm.ts'
import { newFlowRule, newFlowStep } from '../../../data/flows/newFlowStep.ts'
import '../../../i18n/channelTexts.ts'
import '../../../i18n/flowTexts.ts'
import '../../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { AdvancedStepsEditor } from './AdvancedStepsEditor.tsx'
import { KeywordInput } from './KeywordInput.tsx'
import { TagListPicker } from './TagListPicker.tsx'

/**
 * Hoisted because Vitest moves `vi.mock` above the imports, where an ordinary constant would not
 * be initialised yet.
 */
const createTag = vi.hoisted(() => vi.fn())
vi.mock('../../../data/inbox/fieldDefs.ts', () => ({}))
vi.mock('../../../data/inbox/tags.ts', () => ({
  createTag,
  useTags: () => ({ loading: false, error: null }),
}))
vi.mock('../../../context/AuthContext.tsx')

const onError = vi.fn()
const stepContext = {
  wsId: 'w1',
  uid: 'saga',
  tags: [normalizeTag({ name: 'VIP' }, 't1')],
  fieldDefs: [
    normalizeFieldDef({ label: 'City' }, 'city'),
    normalizeFieldDef({ label: 'Visits', type: 'number' }, 'visits'),
  ],
  segments: [],
  customerT: ((key, variables) => translate('en', key, variables)) satisfies T,
  onError,
}

beforeEach(() => {
  // No media query matches, so `TextField` doesn't assume a touch screen and may take the focus.
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
})
afterEach(() => {
  // Unmounts first, while the stubbed globals that a component may use in its clean-up still
  // exist.
  cleanup()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

type Control<Value> = (value: Value, onChange: (value: Value) => void) => ReactNode

interface HolderProps<Value> {
  start: Value
  control: Control<Value>
  onValue: (value: Value) => void
}

/**
 * Plays the part of the parent: it feeds each reported value back into the control, as a
 * controlled input needs, and passes it on to the test.
 */
function ControlledInput<Value>({ start, control, onValue }: HolderProps<Value>) {
  const [value, setValue] = useState(start)
  return control(value, (changed) => {
    setValue(changed)
    onValue(changed)
  })
}

/**
 * The getter returns `start` until the first change, so a test can also check that nothing was
 * reported.
 */
function show<Value>(start: Value, control: Control<Value>) {
  let latest = start
  const onValue = (value: Value) => {
    latest = value
  }
  render(
    <LocaleProvider>
      <ControlledInput start={start} control={control} onValue={onValue} />
    </LocaleProvider>,
  )
  return () => latest
}

const showSteps = (...steps: AdvancedStep[]) =>
  show(steps, (value, onChange) => (
    <AdvancedStepsEditor {...stepContext} value={value} onChange={onChange} atCap={false} />
  ))

/**
 * The async `act` also waits for promise callbacks that the click sets off, such as the result of
 * `createTag`.
 */
const press = (name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getByRole('button', { name })))
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name)
const fill = (name: string, value: string) => fireEvent.input(field(name), { target: { value } })
const choose = (name: string, value: string) => fireEvent.change(field(name), { target: { value } })

const NAME = 'Name of the field'

test('a keyword counts from its first letter on, and ends with Enter, a comma, or leaving the field', async () => {
  // The step after leaving the field runs on a timer, which the test moves forward itself.
  // `afterEach` brings the real timers back.
  vi.useFakeTimers()
  const keywords = show<string[]>([], (value, onChange) => <KeywordInput value={value} onChange={onChange} />)
  const entry = screen.getByRole<HTMLInputElement>('textbox')
  const type = (value: string) => fireEvent.change(entry, { target: { value } })
  const chips = () => screen.queryAllByRole('button').length

  type('Pri')
  // The unfinished keyword is replaced as it grows, so "Pri" leaves no trace, and it has no chip
  // yet.
  type('Price')
  expect([keywords(), chips()]).toEqual([['Price'], 0])
  // This Enter belongs to an input method that is still composing, so it must not finish the
  // keyword.
  fireEvent.keyDown(entry, { key: 'Enter', isComposing: true })
  expect(chips()).toBe(0)
  fireEvent.keyDown(entry, { key: 'Enter' })
  // Commas split the text, and each part is trimmed and compared without regard to case. " PRICE "
  // repeats "Price" and "CUT" repeats "cut", so just one keyword is new.
  type(' PRICE , cut,CUT ,')
  expect([keywords(), chips(), entry.value]).toEqual([['Price', 'cut'], 2, ''])

  type('colour')
  // Leaving the field counts the keyword at once, but its chip appears only after a delay: still 2
  // chips here, and 3 after 300 ms.
  act(() => entry.blur())
  expect([keywords(), chips()]).toEqual([['Price', 'cut', 'colour'], 2])
  await act(() => vi.advanceTimersByTimeAsync(300))
  expect([chips(), entry.value]).toEqual([3, ''])

  // A key that is held down removes nothing. Only the fresh press after it takes away the last
  // keyword, "colour".
  fireEvent.keyDown(entry, { key: 'Backspace', repeat: true })
  fireEvent.keyDown(entry, { key: 'Backspace' })
  expect(keywords()).toEqual(['Price', 'cut'])

  // Both kinds of line break separate keywords, and the one at the end adds no empty keyword.
  fireEvent.paste(entry, { clipboardData: { getData: () => 'beard\r\nwax\n' } })
  expect(keywords()).toEqual(['Price', 'cut', 'beard', 'wax'])

  // Removing a chip also finishes the keyword being typed, and the focus returns to the entry.
  type('dye')
  await press('Remove cut')
  expect([keywords(), entry.value]).toEqual([['Price', 'beard', 'wax', 'dye'], ''])
  expect(document.activeElement).toBe(entry)
})

test('a new tag is selected once it is stored, and an eleventh cannot be added', async () => {
  // Nine of the ten allowed ids, so exactly one more fits.
  const nine = Array.from({ length: 9 }, (_, index) => `old${index}`)
  const tagIds = show(nine, (value, onChange) => (
    <TagListPicker {...stepContext} value={value} onChange={onChange} />
  ))
  const refused = new Error('No.')
  // The first attempt to store the tag fails and later ones return the id `new`.
  createTag.mockRejectedValueOnce(refused).mockResolvedValue('new')
  await press('Add tag')
  fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'Wedding' } })
  await press('Create "Wedding"')
  // After the failure the list is unchanged and the error was reported once.
  expect([tagIds(), onError.mock.calls]).toEqual([nine, [[refused]]])
  await press('Create "Wedding"')
  expect(tagIds()).toEqual([...nine, 'new'])
  // This would be the eleventh id, so the press changes nothing.
  await press('VIP')
  expect(tagIds()).toHaveLength(10)
})

test('a new field is entered by its name, and conditions already offer it with its future type', () => {
  // A yes-or-no answer gives the future field a boolean type, which lets the condition below offer
  // `true` as a value.
  const question = { ...newFlowStep('question'), answer: 'yesno' } as AdvancedStep
  const steps = showSteps(question, newFlowStep('condition'))
  choose('Save the answer in', '__custom__')
  expect(document.activeElement).toBe(field(NAME))
  fill(NAME, 'Provat förr')
  choose('Condition 1', 'field')
  choose('Pick a contact field', 'provat_forr')
  choose('Value', 'true')
  // The input keeps the text as typed, while the key is derived from it: "Provat förr?" becomes
  // `provat_forr_`. The rule that used the old key follows to the new one and keeps its value.
  fill(NAME, 'Provat förr?')
  expect(field(NAME).value).toBe('Provat förr?')
  const key = 'provat_forr_'
  expect(steps()).toMatchObject([{ key }, { rules: [{ key, value: 'true' }] }])
})

test('a field is picked or typed by its key, and a value stays while it fits', () => {
  // No definition has the key `gone`, so the key itself is shown as the name. The value 0 must
  // show as "0", not as an empty input.
  const steps = showSteps({ type: 'setField', key: 'gone', value: 0 })
  expect([field(NAME).value, field('Value').value]).toEqual(['gone', '0'])
  fill(NAME, 'Favoritfärg')
  expect(steps()).toMatchObject([{ key: 'favoritfarg', value: 0 }])
  // Typing the key of an existing field leaves the text alone. It is not swapped for the field's
  // label, "Visits".
  fill(NAME, 'visits')
  expect(field(NAME).value).toBe('visits')
  fill('Value', '3')
  // Picking the number field keeps "3", which fits it. Going on to the text field `city` then
  // clears the value.
  choose('Contact field', 'visits')
  expect(steps()).toEqual([{ type: 'setField', key: 'visits', fieldType: 'number', value: '3' }])
  choose('Contact field', 'city')
  expect(steps()).toMatchObject([{ key: 'city', fieldType: 'text', value: '' }])
})

test('a rule is reset when its kind changes, and jump targets are numbers', () => {
  const rule = { ...newFlowRule(), kind: 'field', op: 'gt', key: 'visits', value: 0 } as const
  const steps = showSteps(
    { type: 'condition', all: true, rules: [rule], yes: null, no: null },
    newFlowStep('delay'),
  )
  expect(field('Value')).toMatchObject({ type: 'number', value: '0' })
  choose('Condition 1', 'email')
  // A select yields strings, but the step must store the numbers 1 and -1.
  choose('Then', '1')
  choose('Otherwise', '-1')
  // The email rule has the key and value of a new rule, and `set`, the first operator listed for
  // its kind.
  expect(steps()[0]).toMatchObject({
    rules: [{ ...newFlowRule(), kind: 'email', op: 'set' }],
    yes: 1,
    no: -1,
  })
  // Step 1 is the condition itself, which is not offered as its own target.
  expect(within(field('Then')).queryByText(/Step 1/)).toBeNull()
})

test('a rule keeps its value while it fits the operator, and always shows it', async () => {
  const rule = { ...newFlowRule(), kind: 'field', op: 'is', key: 'city', value: '12' } as const
  const steps = showSteps({ type: 'condition', all: true, rules: [rule], yes: null, no: null })
  const value = () => (steps()[0] as AdvancedStepOf<'condition'>).rules[0]?.value
  // In a rule, this label belongs to the select for the operator. "12" can be read as a number, so
  // it survives the change to `gt` and gets a number input.
  choose('Contact field', 'gt')
  expect([value(), field('Value').type]).toEqual(['12', 'number'])
  choose('Contact field', 'is')
  fill('Value', 'Ida')
  // "Ida" is no number, so a comparison with `lt` clears it.
  choose('Contact field', 'lt')
  expect(value()).toBe('')

  // Starts again with a rule that already holds an unfit value. A number input would show nothing
  // for "Ida", so it has to appear in a text input.
  cleanup()
  showSteps({
    type: 'condition',
    all: true,
    rules: [{ ...rule, op: 'gt', value: 'Ida' }],
    yes: null,
    no: null,
  })
  expect(field('Value').value).toBe('Ida')
})

test('a changed link keeps its tags but not its short link, and leaves the text when it becomes a button', () => {
  const link = { url: 'https://salong.se', code: 'c1', tagIds: ['t1'] }
  const steps = showSteps({ type: 'message', text: 'Here: {link}', buttons: [], link })
  // The space at the end doesn't make it another address, so the short link's code stays.
  fill('Link', 'https://salong.se ')
  expect(steps()).toMatchObject([{ link: { code: 'c1' } }])
  fill('Link', 'salong.se/price')
  fireEvent.blur(field('Link'))
  expect(field('Link').value).toBe('https://salong.se/price')
  // As a button, the link no longer needs its placeholder, so `{link}` and the space before it
  // leave the text.
  fireEvent.click(screen.getByRole('checkbox'))
  expect(steps()).toMatchObject([
    { text: 'Here:', link: { code: null, tagIds: ['t1'] }, linkButton: { title: 'Open the link' } },
  ])
})

test('a moved step keeps its focus and input, and removing an edited step needs a confirmation', async () => {
  // Stands for a member who declines, so a step that asks for confirmation stays.
  const confirm = vi.fn(() => false)
  vi.stubGlobal('confirm', confirm)
  const steps = showSteps(newFlowStep('question'), newFlowStep('addTag'))
  choose('Save the answer in', '__custom__')
  // The step is now the last one, so the focus goes to its button for moving up. Its name input is
  // still open, which shows that the row's state moved along.
  await press('Move down: Step 1: Ask a question')
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Move up: Step 2: Ask a question' }))
  fill(NAME, 'size')

  await press('Remove step: Step 2: Ask a question')
  expect(confirm).toHaveBeenCalledOnce()
  // If this unedited step asked too, the refusal would keep it. That it disappears proves that it
  // doesn't ask.
  await press('Remove step: Step 1: Add tags')
  expect(steps()).toMatchObject([{ type: 'question', key: 'size' }])
})
