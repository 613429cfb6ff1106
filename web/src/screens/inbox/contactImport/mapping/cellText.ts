import { truncate } from '../../../../../../shared/truncate.ts'

const CELL_LENGTH = 60

/** Cuts a cell for display. */
export const cellText = (cell = ''): string => truncate(cell.trim(), CELL_LENGTH)
