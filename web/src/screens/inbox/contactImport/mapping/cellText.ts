import { startOf } from '../../../../../../shared/cutText.ts'

const CELL_LENGTH = 60

/** The start of a cell: it may hold a book. */
export const cellText = (cell = ''): string => startOf(cell.trim(), CELL_LENGTH)
