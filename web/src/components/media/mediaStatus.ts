/*
 * Labels media that can't be used yet; ready media get an empty string.
 */
import type { Media } from '../../data/media/media.ts'
import type { T } from '../../i18n/useT.ts'

export function mediaStatus(t: T, { status }: Media): string {
  if (status === 'ready') return ''
  return t(status === 'failed' ? 'media.failed' : 'media.uploading')
}
