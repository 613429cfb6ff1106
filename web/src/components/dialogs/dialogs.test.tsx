/*
 * Tests the dialogs together with the focus, since most of their rules are about where it goes and
 * who gets the keys. The first group asks questions through `askConfirm` with a mounted
 * `ConfirmHost`; the second checks `BusyButton`, alone and around a question. The rest covers
 * stacked dialogs, the first focus and the popover. `fireEvent` returns false if a handler has
 * called `preventDefault`, and several tests rely on this.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { askConfirm, type ConfirmRequest } from '../../services/confirm.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { ConfirmHost } from './ConfirmHost.tsx'
import { Dialog } from './Dialog.tsx'
import { Popover } from './Popover.tsx'

// In jsdom no element has a size, and the focus trap ignores elements without one.
beforeEach(() => {
  vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
})

afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

const button = (name: string) => screen.getByRole('button', { name })

/**
 * Returns the promise of the answer, with the question already on the page, because `act` applies
 * the state update. The promise leaves through a variable: if the callback returned it, `act`
 * would wait for the answer.
 */
function ask(request?: ConfirmRequest | string) {
  let answer = Promise.resolve(false)
  act(() => {
    answer = askConfirm(request)
  })
  return answer
}

describe('a question', () => {
  beforeEach(() => {
    render(
      <LocaleProvider>
        <ConfirmHost />
      </LocaleProvider>,
    )
  })

  test('as plain text has the default labels and no visible heading', async () => {
    const answer = ask('Delete the draft?')
    // Without a title, the heading holds the confirm label for screen readers only, and so names
    // the dialog.
    expect(screen.getByRole('alertdialog', { name: 'Confirm' }).textContent).toContain('Delete the draft?')
    expect(document.activeElement).toBe(button('Confirm'))
    expect(button('Confirm').className).toContain('bm-btn-primary')
    fireEvent.click(button('Confirm'))
    expect(await answer).toBe(true)
    expect(screen.queryByRole('alertdialog')).toBeNull()
  })

  test.each([
    ['Escape', () => fireEvent.keyDown(window, { key: 'Escape' })],
    ['the cancel button', () => fireEvent.click(button('Cancel'))],
    [
      'a press on the backdrop',
      () => fireEvent.mouseDown(document.querySelector('.bm-confirm-backdrop') as Element),
    ],
  ])('is answered no by %s', async (_, dismiss) => {
    const answer = ask({ title: 'Sure?', danger: true })
    // A press on the card itself must not dismiss the question. The buttons are still there
    // afterwards.
    fireEvent.mouseDown(screen.getByRole('alertdialog'))
    expect(button('Confirm').className).toContain('bm-btn-danger')
    dismiss()
    expect(await answer).toBe(false)
  })

  test('returns the focus after a press on the backdrop, and a key that is still held presses nothing', () => {
    // Added outside React, so `cleanup` doesn't remove it and the test has to.
    const opener = document.body.appendChild(document.createElement('button'))
    opener.focus()
    ask('Sure?')
    // `false` means that the dialog has called `preventDefault`. Otherwise, the browser would move the focus away
    // again.
    expect(fireEvent.mouseDown(document.querySelector('.bm-confirm-backdrop') as Element)).toBe(false)
    expect(document.activeElement).toBe(opener)
    // The key was held while the question closed, so its repeats are blocked. A fresh press ends
    // that, and later repeats work as usual.
    expect(fireEvent.keyDown(opener, { key: 'Enter', repeat: true })).toBe(false)
    expect(fireEvent.keyDown(opener, { key: 'Enter' })).toBe(true)
    expect(fireEvent.keyDown(opener, { key: 'Enter', repeat: true })).toBe(true)
    opener.remove()
  })

  test('that the blur of a field has asked returns the focus to the field', () => {
    render(<input onBlur={() => askConfirm('Sure?')} />)
    const field = screen.getByRole('textbox')
    field.focus()
    // The field has already lost the focus when the question opens, so the host can't just
    // remember the active element.
    act(() => field.blur())
    fireEvent.click(button('Cancel'))
    expect(document.activeElement).toBe(field)
  })

  test('is not answered by the next key of somebody who is typing', () => {
    render(<textarea />)
    screen.getByRole('textbox').focus()
    ask('Sure?')
    // The focus is on the card instead of a button, so Enter or Space presses nothing. Tab then
    // leads to the first button.
    expect(document.activeElement).toBe(screen.getByRole('alertdialog'))
    fireEvent.keyDown(document.activeElement as Element, { key: 'Tab' })
    expect(document.activeElement).toBe(button('Cancel'))
  })

  test('keeps all keys from the page, and ignores an Enter that is held', () => {
    const shortcut = vi.fn()
    // This listener stands for a shortcut of the page. It is on `document`, which the key reaches
    // after `window`.
    document.addEventListener('keydown', shortcut)
    ask('Sure?')
    // The repeat is blocked, but a fresh Enter is left to the browser, which presses the button.
    expect(fireEvent.keyDown(button('Confirm'), { key: 'Enter', repeat: true })).toBe(false)
    expect(fireEvent.keyDown(button('Confirm'), { key: 'Enter' })).toBe(true)
    // Confirm is the last button, so Tab wraps to Cancel, and Shift+Tab goes back.
    fireEvent.keyDown(button('Confirm'), { key: 'Tab' })
    expect(document.activeElement).toBe(button('Cancel'))
    fireEvent.keyDown(button('Cancel'), { key: 'Tab', shiftKey: true })
    expect(document.activeElement).toBe(button('Confirm'))
    expect(shortcut).not.toHaveBeenCalled()
    document.removeEventListener('keydown', shortcut)
  })

  test('is answered no when a newer one replaces it', async () => {
    const first = ask('First?')
    const second = ask('Second?')
    // The first promise must settle too, or its caller would wait forever.
    expect(await first).toBe(false)
    expect(screen.getByRole('alertdialog').textContent).toContain('Second?')
    fireEvent.click(button('Confirm'))
    expect(await second).toBe(true)
  })
})

