import { type PointerEvent, useRef, useState } from 'react'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { type ChartValue, withHint } from './chartValue.ts'

interface ChartReaderProps {
  label: string
  width: number
  readings: ChartValue[]
  markWidth: number
}

/** Shows the number that is selected with the pointer or the arrow keys. */
export function ChartReader({ label, width, readings, markWidth }: ChartReaderProps) {
  const [index, setIndex] = useState<number | null>(null)
  const slider = useRef<HTMLInputElement>(null)
  const last = readings.length - 1
  const reading = index === null ? undefined : readings[index]
  const announced = readings[Math.min(index ?? last, last)]

  function handlePointer(event: PointerEvent) {
    const x = event.clientX - event.currentTarget.getBoundingClientRect().left
    setIndex(nearest(readings, x))
  }

  return (
    <label
      className="bm-chart-reader"
      onPointerDown={handlePointer}
      onPointerMove={handlePointer}
      // Focus lets the arrow keys continue from the selected number.
      onPointerUp={() => slider.current?.focus({ preventScroll: true })}
      // Keeps the focus on the slider, because its blur would deselect the number.
      onMouseDown={(event) => event.preventDefault()}
      onPointerLeave={({ pointerType }) =>
        pointerType === 'mouse' && document.activeElement !== slider.current && setIndex(null)
      }
      // The browser cancels the pointer when the finger starts to scroll the page.
      onPointerCancel={() => setIndex(null)}
    >
      {reading && <SelectedNumber reading={reading} width={width} markWidth={markWidth} />}
      <input
        ref={slider}
        type="range"
        min={0}
        max={last}
        value={index ?? last}
        aria-label={label}
        aria-valuetext={
          announced && formatNameAndValue(announced.name, withHint(announced.text, announced.hint))
        }
        onChange={(event) => setIndex(event.target.valueAsNumber)}
        onFocus={() => setIndex((current) => current ?? last)}
        onBlur={() => setIndex(null)}
      />
    </label>
  )
}

interface SelectedNumberProps {
  reading: ChartValue
  width: number
  markWidth: number
}

function SelectedNumber({ reading, width, markWidth }: SelectedNumberProps) {
  const { name, text, hint, x, y } = reading
  return (
    <>
      <span className="bm-chart-mark" style={{ left: x - markWidth / 2, width: markWidth }} />
      {y !== undefined && <span className="bm-chart-point" style={{ left: x, top: y }} />}
      {/* Shifted left in proportion to `x`, so that the label stays within the chart. */}
      <span className="bm-chart-value" style={{ left: x, translate: `${(-100 * x) / width}% 0` }}>
        {formatNameAndValue(name)}
        <b>{text}</b>
        {hint && ` (${hint})`}
      </span>
    </>
  )
}

function nearest(readings: ChartValue[], x: number): number {
  const distances = readings.map((reading) => Math.abs(reading.x - x))
  return distances.indexOf(Math.min(...distances))
}
