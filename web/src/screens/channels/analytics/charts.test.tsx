/*
 * Renders both charts into a test DOM and checks the SVG they produce. Most positions are compared
 * as ratios, not pixels, so the tests don't depend on margins or the drawn width. The last test
 * replaces the browser's width measurement to control when a chart learns its size.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { BarChart } from './BarChart.tsx'
import { LineChart } from './LineChart.tsx'

// Stubs and spies are undone after each test, or the fake `ResizeObserver` and the zero width
// would carry over to later ones.
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const DAY = 86_400_000
/**
 * One point per day with rising values, starting at 100. `x` is the label and `t` the time in
 * milliseconds.
 */
const days = (count: number) =>
  Array.from({ length: count }, (_, n) => ({ x: `Day ${n}`, t: n * DAY, y: 100 + n }))
const queryAll = (selector: string) => [...document.querySelectorAll(selector)]
const svgTexts = () => queryAll('svg text').map((text) => text.textContent)

test('a line needs two values', () => {
  // The null doesn't count, so this is one value, and the text from `empty` takes the place of the
  // chart.
  render(<LineChart points={[{ x: 'Mon', y: null }, ...days(1)]} empty="Wait" />)
  expect(screen.getByText('Wait')).toBeTruthy()
  expect(screen.queryByRole('img')).toBeNull()
})

test('missing days show as a wider gap, and a missing value is left out', () => {
  const [first, second, third] = days(9)
  const points = [first, second, third, { x: 'Day 8', t: 8 * DAY, y: 104 }].filter(
    (point) => point !== undefined,
  )
  const listXPositions = () =>
    (queryAll('polyline')[0]?.getAttribute('points') ?? '')
      .split(' ')
      .map((point) => Number.parseFloat(point))
  const { rerender } = render(<LineChart points={points} />)
  // The points are days 0, 1, 2 and 8. The third position is skipped, and the distance from day 0
  // to day 8 must be 8 times that of one day.
  const [a = 0, b = 0, , d = 0] = listXPositions()
  expect((d - a) / (b - a)).toBeCloseTo(8, 1)

  // Without `t`, points are spaced by their index. The null at index 1 leaves the indexes 0, 2 and
  // 3, so the first gap is twice the second.
  rerender(<LineChart points={points.map(({ x, y }, index) => ({ x, y: index === 1 ? null : y }))} />)
  const [e = 0, f = 0, g = 0] = listXPositions()
  expect(listXPositions()).toHaveLength(3)
  expect((f - e) / (g - f)).toBeCloseTo(2, 1)
})

test('a line with more than 60 points has no dots', () => {
  const { rerender } = render(<LineChart points={days(60)} />)
  expect(queryAll('circle')).toHaveLength(60)
  rerender(<LineChart points={days(61)} />)
  expect(queryAll('circle')).toHaveLength(0)
})

test('the first of the largest bars is highlighted, but none if all are zero', () => {
  const bars = [2, 5, 5].map((value) => ({ label: `${value}.`, value }))
  const { rerender } = render(<BarChart bars={bars} />)
  expect(queryAll('g').map((bar) => bar.matches('.bm-chart-best'))).toEqual([false, true, false])
  // A value of 0 and a missing value both give no bar, but their labels remain.
  rerender(<BarChart bars={[{ label: 'a', value: 0 }, { label: 'b' }]} />)
  expect(queryAll('.bm-chart-best, .bm-chart-bar')).toHaveLength(0)
  expect(svgTexts()).toEqual(['a', 'b'])
})

test('the labels of a few bars are shortened, and of many labels only some are shown', () => {
  const bars = (count: number) =>
    Array.from({ length: count }, () => ({ label: 'Behind the scenes', value: 0 }))
  const { rerender } = render(<BarChart bars={bars(8)} />)
  // Up to 8 bars keep all labels, cut to 9 characters and an ellipsis. With 9 bars the labels are
  // whole again, but just 5 remain, as when every other one is shown.
  expect(svgTexts()).toEqual(Array(8).fill('Behind th…'))
  rerender(<BarChart bars={bars(9)} />)
  expect(svgTexts()).toEqual(Array(5).fill('Behind the scenes'))
})

test('a chart has its height before its width is known, and is redrawn when the width changes', () => {
  // A width of 0 stands for a box that hasn't been laid out, so the chart has to wait for the
  // observer.
  vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(0)
  // Replaced by the chart's own callback when it creates its observer. The test can then report a
  // width whenever it likes.
  let measure = (_: { contentRect: { width: number } }[]) => {}
  const disconnect = vi.fn()
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(callback: typeof measure) {
        measure = callback
      }
      observe() {}
      disconnect = disconnect
    },
  )
  const { container, unmount } = render(<LineChart points={days(3)} height={160} />)
  const box = container.firstElementChild as HTMLElement
  expect([box.style.height, box.childElementCount]).toEqual(['160px', 0])
  // `act` applies the state update before the check. The fraction of 320.4 must not reach the
  // SVG's width.
  act(() => measure([{ contentRect: { width: 320.4 } }]))
  expect(screen.getByRole('img').getAttribute('width')).toBe('320')
  unmount()
  expect(disconnect).toHaveBeenCalledOnce()
})
