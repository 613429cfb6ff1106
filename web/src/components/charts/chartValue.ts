/** One number of a chart, and its position in the drawing in pixels. */
export interface ChartValue {
  name: string
  text: string
  hint?: string
  x: number
  /** Only line charts have it. They mark the point of the selected value. */
  y?: number
}

export const withHint = (text: string, hint?: string): string => (hint ? `${text} (${hint})` : text)
