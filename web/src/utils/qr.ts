/**
 * QR codes as ISO/IEC 18004 defines them, in one configuration: byte mode, error-correction level M, versions 1
 * to 10. A matrix has `true` for a dark module, the top row first. Positions are (row, column).
 */

type Matrix = boolean[][]

interface Base {
  modules: Matrix
  /** The modules of the patterns that every code of the version has: no data goes there. */
  reserved: Matrix
}

interface Blocks {
  /** Error-correction codewords of each block. */
  correction: number
  /** How many blocks, with how many data codewords each. */
  groups: [blocks: number, codewords: number][]
}

/** By version, from 1 on. */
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

/** The rows and columns of the alignment patterns' centres, by version. */
const QR_ALIGNMENT = [
  [],
  [6, 18],
  [6, 22],
  [6, 26],
  [6, 30],
  [6, 34],
  [6, 22, 38],
  [6, 24, 42],
  [6, 26, 46],
  [6, 28, 50],
]

const MAX_VERSION = QR_BLOCKS.length
const MAX_BYTES = 213

const QR_PENALTY_N1 = 3
const QR_PENALTY_N2 = 3
const QR_PENALTY_N3 = 40
const QR_PENALTY_N4 = 10

/** The powers of 2 in GF(256), twice over, so that the sum of two logarithms needs no modulo. */
const GF_EXP = new Uint8Array(512)
const GF_LOG = new Uint8Array(256)
for (let i = 0, value = 1; i < 255; i++) {
  GF_EXP[i] = GF_EXP[i + 255] = value
  GF_LOG[value] = i
  value = value < 128 ? value * 2 : (value * 2) ^ 285
}

const at = (list: ArrayLike<number>, index: number): number => list[index] ?? 0

const gfMul = (a: number, b: number): number => (a && b ? at(GF_EXP, at(GF_LOG, a) + at(GF_LOG, b)) : 0)

/** Throws when the text is too long. A missing one counts as empty. */
export function qrEncode(text?: unknown): Matrix {
  const bytes = new TextEncoder().encode(String(text ?? ''))
  const version = qrPickVersion(bytes.length)
  const codewords = qrAddErrorCorrection(qrDataCodewords(bytes, version), version)
  const base = qrBaseMatrix(version)
  qrPlaceData(base, codewords)

  let best: Matrix = []
  let leastPenalty = Number.POSITIVE_INFINITY
  for (let mask = 0; mask < 8; mask++) {
    const masked = qrApplyMask(base, mask)
    qrDrawFormat(masked, mask)
    const penalty = qrPenalty(masked)
    if (penalty < leastPenalty) [best, leastPenalty] = [masked, penalty]
  }
  return best
}

interface SvgOptions {
  /** In pixels. */
  size?: number
  /** The quiet zone, in modules. */
  margin?: number
  dark?: string
  light?: string
}

export function qrSvg(text?: unknown, options: SvgOptions = {}): string {
  const { size = 256, margin = 4, dark = '#000', light = '#fff' } = options
  const matrix = qrEncode(text)
  const side = matrix.length + 2 * margin
  const squares = matrix.flatMap((row, y) =>
    row.map((isDark, x) => (isDark ? `M${x + margin} ${y + margin}h1v1h-1z` : '')),
  )
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${side} ${side}" ` +
    `shape-rendering="crispEdges"><rect width="${side}" height="${side}" fill="${light}"/>` +
    `<path d="${squares.join('')}" fill="${dark}"/></svg>`
  )
}

export const qrDataUri = (text?: unknown, options?: SvgOptions): string =>
  `data:image/svg+xml;utf8,${encodeURIComponent(qrSvg(text, options))}`

/** What the code's file is called. */
export function qrFileName(name?: unknown): string {
  const words = String(name || 'link').replace(/[^\p{L}\p{N}_-]+/gu, '-')
  return `${words.replace(/^-+|-+$/g, '') || 'link'}-qr.svg`
}

const blocksOf = (version: number): Blocks => QR_BLOCKS[version - 1] as Blocks

const qrDataCapacity = (version: number): number =>
  blocksOf(version).groups.reduce((sum, [blocks, codewords]) => sum + blocks * codewords, 0)

/** The width of the field that says how many bytes follow. */
const qrCountBits = (version: number): number => (version < 10 ? 8 : 16)

function qrPickVersion(byteCount: number): number {
  for (let version = 1; version <= MAX_VERSION; version++) {
    if (4 + qrCountBits(version) + 8 * byteCount <= 8 * qrDataCapacity(version)) return version
  }
  throw new Error(`Text too long for a QR code: ${byteCount} bytes, at most ${MAX_BYTES} fit.`)
}

