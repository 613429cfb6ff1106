import type { Channel } from '../../../shared/channelHealth.ts'
import { useWsCollection } from '../services/useWsCollection.ts'

export type { Channel } from '../../../shared/channelHealth.ts'

/** The workspace's connected accounts, by platform. The backend alone writes them. */
export const useChannels = (wsId: string | null | undefined) =>
  useWsCollection<Channel>(wsId, 'channels', 'platform')
