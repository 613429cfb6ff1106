/*
 * Tests small interface pieces through what they render or return: brand marks, help paths, faces,
 * extension slots, outbound links and a select that acts on a key. Pure functions are called
 * directly, components are rendered into a test page. `cleanup` removes them after each test, so
 * that queries by role or text do not find what an earlier test left.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { setExtension, useExtension } from '../../services/extensionPoints.ts'
import { ActionSelect } from '../forms/ActionSelect.tsx'
import { gestureOfMessage, moodOfMessage } from '../manager/faces.ts'
import { GesturingFace } from '../manager/GesturingFace.tsx'
import { BrandMark } from './BrandMark.tsx'
import { helpPath } from './helpPath.ts'
import { OutboundLink } from './OutboundLink.tsx'

afterEach(cleanup)

// The same five letters shrink from 11px to 9px as the mark goes from 40 to 22 pixels. `toString`
// is a name that plain objects inherit, so it must still end as two letters, and an empty brand
// gets a question mark.
test.each([
  ['linkedin', 32, 'in', '12px'],
  ['email', 40, 'Email', '11px'],
  ['email', 22, 'Email', '9px'],
  ['mailerlite', 32, 'MA', '12px'],
  ['toString', 32, 'TO', '12px'],
  ['', 32, '?', '12px'],
])('the mark of "%s" at %i px has letters', (brand, size, letters, fontSize) => {
  render(<BrandMark brand={brand} size={size} title="Brand" />)
  const mark = screen.getByRole('img', { name: 'Brand' })
  expect([mark.textContent, mark.style.fontSize]).toEqual([letters, fontSize])
})

// Widths are strings, because they are read from the attribute of the `svg`.
test.each([
  ['instagram', 18, '13'],
  ['instagram', 32, '18'],
  ['facebook', 22, '22'],
])('the glyph of %s on %i px is %s px wide', (brand, size, width) => {
  const { container } = render(<BrandMark brand={brand} size={size} />)
  expect(container.querySelector('svg')?.getAttribute('width')).toBe(width)
})

// `ideas` covers the alias, and `account` a topic without a product part.
test.each([
  ['ideas', '/help/manager'],
  ['queue', '/help/brindlesocial/queue'],
  ['inbox', '/help/brindlechat/inbox'],
  ['import-contacts', '/help/brindlemail/import-contacts'],
  ['account', '/help/account'],
])('help on %s lies at %s', (topic, path) => {
  expect(helpPath(topic)).toBe(path)
})

// A pending card makes the face wait even beside a finished one. Mood and gesture are judged
// apart: a failed card beside a finished one gives the mood `done`, yet the gesture `shake`.
test.each([
  [['pending', 'done'], 'waiting', ''],
  [['running', 'done'], 'idle', ''],
  [['failed', 'done'], 'done', 'shake'],
  [['done'], 'done', 'nod'],
  [['failed'], 'idle', 'shake'],
  [[], 'idle', ''],
])('cards that are %j make the face %s', (statuses, mood, gesture) => {
  const message = { cards: statuses.map((status) => ({ status })) }
  expect([moodOfMessage(message), gestureOfMessage(message)]).toEqual([mood, gesture])
})

// The first render already has a gesture, and no class for it may appear. Only the change from
// `nod` to `shake` plays one.
test('a face plays a gesture only when the gesture changes, not when it is mounted', () => {
  const { container, rerender } = render(<GesturingFace gesture="nod" />)
  expect(container.querySelector('.bm-ruvo-nod')).toBeNull()
  rerender(<GesturingFace gesture="shake" />)
  expect(container.querySelector('.bm-ruvo-shake')).toBeTruthy()
})

const Preview = () => <p>Preview</p>

function PreviewReader() {
  const Extension = useExtension('preview')
  return Extension ? <Extension /> : <p>Coming soon</p>
}

test('an extension slot holds one component, and an unknown slot is ignored', () => {
  render(<PreviewReader />)
  // `setExtension` is called from outside React, so `act` lets the reader render again before the
  // next check.
  act(() => setExtension('unknown', Preview))
  expect(screen.queryByText('Coming soon')).toBeTruthy()
  act(() => setExtension('preview', Preview))
  expect(screen.queryByText('Preview')).toBeTruthy()
  // Without a component, the call empties the slot.
  act(() => setExtension('preview'))
  expect(screen.queryByText('Coming soon')).toBeTruthy()
})

test('an outbound link uses openExternal, unless Ctrl is pressed for a new tab', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  render(<OutboundLink href="https://a.se/">Out</OutboundLink>)
  const link = screen.getByRole('link')
  // Keeps the test page from following the link.
  link.addEventListener('click', (event) => event.preventDefault())
  // The Ctrl click has to go first, while the spy has no calls yet.
  fireEvent.click(link, { ctrlKey: true })
  expect(open).not.toHaveBeenCalled()
  fireEvent.click(link)
  expect(open).toHaveBeenCalledWith('https://a.se/', '_blank', 'noopener,noreferrer')
})

test('an ActionSelect acts on Enter, not on arrow keys, and that Enter presses nothing else', () => {
  const pick = vi.fn()
  render(
    <ActionSelect value="salon" onPick={pick}>
      <option value="salon">Salon</option>
      <option value="gym">Gym</option>
    </ActionSelect>,
  )
  const select = screen.getByRole('combobox')
  fireEvent.keyDown(select, { key: 'ArrowDown' })
  // Stands for the new value that an arrow key brings; the key event alone does not change the
  // select here.
  fireEvent.change(select, { target: { value: 'gym' } })
  expect(pick).not.toHaveBeenCalled()
  // `fireEvent` returns false when a handler has called `preventDefault`.
  expect(fireEvent.keyDown(select, { key: 'Enter' }), 'the press ends here').toBe(false)
  expect(pick.mock.calls).toEqual([['gym']])
})
