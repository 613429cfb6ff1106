import { documentNormalizer, textOf } from '../stored.ts'

/** A font of the workspace's own, for text on pictures. The backend reads its family name. */
export interface Font {
  id: string
  fileName?: string
  storagePath?: string
  status?: string
  family?: string
  url?: string
}

export const normalizeFont = documentNormalizer<Font>({
  fileName: textOf,
  storagePath: textOf,
  status: textOf,
  family: textOf,
  url: textOf,
})
