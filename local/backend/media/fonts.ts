/*
 * Registers and deletes the fonts of a workspace, and hands out URLs for those of the library. A
 * workspace font starts as an uploaded file with a record. registerFont has the worker read its
 * family name, then either marks it ready or removes both file and record. Library fonts belong to
 * no workspace and are copied from the package into the file store when first asked for.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import { isLibraryFont } from '../../../shared/media/canvas/fonts.ts'
import type { MediaOperations } from '../../../shared/media/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { trimTo } from '../../../shared/stored.ts'
import type { StoredFile } from '../../files/store.ts'
import { mainLanguageOf } from '../../language.ts'
import { libraryFontFile, readPackagedFont } from '../../media/packagedFonts.ts'
import { downloadPath, findOriginal } from '../../media/prepareMedia.ts'
import { StatusError } from '../../status.ts'
import { TaskError } from '../../workers/taskError.ts'
import {
  type Call,
  type OperationsOf,
  refusalText,
  refuse,
  refuseWith,
  requireEditor,
  requireSignIn,
} from '../call.ts'
import { REFUSALS } from './refusals.ts'

/**
 * 5 × 1024 × 1024, the 5 MB named in the refusal. A file of exactly this size is still accepted.
 */
const MAX_FONT_BYTES = 5_242_880
const MAX_NAME_LENGTH = 60

const INVALID_FONT_TEXTS = {
  en: 'This file is not a font that can be used. Choose another .ttf or .otf file, at most 5 MB.',
  sv: 'Filen är inget typsnitt som går att använda. Välj en annan .ttf- eller .otf-fil, högst 5 MB.',
}

export const fonts = {
  async registerFont(call) {
    const { workspace, path, fontId } = requireFont(call)
    const font = call.records.read('fonts', path)
    if (!font) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'noFont'))
    // Calling again for a finished font succeeds without reading the file once more.
    if (font.status === 'ready') return { fontId }
    const file = findOriginal(call.files, path, font)
    // A missing or oversized file never reaches the worker. Both give a falsy value, just like a
    // file that can't be read, so one check below handles them all.
    const family = file && file.size <= MAX_FONT_BYTES && (await readFamily(call, file))
    // The font may have been deleted while its file was being read.
    if (!call.records.get(path)) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'noFont'))
    if (!family) {
      deleteRecordAndFile(call, path)
      refuse(INVALID_FONT_TEXTS[mainLanguageOf(call.records, workspace)])
    }
    const updatedAt = new Date(call.clock.now())
    // The URL and the status are stored together, so a font that registerFont marks as ready has a
    // URL.
    call.records.merge(path, { family, url: downloadPath(file), status: 'ready', updatedAt })
    return { fontId }
  },

  deleteFont(call) {
    deleteRecordAndFile(call, requireFont(call).path)
  },

  ensureLibraryFont(call) {
    requireSignIn(call)
    const { family } = call.argument
    // Has to come before the path is built, since the family comes from the caller.
    if (!isLibraryFont(`g:${family}`)) refuseWith(call, REFUSALS, 'notInLibrary')
    const file = libraryFontFile(family, call.argument.weight)
    // The path depends only on the font file, so later calls reuse the copy, whichever workspace
    // they come from.
    const path = `library/${file}`
    return {
      url: downloadPath(call.files.get(path) ?? call.files.write(path, readPackagedFont(file), 'font/ttf')),
    }
  },
} satisfies Partial<OperationsOf<MediaOperations>>

function requireFont(call: Call<InWorkspace & { fontId: string }>) {
  const { workspace } = requireEditor(call)
  const { fontId } = call.argument
  return { workspace, fontId, path: recordPath(workspace, 'fonts', fontId) }
}

const deleteRecordAndFile = ({ files }: Call, path: string): void =>
  files.removeTree(path, { path, delete: true })

/** Undefined if the file can't be used as a font. */
async function readFamily({ files, taskWorker }: Call, { path }: StoredFile) {
  try {
    const family = await taskWorker.run('readFont', files.sourceOf(path))
    // A name of which trimTo leaves nothing becomes "Custom", because registerFont takes an empty
    // family for a failed reading.
    return family && (trimTo(family, MAX_NAME_LENGTH) || 'Custom')
  } catch (error) {
    // Only a TaskError means that the font is unusable. Other errors are passed on, so that
    // registerFont doesn't delete the font because of them.
    if (error instanceof TaskError) return undefined
    throw error
  }
}
