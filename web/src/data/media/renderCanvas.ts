import { serverOperation } from '../../services/serverOperation.ts'

/** Drawing ten pages with photos can take minutes. */
const TIMEOUT_MS = 540_000

export const renderCanvas = serverOperation('renderCanvas', { timeout: TIMEOUT_MS })
