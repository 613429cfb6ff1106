import { createDocumentNormalizer, parseDate, parseText } from '../stored.ts'

/** A published post whose comments auto-replies can answer. */
export interface RecentPost {
  /** An auto-reply to comments on chosen posts stores these ids in `trigger.postIds`. */
  id: string
  channelId?: string
  platform?: string
  text?: string
  type?: string
  at?: Date
  thumbnailUrl?: string
}

export const normalizeRecentPost = createDocumentNormalizer<RecentPost>({
  channelId: parseText,
  platform: parseText,
  text: parseText,
  type: parseText,
  at: parseDate,
  thumbnailUrl: parseText,
})
