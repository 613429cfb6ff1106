/*
 * Renders a canvas on the server, with a timeout of nine minutes.
 */
import { serverOperation } from '../../services/serverOperation.ts'

const TIMEOUT_MS = 540_000

export const renderCanvas = serverOperation('renderCanvas', { timeout: TIMEOUT_MS })
