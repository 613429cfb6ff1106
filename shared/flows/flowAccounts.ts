import type { Channel } from '../channels/channelHealth.ts'
import { FLOW_PLATFORMS } from './flow.ts'

/** The accounts that auto-replies can answer on. One that needs reconnecting is among them. */
export const flowAccounts = <One extends Pick<Channel, 'platform' | 'status'>>(
  channels: readonly One[],
): One[] =>
  channels.filter(({ platform, status }) => FLOW_PLATFORMS.includes(platform) && status !== 'disconnected')
