import type { Media } from '../../shared/media/media.ts'
import { mergeRecord, workspaceOf } from '../documents/records.ts'
import type { FileStore, StoredFile } from '../files/store.ts'
import { mainLanguageOf } from '../language.ts'
import type { Services } from '../services.ts'
import type { PreparedPicture } from '../workers/preparePicture.ts'
import { TaskError } from '../workers/taskError.ts'

/**
 * A URL with which anybody can load the file: the token in it replaces a sign-in. The URL has no host, so that it works
 * on every port.
 */
export const downloadPath = ({ path, downloadToken }: StoredFile): string =>
  `/v0/b/brindlemark-local/o/${encodeURIComponent(path)}?alt=media&token=${downloadToken}`

/** Clients write `storagePath`, so a path outside the record's own folder is ignored. */
export function findOriginal(
  files: FileStore,
  recordPath: string,
  { storagePath }: Pick<Media, 'storagePath'>,
): StoredFile | undefined {
  const path = String(storagePath)
  return path.startsWith(`${recordPath}/`) ? files.get(path) : undefined
}

const runningPreparations = new Map<string, Promise<void>>()

/**
 * Stores a picture's variants, such as the thumbnail, or a video's duration and size. Can be repeated for the same
 * file. Parallel calls share the work.
 */
export async function prepareMedia(services: Services, mediaPath: string): Promise<void> {
  const media = services.records.read('media', mediaPath)
  const original = media && findOriginal(services.files, mediaPath, media)
  if (!original) return
  const key = original.bytesName
  const preparation = runningPreparations.get(key) ?? prepare(services, mediaPath, media, original)
  runningPreparations.set(key, preparation)
  await preparation.finally(() => runningPreparations.delete(key))
}

async function prepare(
  services: Services,
  mediaPath: string,
  media: Media,
  original: StoredFile,
): Promise<void> {
  const { records, files, clock } = services
  const workspacePath = workspaceOf(mediaPath)
  const prepared = await prepareOriginal(services, workspacePath, media, original)
  const current = records.read('media', mediaPath)
  // The file may have been deleted or replaced during the preparation.
  const stored = files.get(original.path)
  if (!current || !stored || stored.bytesName !== original.bytesName) return
  const isFirstTime = current.hasNoFile || (current.status !== 'ready' && current.status !== 'failed')
  records.commit([
    mergeRecord(mediaPath, {
      ...storeVariants(services, mediaPath, prepared),
      // `hasNoFile` says that no file arrived in time. It has arrived now, so true becomes false. An undefined value is
      // not written.
      hasNoFile: current.hasNoFile && false,
      updatedAt: new Date(clock.now()),
    }),
    ...(isFirstTime ? [buildStorageWrite(services, workspacePath, original.size)] : []),
  ])
}

export function buildStorageWrite({ records }: Services, workspacePath: string, change: number) {
  const { storageBytes = 0 } = records.get<{ storageBytes?: number }>(workspacePath) ?? {}
  return mergeRecord(workspacePath, { storageBytes: Math.max(0, storageBytes + change) })
}

const ERROR_TEXTS = {
  en: {
    image: 'This picture cannot be read. Save it as JPEG or PNG, and upload it again.',
    video: 'This video cannot be read. Save it as MP4, and upload it again.',
    tooMuch: 'This file is too large to be prepared. Make it smaller, and upload it again.',
    fault: 'Something went wrong on our side. Delete this file, and upload it again.',
  },
  sv: {
    image: 'Bilden går inte att läsa. Spara den som JPEG eller PNG och ladda upp den igen.',
    video: 'Videon går inte att läsa. Spara den som MP4 och ladda upp den igen.',
    tooMuch: 'Filen är för stor för att förberedas. Gör den mindre och ladda upp den igen.',
    fault: 'Något gick fel hos oss. Ta bort filen och ladda upp den igen.',
  },
}

interface PreparedMedia {
  fields: object
  variants?: PreparedPicture['variants']
}

async function prepareOriginal(
  { files, records, taskWorker }: Services,
  workspace: string,
  { kind, status }: Media,
  original: StoredFile,
): Promise<PreparedMedia> {
  const source = files.sourceOf(original.path)
  try {
    if (kind === 'video') {
      const metadata = await taskWorker.run('readVideoMetadata', {
        source,
        contentType: original.contentType,
      })
      return { fields: { ...metadata, urls: { full: downloadPath(original) }, status: 'ready', error: null } }
    }
    const { variants, ...size } = await taskWorker.run('preparePicture', source)
    return { fields: { ...size, alphaChecked: true, status: 'ready', error: null }, variants }
  } catch (error) {
    const texts = ERROR_TEXTS[mainLanguageOf(records, workspace)]
    if (error instanceof TaskError) {
      const unreadable = kind === 'video' ? texts.video : texts.image
      return { fields: { status: 'failed', error: error.problem === 'tooMuch' ? texts.tooMuch : unreadable } }
    }
    console.error(`[local] ${original.path}`, error)
    // A file that was prepared before stays usable.
    return { fields: status === 'ready' ? {} : { status: 'failed', error: texts.fault } }
  }
}

function storeVariants({ files }: Services, mediaPath: string, { fields, variants }: PreparedMedia): object {
  if (!variants) return fields
  const stored = Object.entries(variants).map(([name, { bytes, contentType }]) => {
    const extension = contentType === 'image/png' ? 'png' : 'jpg'
    return [name, files.write(`${mediaPath}/${name}.${extension}`, bytes, contentType)] as const
  })
  return {
    ...fields,
    variants: Object.fromEntries(stored.map(([name, { path }]) => [name, path])),
    urls: Object.fromEntries(stored.map(([name, file]) => [name, downloadPath(file)])),
  }
}