/** The most significant bit first. */
const bitsOf = (value: number, width: number): number[] =>
  Array.from({ length: width }, (_, index) => (value >> (width - 1 - index)) & 1)

function qrDataCodewords(bytes: Uint8Array, version: number): number[] {
  const capacity = qrDataCapacity(version)
  const bits = [...bitsOf(0b0100, 4), ...bitsOf(bytes.length, qrCountBits(version))]
  for (const byte of bytes) bits.push(...bitsOf(byte, 8))
  bits.push(...bitsOf(0, Math.min(4, capacity * 8 - bits.length)))
  const codewords = Array.from({ length: Math.ceil(bits.length / 8) }, (_, index) =>
    // A last byte that is not full ends in zeros.
    Array.from({ length: 8 }, (_, bit) => at(bits, index * 8 + bit)).reduce((byte, bit) => byte * 2 + bit, 0),
  )
  for (let pad = 0xec; codewords.length < capacity; pad ^= 0xec ^ 0x11) codewords.push(pad)
  return codewords
}

/** The product of (x - 2^i) for i below the degree, its highest coefficient first. */
function rsGenerator(degree: number): number[] {
  let product = [1]
  for (let i = 0; i < degree; i++) {
    const root = at(GF_EXP, i)
    product = [...product, 0].map((coefficient, k) => coefficient ^ gfMul(at(product, k - 1), root))
  }
  return product
}

function rsRemainder(data: number[], generator: number[]): number[] {
  let remainder: number[] = generator.slice(1).fill(0)
  for (const codeword of data) {
    const factor = codeword ^ at(remainder, 0)
    remainder = remainder.map((_, k) => at(remainder, k + 1) ^ gfMul(at(generator, k + 1), factor))
  }
  return remainder
}

/** Cuts the data into blocks, and takes turns between them. */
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
  // A shorter block has nothing at the last place.
  return Array.from({ length: longest }, (_, index) => blocks.flatMap((block) => block[index] ?? [])).flat()
}

const lightMatrix = (size: number): Matrix =>
  Array.from({ length: size }, () => new Array<boolean>(size).fill(false))

function setModule(matrix: Matrix, row: number, column: number, isDark: boolean): void {
  const line = matrix[row]
  if (line && column in line) line[column] = isDark
}

function qrBaseMatrix(version: number): Base {
  const size = 17 + 4 * version
  const base: Base = { modules: lightMatrix(size), reserved: lightMatrix(size) }

  function draw(row: number, column: number, isDark: boolean) {
    setModule(base.modules, row, column, isDark)
    setModule(base.reserved, row, column, true)
  }

  /** Rings around a centre; `lightRings` are the light ones. */
  function drawRings(row: number, column: number, radius: number, lightRings: number[]) {
    for (let dy = -radius; dy <= radius; dy++) {
      for (let dx = -radius; dx <= radius; dx++) {
        const ring = Math.max(Math.abs(dx), Math.abs(dy))
        draw(row + dy, column + dx, !lightRings.includes(ring))
      }
    }
  }

  // The finder patterns with their separators.
  drawRings(3, 3, 4, [2, 4])
  drawRings(3, size - 4, 4, [2, 4])
  drawRings(size - 4, 3, 4, [2, 4])

  // The timing patterns.
  for (let k = 8; k <= size - 9; k++) {
    draw(6, k, k % 2 === 0)
    draw(k, 6, k % 2 === 0)
  }

  const centres = QR_ALIGNMENT[version - 1] ?? []
  const last = centres.at(-1)
  for (const row of centres) {
    for (const column of centres) {
      const isCorner = (row === 6 && (column === 6 || column === last)) || (row === last && column === 6)
      if (!isCorner) drawRings(row, column, 2, [1])
    }
  }

  // Room for the format, which depends on the mask.
  for (let k = 0; k <= 8; k++) {
    if (k === 6) continue
    draw(8, k, false)
    draw(k, 8, false)
  }
  for (let k = 0; k < 8; k++) {
    draw(8, size - 1 - k, false)
    draw(size - 1 - k, 8, false)
  }
  draw(size - 8, 8, true)

  if (version >= 7) qrDrawVersion(version, size, draw)
  return base
}

type Draw = (row: number, column: number, isDark: boolean) => void

function qrDrawVersion(version: number, size: number, draw: Draw): void {
  const value = withRemainder(version, 12, 0x1f25)
  for (let i = 0; i < 18; i++) {
    const isDark = isBitSet(value, i)
    const [along, across] = [Math.floor(i / 3), size - 11 + (i % 3)]
    draw(along, across, isDark)
    draw(across, along, isDark)
  }
}

