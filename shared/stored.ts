import { timestampMs } from './timestampMs.ts'
import { truncate } from './truncate.ts'

/** Parsers for stored documents, which can contain anything, since clients write some of them. */

export type Stored = Record<string, unknown>

export const isRecord = (value: unknown): value is Stored =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const toRecord = (value: unknown): Stored => (isRecord(value) ? value : {})
export const toList = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

/** Also accepts a number, and converts it to a text. */
export const parseText = (value: unknown): string | undefined =>
  typeof value === 'string' || Number.isFinite(value) ? String(value) : undefined

export const parseTextOrEmpty = (value: unknown): string => parseText(value) ?? ''

export const parseNonEmptyText = (value: unknown): string | undefined => parseText(value) || undefined

/** Also accepts a number that is stored as a text. */
export function parseNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return Number.isFinite(number) ? (number as number) : undefined
}

/** Ids that the database rejects. */
const INVALID_ID = /\/|^(?:\.\.?|__.*__)$/s

/** Also rejects names that every object inherits, such as "constructor". */
export function parseId(value: unknown): string | undefined {
  const id = parseText(value)
  return id && !INVALID_ID.test(id) && !(id in {}) ? id : undefined
}

export const parseIds = (value: unknown): string[] => [...new Set(parseList(value, parseId))]

export const parseBoolean = (value: unknown): boolean | undefined =>
  typeof value === 'boolean' ? value : undefined

export function parseDate(value: unknown): Date | undefined {
  const milliseconds = timestampMs(value)
  return milliseconds ? new Date(milliseconds) : undefined
}

export const parseOption = <const Option>(value: unknown, options: readonly Option[]): Option | undefined =>
  options.find((option) => option === value)

export const parseList = <Item>(value: unknown, parse: (entry: unknown) => Item | undefined): Item[] =>
  toList(value).flatMap((entry) => parse(entry) ?? [])

export const parseTexts = (value: unknown): string[] => parseList(value, parseText)

export const parseMap = <Item>(
  value: unknown,
  parse: (entry: unknown) => Item | undefined,
): Record<string, Item> =>
  Object.fromEntries(
    Object.entries(toRecord(value)).flatMap(([key, entry]) => {
      const item = parse(entry)
      return item === undefined ? [] : [[key, item]]
    }),
  )

export type FieldParsers<Item> = { [Field in keyof Item]-?: (value: unknown, stored: Stored) => Item[Field] }

/** Fields without a parser stay as they are. Fields for which the parser returns undefined are removed. */
export function createNormalizer<Item>(parsers: FieldParsers<Item>): (stored: unknown) => Item {
  const entries = Object.entries<(value: unknown, stored: Stored) => unknown>(parsers)
  return (stored) => {
    const source = toRecord(stored)
    const record = { ...source }
    for (const [field, parse] of entries) {
      const value = parse(source[field], source)
      if (value === undefined) delete record[field]
      else record[field] = value
    }
    return record as Item
  }
}

export function createDocumentNormalizer<Item extends { id: string }>(
  parsers: FieldParsers<Omit<Item, 'id'>>,
): (stored: unknown, id: string) => Item {
  const normalize = createNormalizer(parsers)
  return (stored, id) => ({ ...normalize(stored), id }) as Item
}

/** Unlike `parseText`, returns an empty text for a number. */
export const trimTo = (value: unknown, max: number): string =>
  typeof value === 'string' ? truncate(value.trim(), max) : ''

export const parseShortTexts = (value: unknown, max: number): string[] =>
  parseList(value, (entry) => trimTo(entry, max) || undefined)

/** Unlike `parseNumber`, returns the fallback for a number that is stored as a text. */
export const parseInteger = (value: unknown, min: number, max: number, fallback: number): number =>
  typeof value === 'number' && Number.isInteger(value) && value >= min && value <= max ? value : fallback
