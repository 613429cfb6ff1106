import { serverOperation } from '../../services/serverOperation.ts'

/** Drawing ten pages with photos can take minutes. */
const PATIENCE_MS = 540_000

export const renderCanvas = serverOperation('renderCanvas', { timeout: PATIENCE_MS })
