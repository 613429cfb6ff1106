/*
 * Says for each media operation how its raw arguments are read before it runs, with one reader per
 * argument.
 */
import { normalizeCanvasDoc } from '../../../shared/media/canvas/document.ts'
import type { MediaOperations } from '../../../shared/media/operations.ts'
import { parseId, parseNumber } from '../../../shared/stored.ts'
import { type ArgumentReaders, readId, readText } from '../argumentReaders.ts'

export const mediaArguments: ArgumentReaders<MediaOperations> = {
  ensureMediaUrls: { wsId: readId },
  deleteMedia: { wsId: readId, mediaId: readId },
  renderCanvas: {
    wsId: readId,
    doc: normalizeCanvasDoc,
    name: readText({ max: 200 }),
    // The logo may be left out: where `parseId` finds no id, the operation gets null.
    logoMediaId: (value) => parseId(value) ?? null,
  },
  registerFont: { wsId: readId, fontId: readId },
  deleteFont: { wsId: readId, fontId: readId },
  ensureLibraryFont: { family: readText(), weight: (value) => parseNumber(value) ?? Number.NaN },
}
