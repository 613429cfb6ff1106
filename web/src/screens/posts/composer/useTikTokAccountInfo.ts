import { useCallback, useEffect, useState } from 'react'
import type { TikTokCreatorInfo } from '../../../../../shared/posts/tiktok.ts'
import { tiktokCreatorInfo } from '../../../data/channels/channels.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'

export interface CreatorInfoEntry {
  loading: boolean
  info?: TikTokCreatorInfo
  error?: string
}

export type Creators = Record<string, CreatorInfoEntry | undefined>

/**
 * Requests once for each TikTok account what it may post, such as how long a video may be. `loadCreator` requests it
 * again.
 */
export function useTikTokAccountInfo(wsId: string, channelIds: string[]) {
  const { t } = useT()
  const [creators, setCreators] = useState<Creators>({})
  const key = channelIds.toSorted().join()

  const load = useCallback(
    async (channelId: string) => {
      const put = (entry: CreatorInfoEntry) => setCreators((all) => ({ ...all, [channelId]: entry }))
      put({ loading: true })
      try {
        put({ loading: false, info: await tiktokCreatorInfo({ wsId, channelId }) })
      } catch (error) {
        put({ loading: false, error: errorText(t, error) })
      }
    },
    [wsId, t],
  )

  // biome-ignore lint/correctness/useExhaustiveDependencies(creators): read only to skip accounts already requested.
  useEffect(() => {
    for (const id of key ? key.split(',') : []) if (!creators[id]) void load(id)
  }, [key, load])

  return { creators, loadCreator: load }
}
