import { startOf } from '../../../../../../shared/cutText.ts'

const CELL_LENGTH = 60

/** Cuts a cell for display. */
export const cellText = (cell = ''): string => startOf(cell.trim(), CELL_LENGTH)
