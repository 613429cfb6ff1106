/*
 * Picks the channels on platforms that flows support, in their given order. Only the status
 * `disconnected` excludes one.
 */
import type { Channel } from '../channels/channelHealth.ts'
import { FLOW_PLATFORMS } from './flow.ts'

export const listFlowAccounts = <One extends Pick<Channel, 'platform' | 'status'>>(
  channels: readonly One[],
): One[] =>
  channels.filter(({ platform, status }) => FLOW_PLATFORMS.includes(platform) && status !== 'disconnected')
