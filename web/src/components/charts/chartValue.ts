/** One number of a chart, and its position in the drawing in pixels. */
export interface ChartValue {
  name: string
  text: string
  hint?: string
  x: number
  /** Only in a line chart, which marks the point. */
  y?: number
}

export const withHint = (text: string, hint?: string): string => (hint ? `${text} (${hint})` : text)
