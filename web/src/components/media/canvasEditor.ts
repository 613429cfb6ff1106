/*
 * Wraps the canvas editor in a dynamic import, so its module loads separately.
 */
import { onDemand } from '../ui/onDemand.ts'

export const CanvasEditor = onDemand(async () => (await import('./canvas/index.ts')).CanvasEditor)
