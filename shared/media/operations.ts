import type { Attempt, InWorkspace } from '../arguments.ts'
import type { CanvasDoc } from './canvas/document.ts'

export interface MediaOperations {
  /** Completes the records of the workspace's pictures. */
  ensureMediaUrls(argument: InWorkspace): void
  deleteMedia(argument: InWorkspace & { mediaId: string }): void

  /** Makes a picture of each page, and gives their ids in order. `name` is what the library calls them. */
  renderCanvas(
    argument: InWorkspace & Attempt & { doc: CanvasDoc; name: string; logoMediaId: string | null },
  ): { mediaIds: string[] }

  /** Reads an uploaded font, which can be used then. */
  registerFont(argument: NamedFont): { fontId: string }
  deleteFont(argument: NamedFont): void
  /** Gives the address of a font that everybody can use. */
  ensureLibraryFont(argument: { family: string; weight: number }): { url: string }
}

interface NamedFont extends InWorkspace {
  fontId: string
}
