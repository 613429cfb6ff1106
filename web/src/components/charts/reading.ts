/** One number of a chart, and where it stands. */
export interface Reading {
  name: string
  text: string
  hint?: string
  x: number
  /** Where a line has its point. */
  y?: number
}

export const withHint = (text: string, hint?: string): string => (hint ? `${text} (${hint})` : text)
