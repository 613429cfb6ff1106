import { create } from 'fontkit'
import { wrapFont } from '../../shared/media/canvas/glyphFont.ts'
import type { FileSource } from '../files/contentStore.ts'
import { readSource } from './readSource.ts'
import { withFileErrors } from './taskError.ts'

const SAMPLE_TEXT = 'Räksmörgås & VÅFFLOR, 249 kr!'

/** Undefined unless the file is a TrueType or OpenType font with letters. */
export const readFont = (file: FileSource): string | undefined =>
  withFileErrors(() => findFamily(readSource(file)))

function findFamily(bytes: Buffer): string | undefined {
  const font = openFont(bytes)
  if (font?.type !== 'TTF' || font.numGlyphs === 0 || font.characterSet.length === 0) return undefined
  // Draws every letter once, so that a font for which this takes too long is refused here.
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
