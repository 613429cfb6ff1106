/*
 * Tests the bar inside a small editor that keeps the mail in React state. The server operation is
 * replaced by a promise that stays open until a test calls `answer` or `refuse`, so a test can
 * edit the mail while a request is running. `Editor` copies its state and its setter to `mail` and
 * `write` at each render, which is how the tests read and change the mail from outside.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import '../../../../i18n/mailTexts.ts'
import { SayBar } from './SayBar.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory uses has to be hoisted
 * as well.
 */
const operations = vi.hoisted(() => ({ aiEditMail: vi.fn() }))
vi.mock('../../../../services/serverOperation.ts', () => ({
  // Looks up the mock when the operation is called, not when it is created.
  serverOperation: (name: keyof typeof operations) => (argument: unknown) => operations[name](argument),
}))
// An empty module takes the place of the real one, whose code is not loaded.
vi.mock('../../../../data/media/media.ts', () => ({}))

/**
 * Ids follow the position, so `mailOf('one', 'two')` has `but0` and `but1`. Two mails from this
 * helper therefore share ids, and a merge can match their blocks.
 */
const mailOf = (...labels: string[]) =>
  normalizeMail({
    lang: 'it',
    blocks: labels.map((label, index) => ({ id: `but${index}`, type: 'button', label })),
  })
const labelsOf = ({ blocks }: MailDocument) => blocks.map((block) => 'label' in block && block.label)

let mail: MailDocument
let write: (next: MailDocument) => void
let answer: (given: unknown) => Promise<void>
let refuse: (reason: Error) => Promise<void>
const [onUndo, onChanged] = [vi.fn(), vi.fn()]

/**
 * Passes no `readNewest`, so the bar reads the newest mail from `content`.
 */
function Editor() {
  const [content, setContent] = useState(() => mailOf('one', 'two'))
  mail = content
  write = setContent
  return (
    <LocaleProvider>
      <SayBar
        wsId="w1"
        content={content}
        selectedId="but1"
        onApply={setContent}
        onUndo={onUndo}
        onChanged={onChanged}
      />
    </LocaleProvider>
  )
}

