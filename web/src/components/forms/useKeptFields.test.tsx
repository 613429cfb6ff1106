/*
 * Checks what becomes of typed words when a form is left, above all before its write has ended.
 * `openForm` mounts the hook anew for the same user and form name, so one mount reaches the next
 * only through what lives outside both: localStorage and the page's memory. The tests steer how a
 * write ends, by a delay, a rejection or a promise that stays open, and then compare what a fresh
 * form shows with what `hasUnsaved` reports.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { queuedWrite } from '../../services/delivered.ts'
import { hasUnsaved, wipeUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { useKeptFields } from './useKeptFields.ts'

/**
 * `vi.mock` is lifted above the imports, so its factory can only use what `vi.hoisted` has made
 * before.
 */
const { writesKept } = vi.hoisted(() => ({ writesKept: vi.fn(async () => {}) }))
vi.mock('../../services/database.ts', () => ({ writesKept }))
vi.mock('../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'saga' } }) }))

// Every test shares one user and one form name, so a form or draft left over would turn up in the
// next test.
afterEach(() => {
  cleanup()
  localStorage.clear()
})

const openForm = () => renderHook(() => useKeptFields('tag', { name: '' }))

/** Types a name, hands its write over, and leaves before that has ended. */
async function sendAndLeave(write: Promise<unknown>) {
  const { result, unmount } = openForm()
  act(() => result.current.change({ name: 'VIP' }))
  // Read after `act`, so `fields` is the typed `VIP` and not the empty start.
  const { fields, reset, handOver } = result.current
  const ending = handOver(write, () => reset(fields))
  unmount()
  await ending
}

test('what has been handed over does not wait in the form that is opened next', async () => {
  const ending = sendAndLeave(wait(10))
  const next = openForm()
  expect(next.result.current.fields).toEqual({ name: '' })
  act(() => next.result.current.change({ name: 'New' }))
  await ending
  expect(openForm().result.current.fields).toEqual({ name: 'New' })
})

test('a reload finds what was handed over until the device has it, and then no more', async () => {
  let keep = () => {}
  writesKept.mockReturnValueOnce(new Promise((resolve) => (keep = resolve)))
  // This write never ends, so awaiting it would hang the test. Only `keep()` can settle things
  // here.
  void sendAndLeave(new Promise(() => {}))
  expect([openForm().result.current.fields, hasUnsaved('saga')]).toEqual([{ name: '' }, true])
  await vi.waitFor(() => expect(writesKept).toHaveBeenCalled())
  keep()
  await vi.waitFor(() => expect(hasUnsaved('saga')).toBe(false))
})

test('words that the server refuses are there again, also after they had waited for a connection', async () => {
  const refusal = new Error('refused')
  await expect(sendAndLeave(Promise.reject(refusal))).rejects.toBe(refusal)
  expect(openForm().result.current.fields).toEqual({ name: 'VIP' })

  // The outer promise rejects at once, `landed` only 10 ms later. In between nothing counts as
  // unsaved.
  const landed = wait(10).then(() => Promise.reject(refusal))
  await expect(sendAndLeave(Promise.reject(queuedWrite(landed)))).rejects.toMatchObject({ landed })
  expect(hasUnsaved('saga')).toBe(false)
  await vi.waitFor(() => expect(openForm().result.current.fields).toEqual({ name: 'VIP' }))
})

test('whoever is back before an operation fails gets their words then', async () => {
  const { result, unmount } = openForm()
  act(() => result.current.change({ name: 'VIP' }))
  const call = wait(10).then(() => Promise.reject(new Error('refused')))
  const ending = result.current.handOver(call, () => {}, call)
  unmount()
  const next = openForm()
  expect([next.result.current.fields, hasUnsaved('saga')]).toEqual([{ name: '' }, true])
  await act(() => expect(ending).rejects.toThrow('refused'))
  expect(next.result.current.fields).toEqual({ name: 'VIP' })
})

test('an answer that comes after its form was left lies in the form, over what was typed there since', () => {
  const { result, unmount } = openForm()
  const { changeLate } = result.current
  unmount()
  const next = openForm()
  act(() => next.result.current.change({ name: 'VIP' }))
  // `changeLate` belongs to the form that was left, yet it starts from the kept words, `VIP`, and
  // not from its own empty fields.
  act(() => changeLate(({ name }) => ({ name: `${name}, answered` })))
  expect(next.result.current.fields).toEqual({ name: 'VIP, answered' })
  next.unmount()
  expect(openForm().result.current.fields).toEqual({ name: 'VIP, answered' })
})

test('a device that keeps nothing still has the words while the page lives, until they are wiped', () => {
  const refusal = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  const { result, unmount } = openForm()
  act(() => result.current.change({ name: 'VIP' }))
  // Storage works again before the next mount, but `VIP` never got into it, so the words found
  // there come from memory.
  refusal.mockRestore()
  unmount()
  expect([openForm().result.current.fields, hasUnsaved('saga')]).toEqual([{ name: 'VIP' }, true])
  act(() => wipeUnsaved())
  expect(openForm().result.current.fields).toEqual({ name: '' })
})

test('a form that was emptied by hand keeps nothing', () => {
  const { result } = openForm()
  act(() => result.current.change({ name: 'V' }))
  expect(hasUnsaved('saga')).toBe(true)
  act(() => result.current.change({ name: '' }))
  expect(hasUnsaved('saga')).toBe(false)
})
