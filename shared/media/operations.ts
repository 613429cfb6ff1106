import type { InWorkspace } from '../arguments.ts'
import type { CanvasDoc } from './canvas/document.ts'

export interface MediaOperations {
  /**
   * Completes the records of the workspace's pictures: adds missing URLs, and whether parts of the picture are
   * transparent.
   */
  ensureMediaUrls(argument: InWorkspace): void
  deleteMedia(argument: InWorkspace & { mediaId: string }): void

  /**
   * Saves each page of a design as a picture, and returns their media ids in the same order. If `name` is empty, the
   * backend chooses a name for each picture.
   */
  renderCanvas(argument: InWorkspace & { doc: CanvasDoc; name: string; logoMediaId: string | null }): {
    mediaIds: string[]
  }

  /** Validates an uploaded font file and makes the font available. */
  registerFont(argument: NamedFont): { fontId: string }
  deleteFont(argument: NamedFont): void
  ensureLibraryFont(argument: { family: string; weight: number }): { url: string }
}

interface NamedFont extends InWorkspace {
  fontId: string
}
