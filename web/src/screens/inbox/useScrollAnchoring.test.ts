// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useScrollAnchoring } from './useScrollAnchoring.ts'

// The test supplies the layout itself, because jsdom computes none: rows are 50 px high and the
// visible area is 100 px.
test('new rows above the visible ones are scrolled past, except at the top of the list', () => {
  const scroller = document.body.appendChild(document.createElement('div'))
  scroller.style.overflowY = 'auto'
  const list = scroller.appendChild(document.createElement('ul'))
  Object.defineProperty(scroller, 'clientHeight', { value: 100 })
  // The list moves up by as much as the scroller has scrolled.
  list.getBoundingClientRect = () => new DOMRect(0, -scroller.scrollTop)
  const show = (order: string) => {
    const rows = [...order].map((id, index) => {
      const row = document.createElement('li')
      row.dataset.row = id
      Object.defineProperty(row, 'offsetTop', { value: index * 50 })
      return row
    })
    list.replaceChildren(...rows)
    // The rows are in the document before the hook runs, since `show` is evaluated first.
    return order
  }
  const { rerender } = renderHook((order) => useScrollAnchoring({ current: list }, order), {
    initialProps: show('abcdef'),
  })
  rerender(show('xabcdef'))
  expect(scroller.scrollTop).toBe(0)
  // From 100 to 200, the rows b, c and d are visible. The new row y moves each down by 50, so the
  // median is 50 and the position becomes 150.
  scroller.scrollTop = 100
  rerender(show('yxabcdef'))
  expect(scroller.scrollTop).toBe(150)
})
