/*
 * Turns a design into pictures of the media library, one per page. The design is checked against
 * limits first, then drawPages looks up the photo, logo and fonts of each page and has the worker
 * draw it. Only when all pages are drawn are files and records written, in one go, so a refusal on
 * the last page leaves nothing behind. Each new picture then goes through the same preparation as
 * an uploaded one. Problems the user can solve are refused in the main language of the workspace.
 */
import type { MainLanguage } from '../../../shared/locales.ts'
import {
  type CanvasDoc,
  type CanvasPage,
  MAX_CANVAS_PAGES,
  photoOf,
  textsOn,
} from '../../../shared/media/canvas/document.ts'
import {
  glyphFontKey,
  isLibraryFont,
  isSystemFont,
  systemFontFile,
} from '../../../shared/media/canvas/fonts.ts'
import { MAX_LAYER_TEXT, type TextLayer } from '../../../shared/media/canvas/layers.ts'
import type { MediaOperations } from '../../../shared/media/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseId } from '../../../shared/stored.ts'
import { truncateAtWord } from '../../../shared/truncate.ts'
import { GoneError, newId, setRecord } from '../../documents/records.ts'
import type { FileSource } from '../../files/contentStore.ts'
import { mainLanguageOf } from '../../language.ts'
import { libraryFontFile, packagedFontPath } from '../../media/packagedFonts.ts'
import { findOriginal, prepareMedia } from '../../media/prepareMedia.ts'
import type { DesignPageTask, RenderedPage } from '../../workers/renderDesignPage.ts'
import { TaskError } from '../../workers/taskError.ts'
import { type Call, type OperationsOf, refuse, requireEditor } from '../call.ts'

/**
 * `satisfies` makes a missing language a type error, while the functions keep their own parameter
 * types. Page numbers passed in start at 1.
 */
const TEXTS = {
  en: {
    name: 'Design',
    noFont: (text: string) => `The font of "${text}" has been deleted. Choose another one for that text.`,
    noPhoto: (page: number) =>
      `The photo on page ${page} has been deleted or cannot be read. Choose another one.`,
    unreadable: (page: number) => `A picture or a font on page ${page} cannot be read. Choose another one.`,
    tooMuch: 'This design holds more than can be drawn. Split it into several.',
  },
  sv: {
    name: 'Bild',
    noFont: (text: string) => `Typsnittet i ”${text}” har tagits bort. Välj ett annat för den texten.`,
    noPhoto: (page: number) =>
      `Fotot på sida ${page} har tagits bort eller går inte att läsa. Välj ett annat.`,
    unreadable: (page: number) =>
      `En bild eller ett typsnitt på sida ${page} går inte att läsa. Välj något annat.`,
    tooMuch: 'Bilden innehåller mer än vad som går att rita. Dela upp den i flera.',
  },
} satisfies Record<MainLanguage, unknown>

const MAX_LAYERS_PER_PAGE = 300

const textsFor = ({ records }: Call, workspace: string) => TEXTS[mainLanguageOf(records, workspace)]

export const canvas = {
  async renderCanvas(call) {
    const { workspace, caller } = requireEditor(call)
    const texts = textsFor(call, workspace)
    const { doc } = call.argument
    // Checked before any lookup or drawing, so an oversized design costs no work in the worker.
    if (!isWithinLimits(doc)) refuse(texts.tooMuch)
    const { name } = call.argument
    // Ids, paths and drawn pages share the same index, and the code below relies on that to match
    // them.
    const mediaIds = doc.pages.map(newId)
    const paths = mediaIds.map((id) => recordPath(workspace, 'media', id))
    // Drawing takes time, and the workspace may be deleted meanwhile. Whatever error that caused
    // is then replaced by GoneError. Otherwise the error passes through unchanged.
    const drawn = await drawPages(call, workspace, doc).catch((error) => {
      throw call.records.hasWorkspace(workspace) ? error : new GoneError()
    })
    const now = call.clock.now()
    const media = drawn.map(({ page, bytes, contentType, extension }, index) => {
      const path = paths[index] as string
      const storagePath = `${path}/original.${extension}`
      // The caller's name wins, then the largest text on the page, then the default of the
      // language.
      const title = name || findHeadline(page) || texts.name
      // Only a name given by the caller is numbered, and only for several pages: "Sale" with two
      // pages gives "Sale 1" and "Sale 2".
      const fullName = name && drawn.length > 1 ? `${name} ${index + 1}` : title
      // The library sorts by creation time, newest first. These times keep the pages in order.
      const createdAt = new Date(now - index)
      // This only builds the write, which takes effect in writeAll below. The status stays
      // "uploading" until prepareMedia has run, so mediaJob can still pick the picture up if the
      // server stops in between.
      const record = setRecord(path, {
        kind: 'image',
        contentType,
        bytes: bytes.length,
        originalName: `${fullName}.${extension}`,
        name: fullName,
        storagePath,
        variants: {},
        altText: '',
        tags: [],
        source: 'canvas',
        status: 'uploading',
        uploadedBy: caller.uid,
        createdAt,
        updatedAt: createdAt,
      })
      return { file: { path: storagePath, bytes, contentType }, record }
    })
    call.files.writeAll(
      media.map(({ file }) => file),
      ...media.map(({ record }) => record),
    )
    // Has to follow writeAll, because prepareMedia gets just the path and works on what is stored
    // there.
    for (const path of paths) await prepareMedia(call, path)
    return { mediaIds }
  },
} satisfies Partial<OperationsOf<MediaOperations>>

