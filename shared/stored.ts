import { startOf } from './cutText.ts'
import { timestampMs } from './timestampMs.ts'

/**
 * Reading documents that may hold anything, since older clients, the backend and others write them too. Each
 * reader gives undefined (or an empty list or map) for a value that holds nothing of its kind.
 */

export type Stored = Record<string, unknown>

export const isRecord = (value: unknown): value is Stored =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const recordOf = (value: unknown): Stored => (isRecord(value) ? value : {})
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

/** Exactly as it is stored; a number reads as its digits. */
export const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' || Number.isFinite(value) ? String(value) : undefined

/** The same where no text is an empty one. */
export const plainTextOf = (value: unknown): string => textOf(value) ?? ''

/** The same where an empty text is none. */
export const filledTextOf = (value: unknown): string | undefined => textOf(value) || undefined

/** A number, or a text that says one. */
export function numberOf(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return Number.isFinite(number) ? (number as number) : undefined
}

/** What the database takes for no document's id, and its client library falls over. */
const NO_ID = /\/|^(?:\.\.?|__.*__)$/s

/** A document's id. One such as "constructor", which every object seems to have, is none. */
export function idOf(value: unknown): string | undefined {
  const id = textOf(value)
  return id && !NO_ID.test(id) && !(id in {}) ? id : undefined
}

/** Each once. */
export const idsOf = (value: unknown): string[] => [...new Set(itemsOf(value, idOf))]

export const flagOf = (value: unknown): boolean | undefined =>
  typeof value === 'boolean' ? value : undefined

export function timeOf(value: unknown): Date | undefined {
  const milliseconds = timestampMs(value)
  return milliseconds ? new Date(milliseconds) : undefined
}

export const oneOf = <const Option>(value: unknown, options: readonly Option[]): Option | undefined =>
  options.find((option) => option === value)

/** The entries that `read` can make something of. */
export const itemsOf = <Item>(value: unknown, read: (entry: unknown) => Item | undefined): Item[] =>
  listOf(value).flatMap((entry) => read(entry) ?? [])

export const textsOf = (value: unknown): string[] => itemsOf(value, textOf)

export const mapOf = <Item>(
  value: unknown,
  read: (entry: unknown) => Item | undefined,
): Record<string, Item> =>
  Object.fromEntries(
    Object.entries(recordOf(value)).flatMap(([key, entry]) => {
      const item = read(entry)
      return item === undefined ? [] : [[key, item]]
    }),
  )

/** One reader for every field; it may look at the whole record. */
export type FieldReaders<Item> = { [Field in keyof Item]-?: (value: unknown, stored: Stored) => Item[Field] }

/**
 * Makes a record's normaliser. Fields that it has no reader for stay as they are; a field whose value can't be
 * read is left out.
 */
export function normalizer<Item>(readers: FieldReaders<Item>): (stored: unknown) => Item {
  const entries = Object.entries<(value: unknown, stored: Stored) => unknown>(readers)
  return (stored) => {
    const source = recordOf(stored)
    const record = { ...source }
    for (const [field, read] of entries) {
      const value = read(source[field], source)
      if (value === undefined) delete record[field]
      else record[field] = value
    }
    return record as Item
  }
}

/** The same for a document, which gets its id beside its fields. */
export function documentNormalizer<Item extends { id: string }>(
  readers: FieldReaders<Omit<Item, 'id'>>,
): (stored: unknown, id: string) => Item {
  const normalize = normalizer(readers)
  return (stored, id) => ({ ...normalize(stored), id }) as Item
}

/** Trimmed, then cut; anything that is no text is empty, also a number. */
export const shortTextOf = (value: unknown, max: number): string =>
  typeof value === 'string' ? startOf(value.trim(), max) : ''

export const shortTextsOf = (value: unknown, max: number): string[] =>
  itemsOf(value, (entry) => shortTextOf(entry, max) || undefined)

/** A text that says a number is none. */
export const wholeNumberOf = (value: unknown, min: number, max: number, fallback: number): number =>
  typeof value === 'number' && Number.isInteger(value) && value >= min && value <= max ? value : fallback
