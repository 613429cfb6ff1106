// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useForm } from './useForm.ts'

const STORED = { name: 'Saga', city: 'Umeå' }

function openForm() {
  const { result, rerender } = renderHook((stored: typeof STORED) => useForm(stored), {
    initialProps: STORED,
  })
  return { form: () => result.current, rerender }
}

test('only changed fields are saved, and the others follow the record', async () => {
  const { form, rerender } = openForm()
  act(() => form().change({ name: 'Saga hair', city: 'Luleå' }))
  act(() => form().change({ city: 'Umeå' }))
  rerender({ name: 'Saga salon', city: 'Piteå' })
  const write = vi.fn().mockResolvedValue(undefined)
  await act(() => form().save(write))
  expect(write).toHaveBeenCalledWith({ name: 'Saga hair' })
  expect(form().fields).toEqual({ name: 'Saga hair', city: 'Piteå' })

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
    form().change({ name: 'Ab' })
    await saved
  })
  expect(form()).toMatchObject({ fields: { name: 'Ab', city: 'B' }, hasChanges: true })
  await act(() => expect(form().save(() => Promise.reject(new Error('No')))).rejects.toThrow('No'))
  expect(form()).toMatchObject({ fields: { name: 'Ab', city: 'B' }, hasChanges: true })
})
