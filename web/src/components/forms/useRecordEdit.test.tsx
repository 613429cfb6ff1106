/*
 * Runs the record editor against a small fake server, to check which fields are written, when a
 * person is asked before newer values are replaced, and when a draft counts as saved. `openRecord`
 * joins the two: `type` changes the form, `save` starts a write that takes 100 ms of fake time,
 * and `reportSnapshot` hands the server's record to the hook. The server can change without a
 * snapshot, so tests can put the form behind it. Time moves only through `passTime`, which lets a
 * test act in the middle of a save.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { hasUnsaved, storeUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { type OverwriteCheck, useRecordEdit } from './useRecordEdit.ts'

const { askConfirm } = vi.hoisted(() => ({ askConfirm: vi.fn() }))
vi.mock('../../services/confirm.ts', () => ({ askConfirm }))
vi.mock('../../context/AuthContext.tsx')

interface Reply {
  title: string
  text: string | null
}

beforeEach(() => void vi.useFakeTimers())

// Forms are unmounted first, so that an interval they have set is cleared on the fake clock that
// made it.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.resetAllMocks()
  localStorage.clear()
})

const passTime = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

const OLD: Reply = { title: 'Hours', text: 'We open at nine.' }

/**
 * Gives each form its own draft key, `reply1`, `reply2` and so on, so that nothing kept under one
 * key shows up in another test.
 */
let forms = 0

function openRecord(form = `reply${++forms}`) {
  const server = { reply: OLD, attempts: [] as Partial<Reply>[], losesAnswers: false, isOffline: false }
  const { result, rerender } = renderHook((stored) => useRecordEdit<Reply>(form, stored), {
    initialProps: OLD,
    wrapper: LocaleProvider,
  })
  // The order decides what a failure means. Offline throws before the check, so the record stays
  // as it was. A lost answer throws after the record has changed, so the caller sees an error
  // although the text has arrived. `check` runs after the wait and so sees changes made during
  // those 100 ms.
  const write = async (changes: Partial<Reply>, check: OverwriteCheck<Reply>) => {
    server.attempts.push(changes)
    await wait(100)
    if (server.isOffline) throw Object.assign(new Error('No connection'), { code: 'unavailable' })
    check(server.reply)
    server.reply = { ...server.reply, ...changes }
    if (server.losesAnswers) throw Object.assign(new Error('No answer'), { code: 'unavailable' })
  }
  const onSaved = vi.fn()
  return {
    server,
    form: result,
    onSaved,
    reportSnapshot: () => rerender(server.reply),
    type: (changes: Partial<Reply>) => act(() => result.current.change(changes)),
    save() {
      // Filled in later: true once written, false if nothing was written, and still undefined
      // while the save runs or after it has thrown.
      const saved = { is: undefined as boolean | undefined }
      act(() => {
        const describe = Object.values
        const setResult = (is?: boolean) => Object.assign(saved, { is })
        void result.current.save({ write, describe, onSaved }).then(setResult, () => setResult())
      })
      return saved
    },
  }
}

test('unsaved changes that an earlier version stored are restored', () => {
  for (const kept of [
    { texts: { text: 'Ten' }, before: OLD },
    { fields: { text: 'Ten' }, was: OLD },
  ]) {
    storeUnsaved('saga', 'old', kept)
    expect(openRecord('old').form.current).toMatchObject({ fields: { ...OLD, text: 'Ten' }, before: OLD })
    // The next round uses the same key, so this form has to be gone before the other draft is
    // stored.
    cleanup()
  }
})

test('only changed fields are written, and the form shows them before the next snapshot', async () => {
  const { server, form, onSaved, reportSnapshot, type, save } = openRecord()
  type({ text: 'We open at ten.' })
  server.reply = { ...OLD, title: 'Opening hours' }
  const saved = save()
  await passTime(100)
  expect(server.reply).toEqual({ title: 'Opening hours', text: 'We open at ten.' })
  expect(server.attempts).toEqual([{ text: 'We open at ten.' }])
  expect([saved.is, onSaved.mock.calls.length, form.current.hasChanges, hasUnsaved('saga')]).toEqual([
    true,
    1,
    false,
    false,
  ])
  expect(form.current.stored).toEqual({ ...OLD, text: 'We open at ten.' })
  reportSnapshot()
  expect(form.current.stored).toEqual(server.reply)
  // The optimistic value must not hide a later change back to the old text.
  server.reply = OLD
  // The first snapshot contained the saved text, so the remembered write was dropped. Were it
  // still there, `OLD` would pass for a late snapshot and be hidden behind "ten".
  reportSnapshot()
  expect(form.current.stored).toEqual(OLD)
})

test('a field that is cleared while another one is being saved stays unsaved', async () => {
  const { server, form, type, save } = openRecord()
  type({ title: 'Opening hours' })
  save()
  await passTime(50)
  // Typed at 50 of 100 ms. `text` is not among the fields being saved, so it remains as a change,
  // and null counts as a value of its own.
  type({ text: null })
  await passTime(50)
  expect(form.current.changes).toEqual({ text: null })
  save()
  await passTime(100)
  expect(server.reply).toEqual({ title: 'Opening hours', text: null })
})

