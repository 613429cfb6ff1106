/*
 * Trims a cell and shortens it to the limit of 60; a missing cell counts as empty.
 */
import { truncate } from '../../../../../../shared/truncate.ts'

const CELL_LENGTH = 60

export const truncateCell = (cell = ''): string => truncate(cell.trim(), CELL_LENGTH)