test('without a mounted ConfirmHost, askConfirm uses window.confirm', async () => {
  const confirm = vi.spyOn(window, 'confirm').mockReturnValue(true)
  expect(await askConfirm({ title: 'Sure?', message: 'Delete?' })).toBe(true)
  // Only the message is passed on, not the title.
  expect(confirm).toHaveBeenCalledWith('Delete?')
})

describe('a busy button', () => {
  test('runs its action once, does not spin while a question is open, and reports a failure', async () => {
    // Replaced by the `reject` of the promise below once the question has been answered, so that
    // the test decides when the action fails.
    let finish = (_: Error) => {}
    const action = vi.fn(async () => {
      await askConfirm('Sure?')
      return new Promise((_, reject) => (finish = reject))
    })
    const onError = vi.fn()
    render(
      <LocaleProvider>
        <ConfirmHost />
        <BusyButton onClick={action} onError={onError}>
          Publish
        </BusyButton>
      </LocaleProvider>,
    )
    const isSpinning = () => button('Publish').getAttribute('aria-busy') === 'true'
    fireEvent.click(button('Publish'))
    // The first action still waits for its answer, so this click must not start another.
    fireEvent.click(button('Publish'))
    expect(action).toHaveBeenCalledOnce()
    expect(isSpinning()).toBe(false)
    // The asynchronous `act` lets the action continue after the answer, up to the promise that is
    // still open.
    await act(async () => fireEvent.click(button('Confirm')))
    expect(isSpinning()).toBe(true)
    const failure = new Error('offline')
    await act(async () => finish(failure))
    expect(onError).toHaveBeenCalledWith(failure)
    expect(isSpinning()).toBe(false)
  })

  test('that submits a form works once, and has the focus again after a question', async () => {
    const handleSubmit = vi.fn((event) => event.preventDefault())
    // Here the form decides when the button is busy, unlike above, where the button follows its
    // own action.
    const form = (busy: boolean) => (
      <LocaleProvider>
        <ConfirmHost />
        <form onSubmit={handleSubmit}>
          <BusyButton type="submit" busy={busy}>
            Save
          </BusyButton>
        </form>
      </LocaleProvider>
    )
    const { rerender } = render(form(false))
    button('Save').focus()
    fireEvent.click(button('Save'))
    rerender(form(true))
    // A busy button submits nothing, but it keeps the focus.
    fireEvent.click(button('Save'))
    expect(handleSubmit).toHaveBeenCalledOnce()
    expect(document.activeElement).toBe(button('Save'))
    ask('Replace it?')
    expect(document.activeElement).toBe(button('Confirm'))
    fireEvent.click(button('Cancel'))
    // The focus returns to the button although it is still busy.
    expect(document.activeElement).toBe(button('Save'))
  })
})

