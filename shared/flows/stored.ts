/** Reading values out of documents that may hold anything. */

export type Stored = Record<string, unknown>

/**
 * `typeof` gives 'object' for null and for lists too, so both are excluded by hand.
 */
export const isRecord = (value: unknown): value is Stored =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const recordOf = (value: unknown): Stored => (isRecord(value) ? value : {})
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

/** Trimmed, then cut; anything that is no text is empty. */
export const textOf = (value: unknown, max: number): string =>
  typeof value === 'string' ? value.trim().slice(0, max) : ''

/**
 * Items are trimmed before the empty ones are dropped: [' a ', 3, ' '] gives ['a'].
 */
export const textsOf = (value: unknown, max: number): string[] =>
  listOf(value)
    .map((one) => textOf(one, max))
    .filter(Boolean)

export function wholeNumberOf(value: unknown, min: number, max: number, fallback: number): number {
  // A number out of range gives the fallback, not the nearest limit: 12 with 1 to 10 and fallback
  // 5 gives 5. Numeric strings also give the fallback.
  return Number.isInteger(value) && (value as number) >= min && (value as number) <= max
    ? (value as number)
    : fallback
}

export function oneOf<const Options extends readonly unknown[]>(
  value: unknown,
  options: Options,
): Options[number] | null {
  return options.includes(value) ? value : null
}
