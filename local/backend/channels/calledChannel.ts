/*
 * Resolves the channel named in a call into its path and record, together with the workspace and
 * caller. The editor is established first, so the channel is read only for a caller who passes
 * that check. A missing channel gives `NOT_FOUND`, and one on another platform gives
 * `FAILED_PRECONDITION`.
 */
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, editorOf, givenId } from '../call.ts'

interface CalledChannel {
  wsId: string
  caller: Caller
  path: string
  channel: Channel
}

/** The channel that an editor's call names, if it is on one of these platforms. */
export function calledChannel(call: Call, platforms: readonly string[]): CalledChannel {
  const { wsId, caller } = editorOf(call)
  const id = givenId(call, 'channelId')
  const path = pathIn(`workspaces/${wsId}`, 'channels', id)
  const channel = call.records.read('channels', path)
  if (!channel) throw new StatusError('NOT_FOUND', 'This account is no longer connected.')
  if (!platforms.includes(channel.platform)) {
    throw new StatusError('FAILED_PRECONDITION', 'This account has no such settings.')
  }
  return { wsId, caller, path, channel }
}