const field = () => screen.getByRole('textbox') as HTMLInputElement
/**
 * The async `act` also waits for the promises and state updates that follow the click.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))
const say = async (text: string) => {
  fireEvent.change(field(), { target: { value: text } })
  await act(async () => void fireEvent.keyDown(field(), { key: 'Enter' }))
}

beforeEach(() => {
  // Removes implementations as well as calls, so it has to run before the next statement sets the
  // implementation again.
  vi.resetAllMocks()
  operations.aiEditMail.mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        // Each request overwrites both functions, so they settle the latest one.
        answer = (given) => act(async () => resolve(given))
        refuse = (reason) => act(async () => reject(reason))
      }),
  )
})
afterEach(cleanup)

test('an answer is merged into the newest version of the e-mail, and can be undone', async () => {
  render(<Editor />)
  await say('  louder ')
  // The spaces around the typed request are gone.
  expect(operations.aiEditMail).toHaveBeenCalledWith({
    wsId: 'w1',
    content: mailOf('one', 'two'),
    requestText: 'louder',
    selectedBlockId: 'but1',
  })
  // The member edits the first block while the AI works on the second, so the two changes do not
  // collide.
  act(() => write(mailOf('mine', 'two')))
  // A second request is ignored while the first one runs.
  await press('Warmer tone')
  expect(operations.aiEditMail).toHaveBeenCalledOnce()
  await answer({ changed: ['but1', 'theme'], content: mailOf('one', 'TWO'), summary: 'Louder now.' })
  // The answer still had "one" for the first block, yet "mine" stays, because the AI did not
  // change that block.
  expect(labelsOf(mail)).toEqual(['mine', 'TWO'])
  // `theme` is part of the answer but no block, so it is missing from the set.
  expect(onChanged).toHaveBeenLastCalledWith(new Set(['but1']))
  expect(screen.getByRole('status').textContent).toBe('Louder now.')
  expect(field().value).toBe('')

  await press('Undo')
  expect(onUndo).toHaveBeenCalledOnce()
  // Undoing also closes the result, and the null reports that.
  expect(onChanged).toHaveBeenLastCalledWith(null)
  expect(screen.queryByRole('button', { name: 'Keep' })).toBeNull()
})

// The columns are the title, the answer, the expected summary and the expected labels. Only the
// last row has both a changed id and a mail, so only that one is applied.
test.each([
  ['nothing changed', { changed: [], content: mailOf('x') }, 'Nothing was changed.', ['one', 'two']],
  ['only words', 'what?', 'Nothing was changed.', ['one', 'two']],
  ['a change without the e-mail', { changed: ['but1'] }, 'Nothing was changed.', ['one', 'two']],
  ['a change outside the blocks', { changed: ['meta'], content: mailOf('x') }, 'Done.', ['x']],
])('an answer with %s shows the right summary', async (_, given, summary, labels) => {
  render(<Editor />)
  fireEvent.change(field(), { target: { value: 'typed' } })
  await press('Pill shaped buttons')
  await answer(given)
  expect(screen.getByRole('status').textContent).toBe(summary)
  expect(labelsOf(mail)).toEqual(labels)
  // The request came from a suggestion, but the typed text is cleared too, as it did not change in
  // the meantime.
  expect(field().value).toBe('')
  // An applied answer offers "Undo" and "Keep" instead of "Close".
  expect(screen.queryByRole('button', { name: 'Close' }) === null).toBe(summary === 'Done.')
})

test('a failed request stays in the field', async () => {
  render(<Editor />)
  await say('louder')
  await refuse(new Error('The AI is used up.'))
  expect(screen.getByRole('alert').textContent).toBe('The AI is used up.')
  expect(field().value).toBe('louder')
  // During this request, the member changes the block that the answer changes too.
  await say('louder')
  act(() => write(mailOf('one', 'mine')))
  await answer({ changed: ['but1'], content: mailOf('one', 'TWO') })
  // Both sides changed `but1`, and the member's version wins.
  expect(labelsOf(mail)).toEqual(['one', 'mine'])
  expect(screen.getByRole('status').textContent).toContain('your version stays')
  // Nothing was applied, so the request stays ready to be sent again.
  expect(field().value).toBe('louder')
})

test('an answer that arrives after the editor was closed changes nothing', async () => {
  const { unmount } = render(<Editor />)
  await say('louder')
  unmount()
  const before = mail
  await answer({ changed: ['but1'], content: mailOf('x') })
  expect(mail).toBe(before)
  // Needed besides the check of `mail`, because an unmounted `Editor` no longer renders and so
  // could not update that variable.
  expect(onChanged).not.toHaveBeenCalled()
})

test('dictated text is added to the typed text, and a refused microphone shows an error', async () => {
  const heard = { start: vi.fn(), stop: vi.fn(), abort: vi.fn() }
  type Heard = typeof heard & Record<string, (event: unknown) => void>
  let recognition = {} as Heard
  vi.stubGlobal(
    'webkitSpeechRecognition',
    class {
      constructor() {
        // Gives the test the instance that the bar created, with the three spies on it. Later
        // instances share the same spies.
        recognition = Object.assign(this, heard) as unknown as Heard
      }
    },
  )
  const { unmount } = render(<Editor />)
  fireEvent.change(field(), { target: { value: 'Please' } })
  await press('Speak')
  expect(recognition).toMatchObject({ lang: 'en-US', interimResults: true })
  // Two pieces with spaces at their edges must end up with a single space between them and after
  // the typed word.
  act(() => recognition.onresult?.({ results: [[{ transcript: 'bigger ' }], [{ transcript: ' heading' }]] }))
  expect(field().value).toBe('Please bigger heading')
  await press('Stop listening')
  expect(heard.stop).toHaveBeenCalledOnce()
  act(() => recognition.onerror?.({ error: 'not-allowed' }))
  expect(screen.getByRole('alert').textContent).toContain('may not use the microphone')
  await press('Speak')
  // Forgets earlier calls, so that only the one caused by unmounting is counted.
  heard.abort.mockClear()
  unmount()
  expect(heard.abort).toHaveBeenCalledOnce()
  vi.unstubAllGlobals()
})
