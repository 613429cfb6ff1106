// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useForm } from './useForm.ts'

const STORED = { name: 'Saga', city: 'Umeå' }

function openForm() {
  const { result, rerender } = renderHook((stored: typeof STORED) => useForm(stored), {
    initialProps: STORED,
  })
  // Read anew on each call, because a rendering replaces `result.current`.
  return { form: () => result.current, rerender }
}

test('only changed fields are saved, and the others follow the record', async () => {
  const { form, rerender } = openForm()
  act(() => form().change({ name: 'Saga hair', city: 'Luleå' }))
  // `Umeå` is the stored value again, so the city is no longer a change, and `Piteå` shows from
  // the record.
  act(() => form().change({ city: 'Umeå' }))
  rerender({ name: 'Saga salon', city: 'Piteå' })
  const write = vi.fn().mockResolvedValue(undefined)
  await act(() => form().save(write))
  expect(write).toHaveBeenCalledWith({ name: 'Saga hair' })
  expect(form().fields).toEqual({ name: 'Saga hair', city: 'Piteå' })

  // Once the record differs from what it was at the save, it counts again, even with a name other
  // than the saved one.
  for (const name of ['Saga hair', 'Saga salon']) {
    rerender({ name, city: 'Piteå' })
    expect(form().fields.name).toBe(name)
  }
})

test('what is typed during a save stays, and a refused save keeps everything', async () => {
  const { form } = openForm()
  act(() => form().change({ name: 'A', city: 'B' }))
  await act(async () => {
    const saved = form().save(() => Promise.resolve())
    // `A` and `B` are already on their way, so only `Ab` is left as a change.
    form().change({ name: 'Ab' })
    await saved
  })
  expect(form()).toMatchObject({ fields: { name: 'Ab', city: 'B' }, hasChanges: true })
  await act(() => expect(form().save(() => Promise.reject(new Error('No')))).rejects.toThrow('No'))
  expect(form()).toMatchObject({ fields: { name: 'Ab', city: 'B' }, hasChanges: true })
})

test('what was saved stays on the screen until the record has it, also after several saves', async () => {
  vi.useFakeTimers()
  const { form } = openForm()
  for (const name of ['First', 'Second', 'Second']) {
    act(() => form().change({ name }))
    await act(() => form().save(() => Promise.resolve()))
    // Shorter than the 5000 ms for which saved values are kept, so the timer of one save fires
    // during the next round and must not remove its values.
    act(() => void vi.advanceTimersByTime(3000))
    expect(form()).toMatchObject({ fields: { name }, hasChanges: false })
  }
  vi.useRealTimers()
})
