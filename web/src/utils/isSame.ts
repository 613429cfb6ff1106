/** Whether two plain values say the same. Their fields have to stand in the same order, as a normaliser leaves them. */
export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one) === JSON.stringify(other)
