// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import type { MouseEvent } from 'react'
import { expect, test, vi } from 'vitest'
import { useScrollAnchoring } from './useScrollAnchoring.ts'

test('a click just after the rows have moved is meant for the row that was there before', () => {
  const scroller = document.body.appendChild(document.createElement('div'))
  scroller.style.overflowY = 'auto'
  const list = scroller.appendChild(document.createElement('ul'))
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000)
  const show = (order: string) => {
    const rows = [...order].map((id, index) => {
      const row = document.createElement('li')
      row.dataset.row = id
      Object.defineProperty(row, 'offsetTop', { value: index * 50 })
      return row
    })
    list.replaceChildren(...rows)
    return order
  }
  const { result, rerender } = renderHook((order) => useScrollAnchoring({ current: list }, order), {
    initialProps: show('abc'),
  })
  const findRowAt = (clientY: number, detail = 1) => result.current({ clientY, detail } as MouseEvent)

  rerender(show('cab'))
  now.mockReturnValue(1300)
  expect([findRowAt(10), findRowAt(60), findRowAt(140)]).toEqual(['a', 'b', 'c'])
  expect(findRowAt(10, 0)).toBeUndefined()
  now.mockReturnValue(1500)
  expect(findRowAt(10)).toBeUndefined()
})
