/*
 * What the parts of the TikTok form share; `change` takes only the fields that differ.
 */
import type { TikTokPostSettings } from '../../../../../../shared/posts/tiktok.ts'
import type { CreatorInfoEntry } from '../useTikTokAccountInfo.ts'

export interface TikTokPartProps {
  settings: TikTokPostSettings
  creator: CreatorInfoEntry | undefined
  editable: boolean
  change: (part: Partial<TikTokPostSettings>) => void
}
