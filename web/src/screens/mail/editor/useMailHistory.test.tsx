/*
 * Tests the history together with the actions, the AI answers and the missing pictures, on an
 * e-mail with the two texts "Ett" and "Två". `useEditor` connects the real hooks to a simple state
 * in memory instead of a stored e-mail. The tests make changes through the same functions as the
 * editor and compare the texts after undo and redo.
 */
import { act, renderHook } from '@testing-library/react'
import { useRef, useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { patchMailBlock } from '../../../../../shared/mail/document/blockChanges.ts'
import type { MailRun } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import type { MailEdit } from '../../../components/mail/merging/mergeMail.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { useAiAnswer } from './useAiAnswer.ts'
import { useMailActions } from './useMailActions.ts'
import { useMailHistory } from './useMailHistory.ts'
import type { MailWriting } from './useMailWriting.ts'
import { useMissingPictures } from './useMissingPictures.ts'

/**
 * `vi.mock` is moved above the imports, so the function that it uses has to be created by
 * `vi.hoisted`, which runs early as well.
 */
const { prepareMailImage } = vi.hoisted(() => ({ prepareMailImage: vi.fn() }))
vi.mock('../../../data/mail/mailImages.ts', () => ({ prepareMailImage }))

const START = normalizeMail({
  subject: 'Nyheter',
  blocks: ['Ett', 'Två'].map((t, index) => ({ id: `text${index}`, type: 'text', paras: [[{ t }]] })),
})

/**
 * Keeps the newest edit in a ref beside the state. Several changes inside one `act` can then build
 * on each other before React renders.
 */
function useEditor() {
  const [edit, show] = useState<MailEdit>({ name: '', content: START })
  const latest = useRef(edit)
  const setEdit: MailWriting['setEdit'] = (change) => {
    latest.current = change(latest.current)
    show(latest.current)
  }
  const openText: MailWriting['openText'] = useRef(null)
  // Open text is committed before the ref is read, so the result includes the newest typing. The
  // order matters: reading first would return the e-mail without it.
  function readLatest() {
    openText.current?.commit()
    return latest.current
  }
  const steps = useMailHistory({ edit, readLatest, setEdit } as MailWriting)
  useMissingPictures('w1', edit.content, steps.applyWithoutStep)
  const actions = useMailActions(steps, () => readLatest().content.blocks)
  return {
    openText,
    steps,
    actions,
    ...useAiAnswer(steps, actions, () => readLatest().content),
    content: edit.content,
    setEdit,
  }
}

const open = () => renderHook(useEditor, { wrapper: LocaleProvider }).result
/**
 * Joins the texts with commas. A block without paragraphs is shown by its type, for example
 * "Ett,heading,Två".
 */
const describeTexts = ({ content }: ReturnType<typeof useEditor>) =>
  content.blocks
    .map((block) => ('paras' in block ? block.paras.flat().map((run) => 't' in run && run.t) : block.type))
    .join()

// Only the date is faked, so that the tests can set the time between changes while timers and
// promises run as usual.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))

test('text that is being typed is committed before any other change, and neither overwrites the other', () => {
  const editor = open()
  const { canvasEvents } = editor.current.actions
  // Imitates an open text with typing that isn't committed yet. It can be committed once, and
  // later calls do nothing.
  const type = (t: string) => {
    let isPending = true
    editor.current.openText.current = {
      commit() {
        const wasPending = isPending
        // Cleared before the change is made. If that change reads the newest e-mail, `commit` is
        // called again and must not repeat it.
        isPending = false
        if (wasPending) canvasEvents.onCommitEdit('text0', [[{ t }]])
      },
      resumeEditing() {},
    }
  }
  const closeText = () => editor.current.openText.current?.commit()

  type('Ett till')
  act(() => editor.current.actions.applyContent({ ...START, blocks: [] }))
  // The typing was already committed before the content was replaced, so closing the text must not
  // bring it back.
  act(closeText)
  expect(describeTexts(editor.current)).toBe('')
  act(() => editor.current.steps.undo())
  // The typing is a step of its own. One undo takes back the replacement and keeps "Ett till".
  expect(describeTexts(editor.current)).toBe('Ett till,Två')

  type('Ett')
  act(() => editor.current.actions.canvasEvents.onDelete('text0'))
  act(closeText)
  expect(describeTexts(editor.current)).toBe('Två')
  // The first undo brings the deleted block back with "Ett", and the second restores "Ett till"
  // from before the typing.
  act(() => editor.current.steps.undo())
  act(() => editor.current.steps.undo())
  expect(describeTexts(editor.current)).toBe('Ett till,Två')
  act(() => editor.current.steps.redo())
  // One redo repeats only the typing. The deletion is still left to redo.
  expect([describeTexts(editor.current), editor.current.steps.canRedo]).toEqual(['Ett,Två', true])
})

test('quick changes in the inspector are one undo step, and changes by others are none', () => {
  const editor = open()
  const align = (id: string, value: string) => act(() => editor.current.actions.patch(id, { align: value }))
  const alignments = () => editor.current.content.blocks.map((block) => 'align' in block && block.align)
  // The three changes are 100 ms apart and should join into one step, so undoing them goes
  // straight back to "left".
  for (const value of ['right', 'center', 'right']) {
    align('text0', value)
    vi.advanceTimersByTime(100)
  }
  const write = (paras: string) => ({ paras: [[{ t: paras }]] })
  const byOthers = (content: typeof START) =>
    normalizeMail({
      ...content,
      subject: 'Vårnytt',
      blocks: patchMailBlock(content.blocks, 'text1', write('Tre')),
    })
  // Calls `setEdit` directly and so passes by the history, as a change from another member does.
  act(() => editor.current.setEdit((edit) => ({ ...edit, content: byOthers(edit.content) })))
  // After this pause, "center" no longer joins the earlier changes and becomes a second step.
  vi.advanceTimersByTime(1000)
  align('text0', 'center')
  act(() => editor.current.steps.undo())
  // Undo changes only what the member did: the alignment goes back to "right", while "Tre" by the
  // others stays.
  expect([alignments(), describeTexts(editor.current)]).toEqual([['right', 'left'], 'Ett,Tre'])
  act(() => editor.current.steps.undo())
  expect([alignments(), describeTexts(editor.current), editor.current.content.subject]).toEqual([
    ['left', 'left'],
    'Ett,Tre',
    'Vårnytt',
  ])
  act(() => editor.current.steps.redo())
  act(() => editor.current.steps.redo())
  expect([alignments(), describeTexts(editor.current)]).toEqual([['center', 'left'], 'Ett,Tre'])
})

test('an AI answer that was undone after a save is not restored by the next undo', () => {
  const editor = open()
  const [, second] = START.blocks
  act(() => editor.current.actions.canvasEvents.onDelete('text1'))
  // The answer holds only the second text, so it removes "Ett" and brings back "Två", which was
  // deleted just before.
  act(() => editor.current.applyAnswer({ ...START, blocks: second ? [second] : [] }))
  // After a save, the e-mail comes back from the server as a new object.
  act(() => editor.current.setEdit((edit) => structuredClone(edit)))
  act(() => editor.current.undoAnswer())
  expect(describeTexts(editor.current)).toBe('Ett')
  act(() => editor.current.steps.undo())
  // The deletion is the one step left to undo. After it, both texts are back and the history is
  // empty.
  expect([describeTexts(editor.current), editor.current.steps.canUndo]).toEqual(['Ett,Två', false])
})

test('a block that can’t be inserted leaves the selection alone, and an inserted one is selected', () => {
  const editor = open()
  const insert = (parentId: string | null) =>
    act(() => editor.current.actions.canvasEvents.onInsert('heading', { index: 1, parentId, colIndex: 0 }))
  act(() => editor.current.actions.canvasEvents.onSelect('text1'))
  // No block has this id, so there is no column to insert into and the list stays as it was.
  insert('gone')
  expect([editor.current.actions.selectedId, editor.current.steps.canUndo]).toEqual(['text1', false])
  insert(null)
  expect(describeTexts(editor.current)).toBe('Ett,heading,Två')
  expect(editor.current.actions.selectedId).toBe(editor.current.content.blocks[1]?.id)
})

test('a block that is added at the end replaces only an empty text', () => {
  const editor = open()
  const types = () => editor.current.content.blocks.map(({ type }) => type).join()
  const write = (...runs: MailRun[]) =>
    act(() => editor.current.actions.canvasEvents.onCommitEdit('text1', [runs]))
  // A merge tag counts as content even with an empty fallback, so the divider is added after this
  // text.
  write({ tag: 'first_name', fb: '' })
  act(() => editor.current.actions.append('divider'))
  expect(types()).toBe('text,text,divider')
  act(() => editor.current.steps.undo())
  // The undo has removed the divider, so this text is last again. A single space counts as empty,
  // and the next divider takes its place.
  write({ t: ' ' })
  act(() => editor.current.actions.append('divider'))
  expect(types()).toBe('text,divider')
})

test('a picture from the media library gets its URL, also after an undo', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // One picture gets a URL and the other fails, which must leave its `src` empty without holding
  // up the first.
  prepareMailImage.mockImplementation(async (_, mediaId) => {
    if (mediaId === 'gone') throw new Error('no')
    return { mediaId, src: `https://a.se/${mediaId}` }
  })
  const editor = open()
  const pictures = () => editor.current.content.blocks.map((block) => 'src' in block && block.src)
  const blocks = ['latte', 'gone'].map((mediaId) => ({ type: 'image', mediaId }))
  // The async `act` waits for the promises of the mock, so the URL has arrived before the check.
  await act(async () => editor.current.actions.applyContent({ blocks }))
  expect(pictures()).toEqual(['https://a.se/latte', ''])
  await act(async () => editor.current.actions.canvasEvents.onInsert('text', { index: 0 }))
  await act(async () => editor.current.steps.undo())
  expect(pictures()).toEqual(['https://a.se/latte', ''])
  // Two undos are enough to reach the start: one for the inserted text and one for the new
  // content. The URL has added no step.
  await act(async () => editor.current.steps.undo())
  expect(editor.current.content).toEqual(START)
  // One call for each picture: neither the undo nor the failure makes the hook ask again.
  expect(prepareMailImage).toHaveBeenCalledTimes(2)
})
