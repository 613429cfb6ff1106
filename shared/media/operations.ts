import type { Attempt, InWorkspace } from '../arguments.ts'
import type { CanvasDoc } from './canvas/document.ts'

export interface MediaOperations {
  /** Adds missing URLs and transparency flags to the records of the workspace's pictures. */
  ensureMediaUrls(argument: InWorkspace): void
  deleteMedia(argument: InWorkspace & { mediaId: string }): void

  /** Returns the media ids in page order. If `name` is empty, the backend chooses a name for each picture. */
  renderCanvas(
    argument: InWorkspace & Attempt & { doc: CanvasDoc; name: string; logoMediaId: string | null },
  ): { mediaIds: string[] }

  /** Validates an uploaded font file and makes the font available. */
  registerFont(argument: NamedFont): { fontId: string }
  deleteFont(argument: NamedFont): void
  ensureLibraryFont(argument: { family: string; weight: number }): { url: string }
}

interface NamedFont extends InWorkspace {
  fontId: string
}
