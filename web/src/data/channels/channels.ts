/*
 * Watches a workspace's channels, each passed through `normalizeChannel`, with `platform` given as
 * the last argument, and binds the TikTok creator lookup by name.
 */
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'

export type { Channel } from '../../../../shared/channels/channelHealth.ts'

export const useChannels = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'channels', normalizeChannel, 'platform')

export const tiktokCreatorInfo = serverOperation('tiktokCreatorInfo')
