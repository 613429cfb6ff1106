/**
 * Gives `danger` from the threshold upwards, and `undefined` below it or when either number is
 * missing.
 */
export type Tone = 'ok' | 'warn' | 'danger'

export const thresholdTone = (value?: number, threshold?: number): Tone | undefined =>
  value !== undefined && threshold !== undefined && value >= threshold ? 'danger' : undefined
