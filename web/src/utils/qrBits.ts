export const valueAt = (list: ArrayLike<number>, index: number): number => list[index] ?? 0

/** The bits of a number, the most significant bit first. */
export const bitsOf = (value: number, width: number): number[] =>
  Array.from({ length: width }, (_, index) => (value >> (width - 1 - index)) & 1)

export const isBitSet = (value: number, bit: number): boolean => ((value >> bit) & 1) === 1

/** Appends check bits to the value. They are calculated like a CRC. */
export function withRemainder(value: number, checkBits: number, generator: number): number {
  let remainder = value
  for (let i = 0; i < checkBits; i++) {
    remainder = (remainder << 1) ^ (isBitSet(remainder, checkBits - 1) ? generator : 0)
  }
  return (value << checkBits) | remainder
}