/**
 * Draws the pages one after another and stops at the first that is refused. Nothing is stored
 * here.
 */
async function drawPages(
  call: Call<{ logoMediaId: string | null }>,
  workspace: string,
  { size, pages }: CanvasDoc,
) {
  // A logo that can't be found is no reason to refuse: the page is drawn with `logo` undefined. A
  // missing photo is refused below.
  const logo = findPicture(call, workspace, call.argument.logoMediaId)
  const drawn: (RenderedPage & { page: CanvasPage })[] = []
  for (const [index, page] of pages.entries()) {
    const photoId = photoOf(page)?.mediaId
    const photo = findPicture(call, workspace, photoId)
    if (photoId && !photo) refuse(textsFor(call, workspace).noPhoto(index + 1))
    const task = { page, size, fonts: fontsOf(call, workspace, page), photo, logo }
    drawn.push({ page, ...(await drawPage(call, workspace, task, index + 1)) })
  }
  return drawn
}

/**
 * The check for an empty list is needed because `every` is true for a design without pages.
 */
const isWithinLimits = ({ pages }: CanvasDoc): boolean =>
  pages.length > 0 && pages.length <= MAX_CANVAS_PAGES && pages.every(isPageWithinLimits)

const isPageWithinLimits = (page: CanvasPage): boolean =>
  page.layers.length <= MAX_LAYERS_PER_PAGE &&
  textsOn(page).every(({ text }) => text.length <= MAX_LAYER_TEXT)

/**
 * Takes the text with the largest size, joins its lines and shortens it to 60 characters. With
 * "Öppet\nhus" at size 90 and another text at size 20 the result is "Öppet hus". A page without
 * text gives an empty string, so the caller falls back to the default name.
 */
function findHeadline(page: CanvasPage): string {
  const [largest] = textsOn(page).sort((a, b) => b.size - a.size)
  return truncateAtWord(largest?.text.replace(/\s+/g, ' ').trim() ?? '', 60)
}

async function drawPage(
  call: Call,
  workspace: string,
  task: DesignPageTask,
  number: number,
): Promise<RenderedPage> {
  try {
    return await call.taskWorker.run('renderDesignPage', task)
  } catch (error) {
    // A TaskError concerns the content of the design and becomes a sentence for the user. Other
    // errors are passed on, so that they aren't blamed on a picture or font.
    if (!(error instanceof TaskError)) throw error
    const texts = textsFor(call, workspace)
    refuse(error.problem === 'tooMuch' ? texts.tooMuch : texts.unreadable(number))
  }
}

/**
 * The path is built inside the caller's workspace, so the id of another workspace's picture finds
 * nothing. A picture that is still "uploading" is accepted as long as its file is found.
 */
function findPicture(call: Call, workspace: string, mediaId?: string | null): FileSource | undefined {
  const path = recordPath(workspace, 'media', mediaId)
  const { kind, status } = call.records.read('media', path) ?? {}
  return kind === 'image' && status !== 'failed' ? findFile(call, path) : undefined
}

function findFile({ records, files }: Call, path: string): FileSource | undefined {
  const record = records.get<{ storagePath?: string }>(path)
  const file = record && findOriginal(files, path, record)
  return file && files.sourceOf(file.path)
}

/**
 * Keyed by glyphFontKey, so text layers with the same key share one entry.
 */
const fontsOf = (call: Call, workspace: string, page: CanvasPage): Record<string, FileSource> =>
  Object.fromEntries(
    textsOn(page).map((layer) => [glyphFontKey(layer), requireFontFile(call, workspace, layer)]),
  )

function requireFontFile(
  call: Call,
  workspace: string,
  { font, weight, italic, text }: TextLayer,
): FileSource {
  if (isSystemFont(font)) return packagedFontPath(systemFontFile(font, weight, italic))
  // Library fonts are stored with the prefix "g:", which is cut off here: "g:Lora" is looked up as
  // "Lora".
  if (isLibraryFont(font)) return packagedFontPath(libraryFontFile(font.slice(2), weight))
  const id = parseId(font)
  const path = recordPath(workspace, 'fonts', id)
  // Anything else has to be a font of this workspace that registerFont has accepted. A font still
  // being registered counts as missing.
  const isReady = call.records.read('fonts', path)?.status === 'ready'
  return (
    (isReady && findFile(call, path)) || refuse(textsFor(call, workspace).noFont(truncateAtWord(text, 40)))
  )
}
