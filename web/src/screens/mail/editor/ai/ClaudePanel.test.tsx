/*
 * Tests the panel that drafts an e-mail, rewrites its texts and suggests subjects, with mocks in
 * place of the server. `Editor` holds the document as the owner of the panel, so what the panel
 * applies can be read from `mail`. `write` changes the document from outside, like an edit made
 * during a request. Both variables are set whenever `Editor` renders, so a test must render it
 * before using them.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import '../../../../i18n/mailTexts.ts'
import { ConfirmHost } from '../../../../components/dialogs/ConfirmHost.tsx'
import { ClaudePanel } from './ClaudePanel.tsx'

const operations = vi.hoisted(() => ({
  aiDraftMail: vi.fn(),
  aiRewriteMailText: vi.fn(),
  aiSubjectIdeas: vi.fn(),
}))
vi.mock('../../../../services/serverOperation.ts', () => ({
  // The mock is looked up at the time of the call. A name without a mock gives `undefined` instead
  // of an error.
  serverOperation: (name: keyof typeof operations) => (argument: unknown) => operations[name]?.(argument),
}))

let mail: MailDocument
let write: (next: MailDocument) => void

function Editor({ start, blockId }: { start: unknown; blockId?: string }) {
  // Lets a test pass a partial document. It is normalized once, on mounting.
  const [content, setContent] = useState(() => normalizeMail(start))
  mail = content
  write = setContent
  return (
    <LocaleProvider>
      <ConfirmHost />
      <ClaudePanel
        wsId="w1"
        content={content}
        initialBlockId={blockId}
        onApply={setContent}
        onClose={() => {}}
      />
    </LocaleProvider>
  )
}

const button = (name: string) => screen.getByRole('button', { name })
/**
 * The asynchronous `act` lets the promises behind the click settle, so that the mocked answer is
 * on the screen afterwards.
 */
const press = (name: string) => act(async () => void fireEvent.click(button(name)))
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } })

// Removes the calls and answers of the previous test. A mock then returns `undefined` until a test
// gives it an answer.
beforeEach(() => void vi.resetAllMocks())
afterEach(cleanup)

const BRIEF = 'What is this email about?'
const heading = (t: string, id = 'head') => ({ type: 'heading', id, runs: [{ t }] })

