export type Tone = 'ok' | 'warn' | 'danger'

export const thresholdTone = (value?: number, line?: number): Tone | undefined =>
  value !== undefined && line !== undefined && value >= line ? 'danger' : undefined
