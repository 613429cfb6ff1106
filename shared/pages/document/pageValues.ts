/*
 * Turns values of unknown type into cleaned text of limited length, and reads whole records
 * through a table of readers. singleLine and multiLine build on cleanText, so they collapse white
 * space only after control characters are gone and line breaks are "\n". readFields takes its
 * names from the table, so stored fields without a reader are left out.
 */
import { parseTextOrEmpty, toRecord } from '../../stored.ts'
import { truncate } from '../../truncate.ts'

// biome-ignore lint/suspicious/noControlCharactersInRegex: the pattern removes control characters.
const INVALID_CHARACTERS = /[\0-\x08\x0b\x0c\x0e-\x1f\x7f\p{Surrogate}]/gu

/** Longer texts are truncated, even if `max` is higher. */
const MAX_CLEANED_LENGTH = 10_000

/**
 * The cut comes first to limit the work of the patterns. If it splits a surrogate pair, the half
 * that remains is removed too.
 */
export const cleanText = (value: unknown, max: number): string =>
  truncate(
    parseTextOrEmpty(value)
      .slice(0, MAX_CLEANED_LENGTH)
      .replace(INVALID_CHARACTERS, '')
      .replace(/\r\n?/g, '\n'),
    max,
  )

export const singleLine = (value: unknown, max: number): string =>
  truncate(
    // Twice the length, since collapsing white space shortens the text.
    cleanText(value, max * 2)
      .replace(/\s+/g, ' ')
      .trim(),
    max,
  ).trimEnd()

export const multiLine = (value: unknown, max: number): string =>
  cleanText(value, max)
    .replace(/[ \t]+/g, ' ')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

export type Readers = Record<string, (value: unknown) => unknown>

export type ReadBy<Fields extends Readers> = { -readonly [Name in keyof Fields]: ReturnType<Fields[Name]> }

export const readFields = <Fields extends Readers>(readers: Fields, stored: unknown): ReadBy<Fields> => {
  const source = toRecord(stored)
  return Object.fromEntries(
    Object.entries(readers).map(([name, read]) => [name, read(source[name])]),
  ) as ReadBy<Fields>
}
