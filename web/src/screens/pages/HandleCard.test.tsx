/*
 * Tests HandleCard with its real form, where only the call that saves the handle is mocked. The
 * handle is a prop, so rerender stands for the new value arriving from outside.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import '../../i18n/pagesTexts.ts'
import { HandleCard } from './HandleCard.tsx'

/**
 * Vitest moves vi.mock above the imports, so the function its factory uses must be hoisted as
 * well.
 */
const { setPagesHandle } = vi.hoisted(() => ({ setPagesHandle: vi.fn() }))
vi.mock('../../data/pages/pages.ts', () => ({ setPagesHandle }))

afterEach(cleanup)

const card = (handle: string) => <HandleCard wsId="w1" handle={handle} hasBioPage canEdit />
const field = () => screen.queryByRole<HTMLInputElement>('textbox', { name: 'Your address' })
const type = (value: string) => fireEvent.change(field() as HTMLElement, { target: { value } })
const press = (name: string) => act(async () => screen.getByRole('button', { name }).click())

test('a refused address can be corrected, and the form closes with the new one', async () => {
  const { rerender } = render(card(''), { wrapper: LocaleProvider })
  type('@Salong Saga')
  expect(field()?.value).toBe('@Salong Saga')
  // Only the next call rejects. The later ones return undefined, which counts as saved.
  setPagesHandle.mockRejectedValueOnce(new Error('Somebody else has this address.'))
  await press('Save address')
  expect(screen.getByRole('alert').textContent).toBe('Somebody else has this address.')
  expect(setPagesHandle).toHaveBeenCalledWith({ wsId: 'w1', handle: 'salong-saga' })

  await press('Save address')
  expect(screen.queryByRole('alert')).toBeNull()
  rerender(card('salong-saga'))
  expect(field()).toBeNull()
  await press('Change')
  // The handle stays the same here, so no new prop closes the form. Only onClose can.
  await press('Save address')
  expect(field()).toBeNull()
})

test('what was typed is dropped by Cancel, and when another member changes the address', async () => {
  const { rerender } = render(card('first'), { wrapper: LocaleProvider })
  await press('Change')
  type('mine')
  await press('Cancel')
  await press('Change')
  expect(field()?.value).toBe('first')
  type('mine')
  // The form was opened for 'first', which no longer equals the handle, so it closes without a
  // press.
  rerender(card('second'))
  expect(field()).toBeNull()
  await press('Change')
  expect(field()?.value).toBe('second')
})
