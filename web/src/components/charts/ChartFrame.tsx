import type { CSSProperties, ReactNode, RefCallback } from 'react'
import { ChartReader } from './ChartReader.tsx'
import { type Reading, withHint } from './reading.ts'
import './charts.css'

export interface ChartLook {
  /** A brand's own colour will do: it is shown so that it can be seen by day and by night. */
  color?: string
  height?: number
  /** The chart's name. */
  label?: string
}

interface ChartFrameProps extends Required<ChartLook> {
  boxRef: RefCallback<HTMLElement>
  width: number
  readings: Reading[]
  /** How wide the mark is that shows which number is read. */
  markWidth: number
  children: ReactNode
}

/** The box of a chart: its drawing, what reads it out, and its numbers as a table for who can't see it. */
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
