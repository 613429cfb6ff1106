import { documentNormalizer, textOf, timeOf } from '../stored.ts'

/** A post that an auto-reply can answer the comments of. */
export interface RecentPost {
  /** As auto-replies keep it in `trigger.postIds`. */
  id: string
  channelId?: string
  platform?: string
  text?: string
  /** The kind of post. */
  type?: string
  at?: Date
  thumbnailUrl?: string
}

export const normalizeRecentPost = documentNormalizer<RecentPost>({
  channelId: textOf,
  platform: textOf,
  text: textOf,
  type: textOf,
  at: timeOf,
  thumbnailUrl: textOf,
})
