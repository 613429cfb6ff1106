/*
 * Renders the link popover inside its locale provider, submits a typed address and checks what
 * reaches `onApply`.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import '../../../../i18n/mailTexts.ts'
import { LinkPrompt } from './LinkPrompt.tsx'

afterEach(cleanup)

// An expected `undefined` means that nothing may be applied. The empty string is a result of its
// own, since a blank input removes the link.
test.each([
  ['saga.se', 'https://saga.se', null],
  [' ', '', null],
  ['javascript:alert(1)', undefined, /^That is no address/],
  [`https://saga.se/?q=${'a'.repeat(2000)}`, undefined, /too long/],
])('a typed link is applied in full or refused (%#)', (typed, applied, error) => {
  const onApply = vi.fn()
  render(<LinkPrompt href="https://old.se" onApply={onApply} onClose={vi.fn()} />, {
    wrapper: LocaleProvider,
  })
  fireEvent.change(screen.getByLabelText('Link to'), { target: { value: typed } })
  fireEvent.click(screen.getByRole('button', { name: 'Apply' }))
  // Comparing the whole list of calls also catches a link that is applied twice.
  expect(onApply.mock.calls).toEqual(applied === undefined ? [] : [[applied]])
  if (error) expect(screen.getByRole('alert').textContent).toMatch(error)
})
