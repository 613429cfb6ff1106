/*
 * Merges sorted runs of doubling width into a new array per pass, as a generator that pauses
 * between comparisons, so whoever drives it decides when the sort goes on. The input is never
 * written to.
 */
import type { Steps } from './FairQueue.ts'

const DEFAULT_COMPARISONS = 16

/** Like `toSorted`, but in small steps, so that a long list doesn't block the server. */
export function* sortInSteps<Item>(
  items: Item[],
  compare: (a: Item, b: Item) => number,
  comparisonsPerStep = DEFAULT_COMPARISONS,
): Steps<Item[]> {
  let from = items
  let compared = 0
  for (let width = 1; width < items.length; width *= 2) {
    const to: Item[] = []
    for (let start = 0; start < items.length; start += 2 * width) {
      const middle = Math.min(start + width, items.length)
      const end = Math.min(middle + width, items.length)
      let [left, right] = [start, middle]
      while (left < middle && right < end) {
        if (++compared % comparisonsPerStep === 0) yield
        // Needs a strictly greater left item, so that equal items keep their order, as in
        // `toSorted`.
        const isRightNext = compare(from[left] as Item, from[right] as Item) > 0
        to.push(from[isRightNext ? right++ : left++] as Item)
      }
      while (left < middle) to.push(from[left++] as Item)
      while (right < end) to.push(from[right++] as Item)
    }
    from = to
  }
  return from
}
