import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'

/** What each piece of the panel takes. */
export interface ChannelPanelProps {
  wsId: string
  channel: Channel
  /** All of the workspace's, the newest first. */
  flows: StoredFlow[]
  canEdit: boolean
}
