/*
 * Tests `useFormDraft` on fake timers, with drafts in the browser's storage. All forms opened by
 * `openForm` share the name `tag`, so a test plays closing and coming back by calling `cleanup`
 * and then `openForm` again. `save` starts a save without waiting for it, and `passTime` moves the
 * clock to the moment at which its outcome is checked. `afterEach` clears the storage, as a draft
 * would otherwise turn up in the next test.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hasUnsaved, readUnsaved, submittedPath, unsavedNames, wipeUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { useFormDraft } from './useFormDraft.ts'

vi.mock('../../context/AuthContext.tsx')

beforeEach(() => void vi.useFakeTimers())

afterEach(() => {
  // First, because a form with `deleteOnLeave` looks at the stored drafts when it unmounts.
  cleanup()
  vi.useRealTimers()
  localStorage.clear()
})

type Form = ReturnType<typeof openForm>
const openForm = (options = {}) => renderHook(() => useFormDraft('tag', { name: '' }, options)).result

const typeInto = (form: Form, name: string) => act(() => form.current.change({ name }))

const passTime = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

function save(form: Form, ...options: Parameters<Form['current']['save']>) {
  // An object, since the failure is only filled in after `save` has returned.
  const result = { failure: undefined as unknown }
  act(() => {
    form.current.save(...options).catch((failure) => Object.assign(result, { failure }))
  })
  return result
}

const INTERNAL_ERROR = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })
const CONNECTION_LOST = Object.assign(new Error('No answer'), { code: 'unavailable' })

test('typed text stays in the draft until the server has it, even if the form was closed meanwhile', async () => {
  const form = openForm({ deleteOnLeave: true })
  typeInto(form, 'VIP')
  const onSaved = vi.fn()
  save(form, () => wait(100).then(() => 'tag 1'), { onSaved })
  // Although the form has `deleteOnLeave`, the draft stays, because its save has no answer yet.
  cleanup()
  const later = openForm()
  expect(later.current.fields).toEqual({ name: 'VIP' })
  await passTime(100)
  expect([later.current.fields, hasUnsaved('saga')]).toEqual([{ name: '' }, false])
  expect(onSaved.mock.calls).toEqual([['tag 1', false]])
})

test('the draft stays if the server refuses it, or may not have received it', async () => {
  const form = openForm()
  typeInto(form, 'VIP')
  const refusal = new Error('No')
  const refused = save(form, () => Promise.reject(refusal))
  await passTime(0)
  expect([refused.failure, form.current.fields, submittedPath('saga', 'tag')]).toEqual([
    refusal,
    { name: 'VIP' },
    null,
  ])

  const ended = save(form, () => Promise.reject(INTERNAL_ERROR))
  await passTime(0)
  expect([ended.failure, form.current.fields]).toMatchObject([
    { i18n: 'error.keptUnanswered' },
    { name: 'VIP' },
  ])

  // The save gives up before 39 seconds are over, but the write goes on. It lands after 40 and
  // then still clears the draft.
  const late = save(form, () => wait(40_000))
  await passTime(39_000)
  expect([late.failure, form.current.fields]).toMatchObject([{ i18n: 'error.kept' }, { name: 'VIP' }])
  // Unlike after the refusal above, the mark stays, as the write may yet land.
  expect(submittedPath('saga', 'tag')).toBe('/')
  await passTime(1000)
  expect(form.current.fields).toEqual({ name: '' })
})

test('a retry of the same text uses the same id, and a changed text gets a new one', async () => {
  const ids: string[] = []
  const create = (form: Form, write: () => Promise<unknown>) =>
    save(form, (newId) => {
      ids.push(newId)
      return write()
    })
  const form = openForm()
  typeInto(form, 'VIP')
  create(form, () => Promise.reject(CONNECTION_LOST))
  await passTime(0)
  cleanup()
  const later = openForm()
  create(later, () => wait(100))
  // Typed while `VIP` is on its way, so it is a new text, and the save after it may not reuse the
  // id.
  typeInto(later, 'VIP 2')
  await passTime(100)
  expect(later.current.fields).toEqual({ name: 'VIP 2' })
  create(later, () => wait(100))
  await passTime(100)
  expect([later.current.fields, ids]).toEqual([{ name: '' }, [ids[0], ids[0], ids[2]]])
  expect(ids[2]).not.toBe(ids[0])
})

test('after a save, the form has the fields in `next`, and the next entry gets a new id', async () => {
  const form = renderHook(() => useFormDraft('tag', { name: '', folder: '' })).result
  const create = vi.fn((_id: string) => Promise.resolve())
  // The second `New` equals the entry before it, but that one is saved, so this is no retry.
  for (const name of ['VIP', 'New', 'New']) {
    act(() => form.current.change({ name }))
    await act(() => form.current.save(create, { next: { folder: 'Customers', name: '' } }))
    expect(form.current.fields).toEqual({ name: '', folder: 'Customers' })
  }
  expect(new Set(create.mock.calls.map(([id]) => id)).size).toBe(3)
})

test('`changeLate` still changes the draft after its form was closed, with the text that was typed since', () => {
  // Belongs to the closed form, so it has to read the typed `VIP` from the draft and not from its
  // own fields.
  const { changeLate } = openForm().current
  cleanup()
  const next = openForm()
  typeInto(next, 'VIP')
  act(() => changeLate(({ name }) => ({ name: `${name}, answered` })))
  expect(next.current.fields).toEqual({ name: 'VIP, answered' })
  cleanup()
  expect(openForm().current.fields).toEqual({ name: 'VIP, answered' })
})

test('a draft that the browser cannot store is kept in memory, until it is wiped', () => {
  const refusal = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  typeInto(openForm(), 'VIP')
  // Storing works again, yet the draft was never written, so the new form can only have it from
  // memory.
  refusal.mockRestore()
  cleanup()
  expect([openForm().current.fields, hasUnsaved('saga')]).toEqual([{ name: 'VIP' }, true])
  act(() => wipeUnsaved())
  expect(openForm().current.fields).toEqual({ name: '' })
})

test('a form that was emptied by hand leaves no draft', () => {
  const form = openForm()
  typeInto(form, 'V')
  expect(hasUnsaved('saga')).toBe(true)
  typeInto(form, '')
  expect(hasUnsaved('saga')).toBe(false)
})

test('an entry that could not be saved is kept, even if the person has begun with the next one', async () => {
  const form = openForm()
  typeInto(form, 'VIP')
  save(form, () => wait(100).then(() => Promise.reject(CONNECTION_LOST)))
  // `New` doesn't contain `VIP`, so the failed text would be gone from the draft. It therefore
  // gets one of its own, named after its id.
  typeInto(form, 'New')
  await passTime(100)
  expect(form.current.fields).toEqual({ name: 'New' })
  const [left] = unsavedNames('saga', 'sent.')
  expect(readUnsaved('saga', `sent.${left}`)).toEqual({ name: 'VIP' })
})

test('a save waits for an earlier one that is slow', async () => {
  const form = openForm()
  const arrived: string[] = []
  const saveIn = (name: string, milliseconds: number) => {
    typeInto(form, name)
    save(form, () => wait(milliseconds).then(() => arrived.push(name)))
  }
  saveIn('Blond', 2000)
  // On its own, this write would end after 100 ms, long before the first. Queued, it begins at
  // 2000 ms and ends at 2100.
  saveIn('Red', 100)
  await passTime(5000)
  expect(arrived).toEqual(['Blond', 'Red'])
})
