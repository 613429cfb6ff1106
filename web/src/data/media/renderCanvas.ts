import { serverOperation } from '../../services/serverOperation.ts'

/** Ten pages with photos take their time. */
const PATIENCE_MS = 540_000

export const renderCanvas = serverOperation('renderCanvas', { timeout: PATIENCE_MS })
