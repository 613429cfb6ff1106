import type { Media } from '../../data/media/media.ts'
import type { T } from '../../i18n/useT.ts'

/** How far a medium has come; nothing once it can be used. */
export function mediaStatus(t: T, { status }: Media): string {
  if (status === 'ready') return ''
  return t(status === 'failed' ? 'media.failed' : 'media.uploading')
}
