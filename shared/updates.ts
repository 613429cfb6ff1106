import { flagOf, itemsOf, normalizer, plainTextOf } from './stored.ts'

/** One entry of the product's news, as `/updates.json` serves them. */
export interface UpdateEntry {
  slug: string
  title: string
  date: string
  lines: { text: string; bullet?: boolean }[]
}

const normalizeLine = normalizer<UpdateEntry['lines'][number]>({ text: plainTextOf, bullet: flagOf })

const normalizeUpdate = normalizer<UpdateEntry>({
  slug: plainTextOf,
  title: plainTextOf,
  date: plainTextOf,
  lines: (value) => itemsOf(value, normalizeLine).filter(({ text }) => text),
})

/** The entries that can be shown. */
export const normalizeUpdates = (served: unknown): UpdateEntry[] =>
  itemsOf(served, normalizeUpdate).filter(({ slug, title }) => slug && title)
