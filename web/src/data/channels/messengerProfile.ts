import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import {
  type LiveMessengerProfile,
  type MessengerProfile,
  normalizeLiveProfile,
} from '../../../../shared/channels/messengerProfile.ts'
import type { ChannelRef, MessengerProfileInput } from '../../../../shared/channels/operations.ts'
import { isRecord, parseText, toRecord } from '../../../../shared/stored.ts'
import { createReader, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { wsDocument } from '../../services/wsRecords.ts'

export interface LiveProfileResult {
  profile?: LiveMessengerProfile
  error?: string
  message?: string
}

const requestProfile = serverOperation('getMessengerProfile')

export async function getMessengerProfile(channel: ChannelRef): Promise<LiveProfileResult> {
  const { profile, error, message } = toRecord(await requestProfile(channel))
  return {
    profile: isRecord(profile) ? normalizeLiveProfile(profile) : undefined,
    error: parseText(error),
    message: parseText(message),
  }
}

const sendProfile = serverOperation('setMessengerProfile')

export async function changeMessengerProfile(
  channel: ChannelRef,
  change: (stored?: MessengerProfile) => MessengerProfileInput,
): Promise<void> {
  const record = wsDocument(channel.wsId, 'channels', channel.channelId)
  const stored = await readFromServer(record, createReader(normalizeChannel))
  await sendProfile({ ...channel, ...change(stored?.messengerProfile) })
}

export const createDefaultReplyFlow = serverOperation('createDefaultReplyFlow')
