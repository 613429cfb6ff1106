/** The list with one item at another place; the same list where there is no such place. */
export function reorder<Item>(list: Item[], from: number, to: number): Item[] {
  const item = list[from]
  return item === undefined || list[to] === undefined || from === to
    ? list
    : list.toSpliced(from, 1).toSpliced(to, 0, item)
}
