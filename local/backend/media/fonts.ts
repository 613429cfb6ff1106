import { create } from 'fontkit'
import { isLibraryFont } from '../../../shared/media/canvas/fonts.ts'
import type { Font } from '../../../shared/media/font.ts'
import { shortTextOf } from '../../../shared/stored.ts'
import { languageOf } from '../../language.ts'
import { libraryFontFile, readPackagedFont } from '../../media/packagedFonts.ts'
import { downloadPath, originalOf } from '../../media/prepareMedia.ts'
import { StatusError } from '../../status.ts'
import { type Call, editorOf, idOf, type Operations, refuse, signedIn, textOf } from '../call.ts'

const MAX_FONT_BYTES = 5_242_880
const MAX_NAME_LENGTH = 60

const NO_FONT = {
  en: 'This file is not a font that can be used. Choose another .ttf or .otf file, at most 5 MB.',
  sv: 'Filen är inget typsnitt som går att använda. Välj en annan .ttf- eller .otf-fil, högst 5 MB.',
}

/** The fonts that pictures are written in: a workspace's own, and the library. */
export const fonts: Operations = {
  registerFont(call) {
    const { workspace, path, fontId } = calledFont(call)
    const font = call.records.get<Font>(path)
    if (!font) throw new StatusError('NOT_FOUND', 'There is no such font.')
    if (font.status === 'ready') return { fontId }
    const file = originalOf(call.files, path, font)
    const family = file && file.size <= MAX_FONT_BYTES && familyOf(call.files.read(file.path))
    if (!family) {
      remove(call, path)
      refuse(NO_FONT[languageOf(call.records, workspace)])
    }
    const updatedAt = new Date(call.clock.now())
    call.records.merge(path, { family, url: downloadPath(file), status: 'ready', updatedAt })
    return { fontId }
  },

  deleteFont(call) {
    remove(call, calledFont(call).path)
  },

  ensureLibraryFont(call) {
    signedIn(call)
    const family = textOf(call, 'family')
    if (!isLibraryFont(`g:${family}`)) refuse('There is no such font in the library.')
    const file = libraryFontFile(family, Number(call.argument.weight))
    const path = `library/${file}`
    return {
      url: downloadPath(call.files.get(path) ?? call.files.write(path, readPackagedFont(file), 'font/ttf')),
    }
  },
}

function calledFont(call: Call) {
  const { workspace } = editorOf(call)
  const fontId = idOf(call, 'fontId')
  return { workspace, fontId, path: `${workspace}/fonts/${fontId}` }
}

function remove({ records, files }: Call, path: string): void {
  records.remove(path)
  files.removeTree(path)
}

/** The family name of a TrueType or OpenType font; nothing for any other file. */
function familyOf(bytes: Buffer): string | undefined {
  try {
    const font = create(bytes)
    if (font.type !== 'TTF' || font.numGlyphs === 0 || font.characterSet.length === 0) return undefined
    return shortTextOf(font.getName('fontFamily', 'en'), MAX_NAME_LENGTH) || 'Custom'
  } catch {
    return undefined
  }
}
