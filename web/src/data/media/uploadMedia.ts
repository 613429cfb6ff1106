import { deleteDoc, doc, getDocFromServer, serverTimestamp, setDoc } from 'firebase/firestore'
import { i18nError, isLostConnection } from '../../i18n/errorText.ts'
import { uploadFile } from '../../services/uploadFile.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { compressImage } from '../../utils/compressImage.ts'
import { fileExtension } from '../../utils/fileExtension.ts'
import { mediaCollection } from './media.ts'

const MAX_UPLOAD_BYTES = 524_288_000

interface MediaUpload {
  wsId: string
  uid: string
  file: File | null | undefined
  /** Keeps transparent areas, since a logo may be shown on any background. */
  isLogo?: boolean
  onProgress?: (percent: number) => void
}

/**
 * Returns the id of the new media record. If a member deletes the record and the upload then fails, returns undefined
 * instead of throwing.
 */
export async function uploadMedia({
  wsId,
  uid,
  file,
  isLogo,
  onProgress,
}: MediaUpload): Promise<string | undefined> {
  if (!file) throw i18nError('upload.err.noFile', 'No file selected.')
  if (file.size > MAX_UPLOAD_BYTES) {
    throw i18nError('upload.err.tooBig', 'The file is larger than 500 MB.', { max: '500 MB' })
  }
  const kind = file.type.startsWith('image/') ? 'image' : 'video'
  if (!file.type.startsWith(`${kind}/`)) {
    throw i18nError('upload.err.type', 'Only images and videos are supported.')
  }
  const stored = kind === 'image' ? await compressImage(file, { keepTransparency: isLogo }) : file
  const extension = fileExtension(stored.name) || (kind === 'image' ? 'jpg' : 'mp4')
  const record = doc(mediaCollection(wsId))
  const storagePath = `workspaces/${wsId}/media/${record.id}/original.${extension}`
  const recordWrite = setDoc(record, {
    kind,
    contentType: stored.type,
    bytes: stored.size,
    originalName: file.name,
    storagePath,
    variants: {},
    altText: '',
    tags: [],
    source: 'upload',
    status: 'uploading',
    uploadedBy: uid,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  })
  try {
    await requireDelivery(recordWrite)
  } catch (error) {
    // The write may still be queued, and would later create a record without a file.
    if (isLostConnection(error as Error)) void deleteDoc(record)
    throw error
  }
  try {
    await uploadFile({ path: storagePath, content: stored, contentType: stored.type, onProgress })
    return record.id
  } catch (error) {
    const current = await getDocFromServer(record).catch(() => undefined)
    if (current?.exists() === false) return undefined
    throw error
  }
}
