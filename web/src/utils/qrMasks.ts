import { isBitSet, valueAt, withRemainder } from './qrBits.ts'
import { type Base, type Matrix, setModule } from './qrMatrix.ts'

const QR_PENALTY_N1 = 3
const QR_PENALTY_N2 = 3
const QR_PENALTY_N3 = 40
const QR_PENALTY_N4 = 10

/** The code with the lowest penalty is the easiest to read. */
export function qrApplyBestMask(base: Base): Matrix {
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

/** Draws the format information twice, so that a code with a damaged corner can still be read. */
function qrDrawFormat(matrix: Matrix, mask: number): void {
  const size = matrix.length
  // The bits of error correction level M are 00, so the value is only the number of the mask.
  const value = withRemainder(mask, 10, 0x537) ^ 0x5412
  const besideFinder = [0, 1, 2, 3, 4, 5, 7, 8]
  for (let i = 0; i < 15; i++) {
    const isDark = isBitSet(value, i)
    if (i < 8) setModule(matrix, valueAt(besideFinder, i), 8, isDark)
    else setModule(matrix, 8, valueAt(besideFinder, 14 - i), isDark)
    if (i < 8) setModule(matrix, 8, size - 1 - i, isDark)
    else setModule(matrix, size - 15 + i, 8, isDark)
  }
  setModule(matrix, size - 8, 8, true)
}

/**
 * Patterns that a scanner could take for one of the squares in the code's corners. The second is the first reversed.
 */
const LIKE_FINDER = ['10111010000', '00001011101']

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
