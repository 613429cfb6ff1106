/*
 * Renders a chart frame with two numbers and reads them in three ways: from the table, with the
 * slider and with the pointer.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { ChartFrame } from './ChartFrame.tsx'

afterEach(cleanup)

test('each number can be read by pointer and by arrow keys, and is in a table', () => {
  const readings = [
    { name: 'Mon', text: '12.3', hint: '3 posts', x: 150 },
    { name: 'Tuesday', text: '4', x: 450 },
  ]
  // Two bands of 300 pixels fill the width of 600, so their centres are at 150 and 450.
  const size = { width: 600, height: 160, markWidth: 300 }
  render(
    <ChartFrame boxRef={() => {}} {...size} color="" label="By weekday" readings={readings}>
      <g />
    </ChartFrame>,
  )
  expect(screen.getByRole('table', { name: 'By weekday' }).textContent).toBe(
    'By weekdayMon12.3 (3 posts)Tuesday4',
  )
  const slider = screen.getByRole('slider', { name: 'By weekday' })
  const read = () => document.querySelector('.bm-chart-value')?.textContent

  // Focus alone selects the last number.
  act(() => slider.focus())
  expect(read()).toBe('Tuesday: 4')
  fireEvent.change(slider, { target: { value: 0 } })
  expect([read(), slider.getAttribute('aria-valuetext')]).toEqual(Array(2).fill('Mon: 12.3 (3 posts)'))
  act(() => slider.blur())
  expect(read()).toBeUndefined()

  const reader = slider.parentElement as HTMLElement
  // In jsdom the reader starts at 0, so 590 is 140 from Tuesday and 440 from Mon.
  fireEvent.pointerMove(reader, { clientX: 590 })
  expect(read()).toBe('Tuesday: 4')
})
