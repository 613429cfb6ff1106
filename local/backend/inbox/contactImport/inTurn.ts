import { turns } from '../../../turns.ts'

/** For whatever keeps a whole file of people in memory. */
export const inTurn = turns()
