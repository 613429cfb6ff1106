import { createDocumentNormalizer, parseDate, parseText } from '../stored.ts'

/** A published post whose comments auto-replies can answer. */
export interface RecentPost {
  /** The id that `trigger.postIds` of an auto-reply stores. */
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
