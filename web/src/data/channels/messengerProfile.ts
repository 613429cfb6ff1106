/*
 * Reads a channel's live Messenger profile through the server and checks the answer before callers
 * see it. The other two operations are only bound by name.
 */
import {
  type LiveMessengerProfile,
  normalizeLiveProfile,
} from '../../../../shared/channels/messengerProfile.ts'
import type { ChannelRef } from '../../../../shared/channels/operations.ts'
import { isRecord, parseText, toRecord } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

export interface LiveProfileResult {
  profile?: LiveMessengerProfile
  error?: string
  message?: string
}

const requestProfile = serverOperation('getMessengerProfile')

export async function getMessengerProfile(channel: ChannelRef): Promise<LiveProfileResult> {
  // A failure reported inside the answer arrives as `error` and `message`; a rejected call still
  // rejects here.
  const { profile, error, message } = toRecord(await requestProfile(channel))
  // Without a profile record, `profile` stays undefined instead of becoming a normalized empty
  // one.
  return {
    profile: isRecord(profile) ? normalizeLiveProfile(profile) : undefined,
    error: parseText(error),
    message: parseText(message),
  }
}

export const setMessengerProfile = serverOperation('setMessengerProfile')
export const createDefaultReplyFlow = serverOperation('createDefaultReplyFlow')
