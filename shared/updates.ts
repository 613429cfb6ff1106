import { flagOf, itemsOf, normalizer, plainTextOf } from './stored.ts'

/** An entry of the product's news in `/updates.json`. */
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

/** Drops entries without a slug or title. */
export const normalizeUpdates = (served: unknown): UpdateEntry[] =>
  itemsOf(served, normalizeUpdate).filter(({ slug, title }) => slug && title)
