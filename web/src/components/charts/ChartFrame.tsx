/*
 * Puts a drawing into a box with everything needed to read its numbers. The same `readings` go to
 * `ChartReader`, for the pointer and the arrow keys, and to a table for screen readers. The caller
 * supplies the drawing as `children` and the width.
 */
import type { CSSProperties, ReactNode, RefCallback } from 'react'
import { ChartReader } from './ChartReader.tsx'
import { type ChartValue, withHint } from './chartValue.ts'
import './charts.css'

export interface ChartOptions {
  /** Any colour, such as Instagram's. Its lightness is adapted to the light and the dark theme. */
  color?: string
  height?: number
  label?: string
}

interface ChartFrameProps extends Required<ChartOptions> {
  boxRef: RefCallback<HTMLElement>
  width: number
  /**
   * Each `x` must be unique, because it is the key of the table row.
   */
  readings: ChartValue[]
  /** The width in pixels of the band that marks the selected number. */
  markWidth: number
  children: ReactNode
}

/**
 * At width 0 only the outer box is rendered. It still receives `boxRef`, so the caller has an
 * element to work with.
 */
export function ChartFrame(props: ChartFrameProps) {
  const { color, height, label, boxRef, width, readings, markWidth, children } = props
  return (
    <div className="bm-chart" ref={boxRef} style={{ height, '--chart-color': color } as CSSProperties}>
      {width > 0 && (
        <>
          <svg width={width} height={height} role="img" aria-label={label}>
            {children}
          </svg>
          <ChartReader label={label} width={width} readings={readings} markWidth={markWidth} />
          <div className="bm-sr-only">
            <table>
              <caption>{label}</caption>
              <tbody>
                {readings.map(({ name, text, hint, x }) => (
                  <tr key={x}>
                    <th scope="row">{name}</th>
                    <td>{withHint(text, hint)}</td>
                  </tr>
                ))}
              </tbody>
            </table>
          </div>
        </>
      )}
    </div>
  )
}
