import { bitsOf, valueAt } from './qrBits.ts'

/** How the data are split for error correction. A codeword is a byte. */
interface Blocks {
  /** The number of error correction codewords in each block. */
  correction: number
  /** The number of blocks, and of the data codewords in each. */
  groups: [blocks: number, codewords: number][]
}

/** For error correction level M. The first entry is for version 1, the smallest QR code. */
const QR_BLOCKS: Blocks[] = [
  { correction: 10, groups: [[1, 16]] },
  { correction: 16, groups: [[1, 28]] },
  { correction: 26, groups: [[1, 44]] },
  { correction: 18, groups: [[2, 32]] },
  { correction: 24, groups: [[2, 43]] },
  { correction: 16, groups: [[4, 27]] },
  { correction: 18, groups: [[4, 31]] },
  {
    correction: 22,
    groups: [
      [2, 38],
      [2, 39],
    ],
  },
  {
    correction: 22,
    groups: [
      [3, 36],
      [2, 37],
    ],
  },
  {
    correction: 26,
    groups: [
      [4, 43],
      [1, 44],
    ],
  },
]

const MAX_VERSION = QR_BLOCKS.length
const MAX_BYTES = 213

/** The powers of 2 in GF(256), twice over, so that the sum of two logarithms needs no modulo. */
const GF_EXP = new Uint8Array(512)
const GF_LOG = new Uint8Array(256)
for (let i = 0, value = 1; i < 255; i++) {
  GF_EXP[i] = GF_EXP[i + 255] = value
  GF_LOG[value] = i
  // 285 is the polynomial of the standard, which keeps the value below 256.
  value = value < 128 ? value * 2 : (value * 2) ^ 285
}

const gfMul = (a: number, b: number): number =>
  a && b ? valueAt(GF_EXP, valueAt(GF_LOG, a) + valueAt(GF_LOG, b)) : 0

export function qrCodewords(bytes: Uint8Array): { version: number; codewords: number[] } {
  const version = qrPickVersion(bytes.length)
  return { version, codewords: qrAddErrorCorrection(qrDataCodewords(bytes, version), version) }
}

const blocksOf = (version: number): Blocks => QR_BLOCKS[version - 1] as Blocks

const qrDataCapacity = (version: number): number =>
  blocksOf(version).groups.reduce((sum, [blocks, codewords]) => sum + blocks * codewords, 0)

/** The number of bits of the length field. */
const qrCountBits = (version: number): number => (version < 10 ? 8 : 16)

function qrPickVersion(byteCount: number): number {
  for (let version = 1; version <= MAX_VERSION; version++) {
    if (4 + qrCountBits(version) + 8 * byteCount <= 8 * qrDataCapacity(version)) return version
  }
  throw new Error(`Text too long for a QR code: ${byteCount} bytes, at most ${MAX_BYTES} fit.`)
}

function qrDataCodewords(bytes: Uint8Array, version: number): number[] {
  const capacity = qrDataCapacity(version)
  // 0b0100 stands for byte mode.
  const bits = [...bitsOf(0b0100, 4), ...bitsOf(bytes.length, qrCountBits(version))]
  for (const byte of bytes) bits.push(...bitsOf(byte, 8))
  bits.push(...bitsOf(0, Math.min(4, capacity * 8 - bits.length)))
  const codewords = Array.from({ length: Math.ceil(bits.length / 8) }, (_, index) =>
    // The last byte is filled up with zeros.
    Array.from({ length: 8 }, (_, bit) => valueAt(bits, index * 8 + bit)).reduce(
      (byte, bit) => byte * 2 + bit,
      0,
    ),
  )
  for (let pad = 0xec; codewords.length < capacity; pad ^= 0xec ^ 0x11) codewords.push(pad)
  return codewords
}

/**
 * The Reed-Solomon generator: the product of (x - 2^i) for all i below `degree`. The coefficient of the highest power
 * comes first.
 */
function rsGenerator(degree: number): number[] {
  let product = [1]
  for (let i = 0; i < degree; i++) {
    const root = valueAt(GF_EXP, i)
    product = [...product, 0].map((coefficient, k) => coefficient ^ gfMul(valueAt(product, k - 1), root))
  }
  return product
}

function rsRemainder(data: number[], generator: number[]): number[] {
  let remainder: number[] = generator.slice(1).fill(0)
  for (const codeword of data) {
    const factor = codeword ^ valueAt(remainder, 0)
    remainder = remainder.map((_, k) => valueAt(remainder, k + 1) ^ gfMul(valueAt(generator, k + 1), factor))
  }
  return remainder
}

function qrAddErrorCorrection(data: number[], version: number): number[] {
  const { correction, groups } = blocksOf(version)
  const generator = rsGenerator(correction)
  const blocks: number[][] = []
  let start = 0
  for (const [count, length] of groups) {
    for (let block = 0; block < count; block++, start += length)
      blocks.push(data.slice(start, start + length))
  }
  return [...interleave(blocks), ...interleave(blocks.map((block) => rsRemainder(block, generator)))]
}

function interleave(blocks: number[][]): number[] {
  const longest = Math.max(...blocks.map(({ length }) => length))
  // Shorter blocks have no codeword at the last index.
  return Array.from({ length: longest }, (_, index) => blocks.flatMap((block) => block[index] ?? [])).flat()
}
