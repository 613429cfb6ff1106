import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import '../../i18n/pagesTexts.ts'
import { hasUnsaved } from '../../services/unsaved.ts'
import { HandleCard } from './HandleCard.tsx'

const { setPagesHandle } = vi.hoisted(() => ({ setPagesHandle: vi.fn() }))
vi.mock('../../context/AuthContext.tsx')
vi.mock('../../data/pages/pages.ts', () => ({ setPagesHandle }))

afterEach(() => {
  cleanup()
  localStorage.clear()
  setPagesHandle.mockReset()
})

const card = (handle: string, wsId = 'w1') => <HandleCard wsId={wsId} handle={handle} hasBioPage canEdit />
const field = () => screen.queryByRole<HTMLInputElement>('textbox', { name: 'Your address' })
const type = (value: string) => fireEvent.change(field() as HTMLElement, { target: { value } })
const press = (name: string) => act(async () => screen.getByRole('button', { name }).click())
const shownAddress = () => screen.queryByRole('link')?.textContent?.split('/').at(-1)

test('a refused address can be corrected, and an accepted one is shown at once', async () => {
  render(card(''), { wrapper: LocaleProvider })
  type('@Salong-Saga')
  setPagesHandle.mockRejectedValueOnce(new Error('Somebody else has this address.'))
  await press('Save address')
  expect(screen.getByRole('alert').textContent).toBe('Somebody else has this address.')
  expect(field()?.value).toBe('@salong-saga')

  setPagesHandle.mockImplementationOnce(async (_, check) => check({ handle: '' }))
  await press('Save address')
  expect(field()).toBeNull()
  expect(shownAddress()).toBe('salong-saga')
})

test('an address that was stored is no unsaved change, even if the response was lost', async () => {
  const { rerender } = render(card('', 'w2'), { wrapper: LocaleProvider })
  type('@salong-saga')
  setPagesHandle.mockRejectedValueOnce(Object.assign(new Error('No answer'), { code: 'unavailable' }))
  await press('Save address')
  expect(hasUnsaved('saga')).toBe(true)
  rerender(card('salong-saga', 'w2'))
  expect([field(), hasUnsaved('saga')]).toEqual([null, false])
})

test('when another member changes the address, the form closes unless something was typed', async () => {
  const { rerender } = render(card('first'), { wrapper: LocaleProvider })
  await press('Change')
  rerender(card('second'))
  expect(field()).toBeNull()

  await press('Change')
  type('mine')
  rerender(card('third'))
  expect(shownAddress()).toBe('third')
  expect(field()?.value).toBe('mine')
  await press('Cancel')
  await press('Change')
  expect(field()?.value).toBe('third')
})