test('a draft replaces an e-mail without words at once, and one with a text after a confirmation', async () => {
  operations.aiDraftMail.mockResolvedValue({
    content: { subject: 'Soup', blocks: [heading('Soup')] },
    rationale: 'Short and warm.',
    costUsd: 0,
  })
  // The only block has no words, so the e-mail counts as empty: the draft replaces it without a
  // question, and adding to the end is not offered.
  render(<Editor start={{ blocks: [{ type: 'text' }] }} />)
  expect(button('Generate').matches(':disabled')).toBe(true)
  type(BRIEF, 'Soup day')
  type('Links (optional)', ` cafe.example \n\n${'https://a.se\n'.repeat(12)}`)
  await press('Generate')
  const [[request]] = operations.aiDraftMail.mock.calls as [[{ links: string[] }]]
  expect(request).toMatchObject({ wsId: 'w1', brief: 'Soup day', goal: '', language: '', usePosts: true })
  // Ten of the thirteen links are sent: the first, trimmed and given a scheme, and nine of the
  // twelve equal ones. Blank lines take up no place, and duplicates are kept.
  expect(request.links).toEqual(['https://cafe.example', ...Array(9).fill('https://a.se')])
  expect(screen.getByText('Short and warm.')).toBeTruthy()
  // A cost of 0 is shown as well, with three decimals.
  expect(screen.getByText('Cost: $0.000')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Add to the end' })).toBeNull()
  await press('Replace the email')
  expect(mail.subject).toBe('Soup')

  await press('Generate')
  const before = mail
  await press('Replace the email')
  await press('Cancel')
  // Still the same object, so nothing at all was applied after `Cancel`.
  expect(mail).toBe(before)
  await press('Add to the end')
  expect(mail.blocks).toHaveLength(2)
  // The same draft is now in the e-mail twice, so the ids would clash if its blocks were added as
  // they are.
  expect(new Set(mail.blocks.map(({ id }) => id)).size).toBe(2)
  expect(screen.getByLabelText<HTMLTextAreaElement>(BRIEF).value).toBe('Soup day')
})

test('the typed brief survives a failure', async () => {
  // A rejection comes first, then an answer without content. The panel shows the error's own
  // message for the one and a fixed text for the other.
  operations.aiDraftMail.mockRejectedValueOnce(new Error('The AI is used up.')).mockResolvedValueOnce({})
  render(<Editor start={{}} />)
  type(BRIEF, 'Soup day')
  await press('Generate')
  expect(screen.getByRole('alert').textContent).toBe('The AI is used up.')
  await press('Generate')
  expect(screen.getByRole('alert').textContent).toBe('No text came back. Try again.')
  expect(screen.getByLabelText<HTMLTextAreaElement>(BRIEF).value).toBe('Soup day')
})

test('a rewritten text replaces the old one, unless that was changed meanwhile', async () => {
  operations.aiRewriteMailText.mockResolvedValue({ text: '**Soup**\n\ntoday' })
  const columnsWith = (text: string) => ({
    type: 'columns',
    id: 'cols',
    cols: [{ blocks: [heading(text, 'inner')] }],
  })
  // The block to rewrite lies inside a column, so a search of the top level alone would miss it.
  render(<Editor start={{ blocks: [heading(''), columnsWith('Soup it is')] }} blockId="inner" />)
  // The tab and the button have the same name.
  const rewrite = () =>
    act(async () => void fireEvent.click(screen.getAllByRole('button', { name: 'Rewrite' })[1] as Element))
  await press('Translate to Swedish')
  await rewrite()
  // A translation is sent as `targetLang`, whereas the wish for a shorter text goes out as an
  // `instruction`.
  expect(operations.aiRewriteMailText).toHaveBeenCalledWith({
    wsId: 'w1',
    text: 'Soup it is',
    targetLang: 'sv',
  })
  // The answer was made from `Soup it is`, but the block now says `Bun`. Using the answer would
  // overwrite the newer text, so the panel must refuse.
  act(() => write(normalizeMail({ blocks: [columnsWith('Bun')] })))
  await press('Use this text')
  expect(screen.getByRole('alert').textContent).toContain('has been changed')
  await press('Shorter')
  await rewrite()
  expect(operations.aiRewriteMailText).toHaveBeenLastCalledWith({
    wsId: 'w1',
    text: 'Bun',
    instruction: 'Make it shorter.',
  })
  await press('Use this text')
  // The two paragraphs of the answer become one line of the heading: the bold mark turns into `b`,
  // and the blank line into a run with one space. The empty object matches a second column,
  // although the start had just one.
  expect(mail.blocks[0]).toMatchObject({
    cols: [{ blocks: [{ id: 'inner', runs: [{ t: 'Soup', b: true }, { t: ' ' }, { t: 'today' }] }] }, {}],
  })

  type('Which text?', 'head')
  act(() => write(normalizeMail({ blocks: [heading('')] })))
  // The heading exists but has no words, so the press leads to an alert. Once the e-mail has no
  // blocks at all, a hint asks for one.
  await rewrite()
  expect(screen.getByRole('alert').textContent).toBe('This block has no text yet.')
  act(() => write(normalizeMail({})))
  expect(screen.getByText('Add a heading or a text block first.')).toBeTruthy()
})

test('subject ideas are based on the brief, or else on the e-mail, and change only the subject and the preheader', async () => {
  // Just the first entry has a subject. The panel has to cope with the other two, one of which is
  // null.
  operations.aiSubjectIdeas.mockResolvedValue({ ideas: [{ subject: 'Soup!' }, { preheader: 'x' }, null] })
  render(<Editor start={{ preheader: 'old' }} />)
  await press('Subject ideas')
  // A preheader alone is not enough to base ideas on.
  expect(button('Get subject ideas').matches(':disabled')).toBe(true)
  act(() => write(normalizeMail({ subject: 'Hi', preheader: 'old', blocks: [heading('Soup')] })))
  await press('Get subject ideas')
  // Without a brief, the subject and the words of the blocks are joined into the text. The
  // preheader `old` is not part of it.
  expect(operations.aiSubjectIdeas).toHaveBeenLastCalledWith({ wsId: 'w1', text: 'Hi. Soup' })
  await press('Use this: Soup!')
  // The chosen idea has no preheader, so the old one is emptied instead of kept.
  expect(mail).toMatchObject({ subject: 'Soup!', preheader: '', blocks: [heading('Soup')] })

  operations.aiSubjectIdeas.mockResolvedValue({ ideas: [] })
  type('Brief (optional if the email already has content)', ' Buns ')
  await press('Get subject ideas')
  // The brief is trimmed and takes the place of the text of the e-mail, although that still has
  // words.
  expect(operations.aiSubjectIdeas).toHaveBeenLastCalledWith({ wsId: 'w1', brief: 'Buns' })
  expect(screen.getByText('No ideas came back. Try again.')).toBeTruthy()
})
