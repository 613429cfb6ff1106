import { bitsOf, isBitSet, withRemainder } from './qrBits.ts'

/** The rows of a code from top to bottom. A module is one of its squares, and `true` is a dark one. */
export type Matrix = boolean[][]

export interface Base {
  modules: Matrix
  /** The modules that can't hold data. */
  reserved: Matrix
}

/** The rows and columns in which alignment patterns have their centres, by version. */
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

const lightMatrix = (size: number): Matrix =>
  Array.from({ length: size }, () => new Array<boolean>(size).fill(false))

export function setModule(matrix: Matrix, row: number, column: number, isDark: boolean): void {
  const line = matrix[row]
  if (line && column in line) line[column] = isDark
}

export function qrBaseMatrix(version: number): Base {
  const size = 17 + 4 * version
  const base: Base = { modules: lightMatrix(size), reserved: lightMatrix(size) }

  function draw(row: number, column: number, isDark: boolean) {
    setModule(base.modules, row, column, isDark)
    setModule(base.reserved, row, column, true)
  }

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

  // Reserves the modules of the format information. They are drawn later, because they depend on the mask.
  for (let k = 0; k <= 8; k++) {
    if (k === 6) continue
    draw(8, k, false)
    draw(k, 8, false)
  }
  for (let k = 0; k < 8; k++) {
    draw(8, size - 1 - k, false)
    draw(size - 1 - k, 8, false)
  }
  // This module is dark in every QR code.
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

/** Fills the free modules in pairs of columns from the right, alternately upwards and downwards. */
export function qrPlaceData({ modules, reserved }: Base, codewords: number[]): void {
  const size = modules.length
  const bits = codewords.flatMap((codeword) => bitsOf(codeword, 8))
  let next = 0
  for (let pair = size - 1; pair > 0; pair -= 2) {
    // Skips the column of the vertical timing pattern.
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
