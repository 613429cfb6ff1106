/*
 * Finds the channel that a call names, and refuses the call if no such channel is stored or its
 * platform isn't among those the calling operation accepts.
 */
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import type { ChannelRef } from '../../../shared/channels/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, refusalText, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

interface CalledChannel {
  wsId: string
  caller: Caller
  path: string
  channel: Channel
}

export function requireChannel(call: Call<ChannelRef>, platforms: readonly string[]): CalledChannel {
  // Has to come first, because the path of the channel is built from the workspace that this check
  // returns.
  const { wsId, caller } = requireEditor(call)
  const path = recordPath(`workspaces/${wsId}`, 'channels', call.argument.channelId)
  const channel = call.records.read('channels', path)
  if (!channel) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  if (!platforms.includes(channel.platform)) {
    throw new StatusError('FAILED_PRECONDITION', 'This account has no such settings.')
  }
  return { wsId, caller, path, channel }
}
