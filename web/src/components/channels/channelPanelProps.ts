/*
 * Types what a channel panel gets from its parent; no code here runs.
 */
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'

export interface ChannelPanelProps {
  wsId: string
  channel: Channel
  /** All auto-replies of the workspace. */
  flows: StoredFlow[]
  canEdit: boolean
}
