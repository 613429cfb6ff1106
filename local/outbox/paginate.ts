import { type Html, html } from '../../shared/html.ts'

const PAGE_SIZE = 50

/** Reads the items only up to the end of this page, and one more to know whether there is a next page. */
export function paginate<T>(all: Iterable<T>, { searchParams }: URL): { shown: T[]; older?: Html } {
  const from = Math.max(0, Math.trunc(Number(searchParams.get('from'))) || 0)
  const shown: T[] = []
  let index = 0
  for (const one of all) {
    if (index === from + PAGE_SIZE) {
      const next = new URLSearchParams(searchParams)
      next.set('from', String(index))
      return { shown, older: html`<p><a href="?${next.toString()}">Older</a></p>` }
    }
    if (index >= from) shown.push(one)
    index++
  }
  return { shown }
}
