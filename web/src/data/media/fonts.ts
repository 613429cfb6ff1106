/*
 * Manages the fonts that a workspace has uploaded. An upload passes through three steps in a fixed
 * order: the record is stored as `uploading`, the file goes to the storage, and the server then
 * registers the font. The hook lists the records live, including those that aren't ready.
 */
import { doc, orderBy, query, serverTimestamp, setDoc } from 'firebase/firestore'
import { ref, uploadBytes } from 'firebase/storage'
import { useMemo } from 'react'
import { normalizeFont } from '../../../../shared/media/font.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { storage } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { fileExtension } from '../../utils/fileExtension.ts'

/**
 * 5 × 1024 × 1024 bytes. A file of exactly this size is still accepted.
 */
const MAX_FONT_BYTES = 5_242_880

const fontsOf = (wsId: string) => wsCollection(wsId, 'fonts')

const registerFont = serverOperation('registerFont')
export const deleteFont = serverOperation('deleteFont')
export const ensureLibraryFont = serverOperation('ensureLibraryFont')

export async function uploadFont({ wsId, uid, file }: { wsId: string; uid: string; file?: File | null }) {
  if (!file) throw i18nError('upload.err.noFile', 'No file selected.')
  if (file.size > MAX_FONT_BYTES) throw i18nError('upload.err.fontTooBig', 'Font files must be under 5 MB.')
  const extension = fileExtension(file.name)
  if (extension !== 'ttf' && extension !== 'otf') {
    throw i18nError('upload.err.fontType', 'Upload a .ttf or .otf file.')
  }
  // The id is generated on the device, because the storage path needs it before the record exists.
  const record = doc(fontsOf(wsId))
  const storagePath = `workspaces/${wsId}/fonts/${record.id}/font.${extension}`
  const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
  const font = {
    fileName: file.name,
    storagePath,
    status: 'uploading',
    uploadedBy: uid,
    createdAt,
    updatedAt,
  }
  const fontId = record.id
  // Outside the `try`, since there is nothing to clean up if the record can't be stored.
  await requireDelivery(setDoc(record, font))
  try {
    await uploadBytes(ref(storage, storagePath), file, { contentType: `font/${extension}` })
    // The `await` is needed for the `catch` below to handle a failed registration too.
    return await registerFont({ wsId, fontId })
  } catch (failure) {
    // No list shows fonts that never became ready, so members couldn't delete this one.
    deleteFont({ wsId, fontId }).catch(() => {})
    // The caller gets the original error, without waiting for the deletion or hearing of its
    // failure.
    throw failure
  }
}

export type UploadedFonts = ReturnType<typeof useFonts>

export function useFonts(wsId: string | null | undefined) {
  const { items, loading, error } = useLiveList(
    wsId ?? '',
    () => query(fontsOf(wsId as string), orderBy('createdAt', 'desc')),
    { label: '[fonts] listener', toItem: normalizeFont },
  )
  // An empty list means that there are no fonts only if this is true.
  const isKnown = !loading && !error
  return useMemo(
    () => ({
      items,
      isKnown,
      ready: items.filter(({ status }) => status === 'ready'),
      byId: Object.fromEntries(items.map((font) => [font.id, font])),
    }),
    [items, isKnown],
  )
}
