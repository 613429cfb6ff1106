export type Tone = 'ok' | 'warn' | 'danger'

/** Red from the line on, where there is one. */
export const thresholdTone = (value?: number, line?: number): Tone | undefined =>
  value !== undefined && line !== undefined && value >= line ? 'danger' : undefined
