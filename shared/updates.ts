/*
 * Turns served news of unknown type into a list of `UpdateEntry`. An entry without a slug or a
 * title is dropped, whereas one with an empty date or without lines stays.
 */
import { createNormalizer, parseBoolean, parseList, parseTextOrEmpty } from './stored.ts'

/** An entry of the product's news in `/updates.json`. */
export interface UpdateEntry {
  slug: string
  title: string
  date: string
  lines: { text: string; bullet?: boolean }[]
}

const normalizeLine = createNormalizer<UpdateEntry['lines'][number]>({
  text: parseTextOrEmpty,
  bullet: parseBoolean,
})

const normalizeUpdate = createNormalizer<UpdateEntry>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  date: parseTextOrEmpty,
  // An empty text drops only its line, not the entry.
  lines: (value) => parseList(value, normalizeLine).filter(({ text }) => text),
})

export const normalizeUpdates = (served: unknown): UpdateEntry[] =>
  parseList(served, normalizeUpdate).filter(({ slug, title }) => slug && title)