test('the newer of two dialogs gets the keys, and returns the focus when it closes', () => {
  const [closeFirst, closeSecond] = [vi.fn(), vi.fn()]
  // The second dialog comes and goes by a new render, as it would with a real parent.
  const dialogs = (hasSecond: boolean) => (
    <LocaleProvider>
      <Dialog title="First" onClose={closeFirst}>
        <button type="button">Open</button>
      </Dialog>
      {hasSecond && (
        <Dialog title="Second" onClose={closeSecond} closeLabel="Leave">
          <p tabIndex={-1}>Scrolls</p>
          <button type="button">Inside</button>
        </Dialog>
      )}
    </LocaleProvider>
  )
  const { rerender } = render(dialogs(false))
  // Focused before the second dialog opens, so this is the place to return to.
  button('Open').focus()
  rerender(dialogs(true))
  // The second dialog has no field, so its close button gets the focus.
  expect(document.activeElement).toBe(button('Leave'))
  fireEvent.keyDown(document.body, { key: 'Tab', shiftKey: true })
  fireEvent.keyDown(button('Leave'), { key: 'Tab', shiftKey: true })
  // Shift+Tab wraps from the first stop, `Leave`, to the last, `Inside`, and stays out of the
  // first dialog.
  expect(document.activeElement).toBe(button('Inside'))
  screen.getByText('Scrolls').focus()
  // `true` means that the browser moves the focus, to the button below.
  expect(fireEvent.keyDown(screen.getByText('Scrolls'), { key: 'Tab' })).toBe(true)
  fireEvent.keyDown(button('Inside'), { key: 'Escape' })
  // Only the newer dialog hears Escape. Its `onClose` is a mock, so it stays open until the next
  // render.
  expect([closeSecond.mock.calls.length, closeFirst.mock.calls.length]).toEqual([1, 0])

  rerender(dialogs(false))
  expect(document.activeElement).toBe(button('Open'))
  // With the second dialog gone, the first one gets the keys again.
  fireEvent.keyDown(button('Open'), { key: 'Escape' })
  expect(closeFirst).toHaveBeenCalledOnce()
})

test.each([
  ['in its first field', 'text', false],
  ['in a search', 'search', false],
  ['beside a search on a phone, where the keyboard would cover the choices', 'search', true],
])('a dialog puts the focus %s', (_, type, isTouch) => {
  // Gives the same answer to every media query. It has to be in place before the render, which
  // sets the focus.
  vi.stubGlobal('matchMedia', () => ({ matches: isTouch }))
  render(
    <LocaleProvider>
      <Dialog title="Lists" onClose={() => {}}>
        <input aria-label="Name" type={type} />
      </Dialog>
    </LocaleProvider>,
  )
  // On a touch screen the search is passed over, and the close button gets the focus.
  expect(document.activeElement).toBe(isTouch ? button('Close') : screen.getByLabelText('Name'))
  vi.unstubAllGlobals()
})

test('a popover closes on Escape and on a press outside, but not on a press on its own button', () => {
  const close = vi.fn()
  const popover = (open: boolean) => (
    <>
      <div>
        <button type="button">Tags</button>
        <Popover open={open} onClose={close} label="Tags">
          <button type="button">VIP</button>
        </Popover>
      </div>
      <p>Elsewhere</p>
    </>
  )
  const { rerender } = render(popover(false))
  // Gives the popover a place to return the focus to when it closes.
  button('Tags').focus()
  rerender(popover(true))
  expect(document.activeElement).toBe(button('VIP'))
  // The first press is in the popover, the second in its anchor, the `div` around the button.
  // Neither may close it.
  fireEvent.pointerDown(button('VIP'))
  fireEvent.pointerDown(button('Tags'))
  expect(close).not.toHaveBeenCalled()
  fireEvent.pointerDown(screen.getByText('Elsewhere'))
  fireEvent.keyDown(button('VIP'), { key: 'Escape' })
  // One call is from the press and one from Escape. The mock leaves the popover open, so both
  // reach it.
  expect(close).toHaveBeenCalledTimes(2)
  rerender(popover(false))
  expect(document.activeElement).toBe(button('Tags'))
})