const isBitSet = (value: number, bit: number): boolean => ((value >> bit) & 1) === 1

/** The value followed by so many check bits, which a division by the generator leaves. */
function withRemainder(value: number, checkBits: number, generator: number): number {
  let remainder = value
  for (let i = 0; i < checkBits; i++) {
    remainder = (remainder << 1) ^ (isBitSet(remainder, checkBits - 1) ? generator : 0)
  }
  return (value << checkBits) | remainder
}

/** Up and down in pairs of columns, from the right. */
function qrPlaceData({ modules, reserved }: Base, codewords: number[]): void {
  const size = modules.length
  const bits = codewords.flatMap((codeword) => bitsOf(codeword, 8))
  let next = 0
  for (let pair = size - 1; pair > 0; pair -= 2) {
    // The vertical timing pattern has a column for itself.
    if (pair === 6) pair = 5
    const isUpwards = ((pair + 1) & 2) === 0
    for (let step = 0; step < size; step++) {
      const row = isUpwards ? size - 1 - step : step
      for (const column of [pair, pair - 1]) {
        if (!reserved[row]?.[column]) setModule(modules, row, column, bits[next++] === 1)
      }
    }
  }
}

const MASKS: ((i: number, j: number) => boolean)[] = [
  (i, j) => (i + j) % 2 === 0,
  (i) => i % 2 === 0,
  (_, j) => j % 3 === 0,
  (i, j) => (i + j) % 3 === 0,
  (i, j) => (Math.floor(i / 2) + Math.floor(j / 3)) % 2 === 0,
  (i, j) => ((i * j) % 2) + ((i * j) % 3) === 0,
  (i, j) => (((i * j) % 2) + ((i * j) % 3)) % 2 === 0,
  (i, j) => (((i * j) % 3) + ((i + j) % 2)) % 2 === 0,
]

const qrMaskBit = (mask: number, row: number, column: number): boolean => MASKS[mask]?.(row, column) ?? false

const qrApplyMask = ({ modules, reserved }: Base, mask: number): Matrix =>
  modules.map((line, row) =>
    line.map((isDark, column) => isDark !== (!reserved[row]?.[column] && qrMaskBit(mask, row, column))),
  )

/** Twice, so that a code with a damaged corner can still be read. */
function qrDrawFormat(matrix: Matrix, mask: number): void {
  const size = matrix.length
  // Level M is 00, so that the mask's number is the whole value.
  const value = withRemainder(mask, 10, 0x537) ^ 0x5412
  const besideFinder = [0, 1, 2, 3, 4, 5, 7, 8]
  for (let i = 0; i < 15; i++) {
    const isDark = isBitSet(value, i)
    if (i < 8) setModule(matrix, at(besideFinder, i), 8, isDark)
    else setModule(matrix, 8, at(besideFinder, 14 - i), isDark)
    if (i < 8) setModule(matrix, 8, size - 1 - i, isDark)
    else setModule(matrix, size - 15 + i, 8, isDark)
  }
  setModule(matrix, size - 8, 8, true)
}

/** What a reader could take for a finder pattern, as one text per direction. */
const LIKE_FINDER = ['10111010000', '00001011101']

/** How hard the code is to read. */
function qrPenalty(matrix: Matrix): number {
  const size = matrix.length
  const rows = matrix.map((line) => line.map((isDark) => (isDark ? '1' : '0')).join(''))
  const columns = rows.map((_, column) => rows.map((row) => row[column]).join(''))
  let penalty = 0

  for (const line of [...rows, ...columns]) {
    for (const [run] of line.matchAll(/0{5,}|1{5,}/g)) penalty += QR_PENALTY_N1 + run.length - 5
    for (let start = 0; start + 11 <= size; start++) {
      if (LIKE_FINDER.includes(line.slice(start, start + 11))) penalty += QR_PENALTY_N3
    }
  }

  for (let row = 0; row + 1 < size; row++) {
    for (let column = 0; column + 1 < size; column++) {
      const square = `${rows[row]?.slice(column, column + 2)}${rows[row + 1]?.slice(column, column + 2)}`
      if (square === '0000' || square === '1111') penalty += QR_PENALTY_N2
    }
  }

  const dark = rows.join('').replaceAll('0', '').length
  return penalty + QR_PENALTY_N4 * Math.abs(Math.ceil((dark * 100) / (size * size) / 5) - 10)
}