test.each([true, false])('a newer text is replaced only if the member confirms it: %s', async (isAgreed) => {
  const { server, form, type, save } = openRecord()
  type({ text: 'We open at ten.' })
  server.reply = { ...OLD, text: 'We open at eleven.' }
  askConfirm.mockResolvedValue(isAgreed)
  const saved = save()
  // An agreed save needs two writes of 100 ms: the check stops the first, and the second goes
  // through after the answer.
  await passTime(200)
  expect(askConfirm.mock.calls).toEqual([[expect.objectContaining({ items: ['We open at eleven.'] })]])
  expect(saved.is).toBe(isAgreed)
  expect(server.reply.text).toBe(isAgreed ? 'We open at ten.' : 'We open at eleven.')
  expect([form.current.fields.text, form.current.hasChanges]).toEqual(['We open at ten.', !isAgreed])

  // The next save asks again, although the newer text is the same as before.
  type({ text: 'We open at noon.' })
  // Consent lasts for one save: the list of values that may be replaced is emptied on success, and
  // a refused value never enters it.
  server.reply = { ...OLD, text: 'We open at eleven.' }
  save()
  await passTime(200)
  expect(askConfirm).toHaveBeenCalledTimes(2)
})

test('after a lost answer, the saved text is no conflict, and later snapshots are shown', async () => {
  const { server, form, reportSnapshot, type, save } = openRecord()
  const loseAnswerTo = async (text: string) => {
    type({ text })
    server.losesAnswers = true
    save()
    await passTime(100)
    server.losesAnswers = false
    expect([server.reply.text, form.current.hasChanges]).toEqual([text, true])
  }
  await loseAnswerTo('We open at ten.')
  // The server has "ten" while the form still builds on "nine". That is no conflict, because "ten"
  // is what the previous attempt sent.
  type({ text: 'We open at noon.' })
  save()
  await passTime(100)
  expect([server.reply.text, askConfirm.mock.calls]).toEqual(['We open at noon.', []])
  reportSnapshot()

  await loseAnswerTo('We open at ten.')
  save()
  await passTime(100)
  reportSnapshot()
  // "Noon" is also the text that "ten" was typed over. A write still remembered here would take
  // this snapshot for an old one and go on showing "ten".
  server.reply = { ...OLD, text: 'We open at noon.' }
  reportSnapshot()
  expect(form.current.fields).toEqual(server.reply)
})

test('a snapshot confirms a save whose answer was lost, but not what was typed since', async () => {
  const { server, form, reportSnapshot, type, save } = openRecord()
  server.losesAnswers = true
  // The server's text comes back without the trailing space, and the save still counts as arrived.
  type({ text: 'We open at ten. ' })
  save()
  await passTime(50)
  expect(form.current.hasChanges).toBe(true)
  await passTime(50)
  expect([form.current.hasChanges, hasUnsaved('saga')]).toEqual([true, true])
  server.reply = { ...OLD, text: 'We open at ten.' }
  reportSnapshot()
  expect(form.current.hasChanges).toBe(false)
  // The draft goes only at the second check in a row that finds no tab saving. Checks run every
  // 1500 ms, so that is at 3000 ms.
  await passTime(4000)
  expect(hasUnsaved('saga')).toBe(false)

  type({ text: 'We open at noon.' })
  save()
  await passTime(100)
  // The last snapshot also says "ten", so this looks unchanged. But "noon" was sent last and may
  // have arrived, so the field has to stay a change.
  type({ text: 'We open at ten.' })
  expect(form.current.hasChanges).toBe(true)
  reportSnapshot()
  expect([form.current.fields.text, form.current.hasChanges]).toEqual(['We open at ten.', true])
})

test('text that is typed during a save stays unsaved, even if it is the old text again', async () => {
  const { server, form, onSaved, type, save } = openRecord()
  type({ title: 'Times', text: 'We open at ten.' })
  save()
  type({ text: OLD.text })
  await passTime(100)
  expect(onSaved).not.toHaveBeenCalled()
  expect([form.current.changes, form.current.fields]).toEqual([
    { text: OLD.text },
    { ...OLD, title: 'Times' },
  ])
  // What the first save wrote is now the base of the remaining change, so "nine" replaces "ten"
  // without a question.
  save()
  await passTime(100)
  expect([server.reply, askConfirm.mock.calls]).toEqual([{ ...OLD, title: 'Times' }, []])
})

test('changes that are undone before they are written are not saved', async () => {
  const { server, form, type, save } = openRecord()
  type({ text: 'We open at ten.' })
  const saved = save()
  // Comes before the write reaches its check, which then finds that the save is no longer wanted
  // and stops it without asking.
  act(() => void form.current.undo())
  await passTime(100)
  expect([server.reply, saved.is, form.current.fields]).toEqual([OLD, false, OLD])
})

test('a field that gets its old value again counts as unchanged', () => {
  const { form, type } = openRecord()
  type({ text: `${OLD.text}!`, title: 'Times' })
  type({ text: OLD.text })
  expect(form.current.changes).toEqual({ title: 'Times' })
  type({ title: OLD.title })
  expect([form.current.hasChanges, hasUnsaved('saga')]).toEqual([false, false])
})

test('going back to the old text after a lost answer is a change that still has to be saved', async () => {
  const { server, form, reportSnapshot, type, save } = openRecord()
  server.losesAnswers = true
  type({ text: 'We open at ten.' })
  save()
  await passTime(100)
  // From here nothing reaches the server, so it keeps "ten" from the first attempt while the form
  // goes back to "nine".
  server.isOffline = true
  type({ text: OLD.text })
  save()
  await passTime(100)
  reportSnapshot()
  expect([server.reply.text, form.current.fields.text]).toEqual(['We open at ten.', OLD.text])
  expect([form.current.hasChanges, hasUnsaved('saga')]).toEqual([true, true])
})
