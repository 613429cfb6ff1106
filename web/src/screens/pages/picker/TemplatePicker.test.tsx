/*
 * Tests the template picker through its buttons, with `onCreate` mocked: once it fails, and once
 * it never finishes.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { type ComponentProps, useState } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import '../../../i18n/pagesTexts.ts'
import { TemplatePicker } from './TemplatePicker.tsx'

afterEach(cleanup)

type PickerProps = ComponentProps<typeof TemplatePicker>

/**
 * Holds the open state as a parent would, so that closing really unmounts the picker.
 */
function Opened(props: Pick<PickerProps, 'onCreate' | 'kit'>) {
  const [isOpen, setOpen] = useState(true)
  return (
    isOpen && <TemplatePicker {...props} kind="landing" brandName="Saga" onClose={() => setOpen(false)} />
  )
}

/**
 * The router starts at the window's own path, so that the two agree.
 */
const open = (props: Pick<PickerProps, 'onCreate' | 'kit'>) =>
  render(
    <LocaleProvider>
      <MemoryRouter initialEntries={[window.location.pathname]}>
        <Opened {...props} />
      </MemoryRouter>
    </LocaleProvider>,
  )

const button = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * The asynchronous `act` also lets promises started by the click settle before the test goes on.
 */
const press = (name: string | RegExp) => act(async () => void fireEvent.click(button(name)))

test('a failure shows its reason and keeps the choice', async () => {
  const onCreate = vi.fn<PickerProps['onCreate']>().mockRejectedValue(new Error('No more pages today.'))
  open({ onCreate, kit: { accent: '#aa0000' } })
  // The first landing template is selected from the start. The pattern matches only the beginning,
  // as the button's name also contains the hint.
  expect(button(/^Class or event/).getAttribute('aria-pressed')).toBe('true')
  await press(/^Newsletter/)
  // The kit has an accent, so the box was ticked. This click clears it, hence the `false` below.
  fireEvent.click(screen.getByRole('checkbox', { name: 'Use my brand colours' }))
  await press('Use this template')
  expect(onCreate).toHaveBeenCalledWith('newsletter', false, expect.any(Function))
  expect(screen.getByRole('alert').textContent).toBe('No more pages today.')
  expect(button(/^Newsletter/).getAttribute('aria-pressed')).toBe('true')
})

test('closing the dialog while a page is created keeps the page from opening', async () => {
  // Never settles, so the page is still being created when the dialog closes.
  const onCreate = vi.fn<PickerProps['onCreate']>(() => new Promise(() => {}))
  open({ onCreate })
  expect(screen.getByRole('checkbox')).toHaveProperty('disabled', true)
  await press('Use this template')
  const [, useBrand, isStillHere] = onCreate.mock.lastCall ?? []
  expect([useBrand, isStillHere?.()]).toEqual([false, true])
  await press('Close')
  expect(screen.queryByRole('dialog')).toBeNull()
  // The path is still the same. Closing the dialog is enough to make this false.
  expect(isStillHere?.()).toBe(false)
})
