import { create } from 'fontkit'
import { wrapFont } from '../../shared/media/canvas/glyphFont.ts'
import type { FileSource } from '../files/contentStore.ts'
import { readSource } from './readSource.ts'
import { withFileErrors } from './taskError.ts'

const SAMPLE_TEXT = 'Räksmörgås & VÅFFLOR, 249 kr!'

/** Returns the font's family name. Undefined unless the file is a TrueType or OpenType font with letters. */
export const readFont = (file: FileSource): string | undefined =>
  withFileErrors(() => findFamily(readSource(file)))

function findFamily(bytes: Buffer): string | undefined {
  const font = openFont(bytes)
  if (font?.type !== 'TTF' || font.numGlyphs === 0 || font.characterSet.length === 0) return undefined
  // Draws every letter once. If that takes too long, the worker process is killed, and the font is refused.
  for (const character of font.characterSet) tryToDraw(() => font.glyphForCodePoint(character).path)
  const { family, path } = wrapFont(bytes)
  tryToDraw(() => path(SAMPLE_TEXT, 0, 0, 100))
  return family
}

function openFont(bytes: Buffer) {
  try {
    return create(bytes)
  } catch {
    return undefined
  }
}

function tryToDraw(draw: () => unknown): void {
  try {
    draw()
  } catch {
    // Even good fonts may have a broken letter.
  }
}
