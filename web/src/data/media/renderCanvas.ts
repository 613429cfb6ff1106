import type { CanvasDoc } from '../../../../shared/media/canvas/document.ts'
import { serverOperation } from '../../services/serverOperation.ts'

interface Design {
  wsId: string
  doc: CanvasDoc
  /** In the library. */
  name: string
  logoMediaId: string | null
  /** A second try after a lost answer comes with the same one, and makes nothing twice. */
  attemptId: string
}

/** Ten pages with photos take their time. */
const PATIENCE_MS = 540_000

/** Makes a picture of each page, and gives their ids in order. */
export const renderCanvas = serverOperation<Design, { mediaIds: string[] }>('renderCanvas', {
  timeout: PATIENCE_MS,
})
