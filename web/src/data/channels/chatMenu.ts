/*
 * Wraps the server operations for a channel's Messenger profile. Reading and saving both accept a
 * null answer and normalize the profile in it, while creating the default reply flow hands its
 * answer through unchanged.
 */
import {
  type LiveMessengerProfile,
  type MessengerProfile,
  messengerProfileOf,
  normalizeLiveProfile,
} from '../../../../shared/channels/messengerProfile.ts'
import { isRecord, textOf } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

interface ChannelArgument {
  wsId: string
  channelId: string
}

/** What Meta shows now, or why it does not tell. */
export interface LiveAnswer {
  profile?: LiveMessengerProfile
  error?: string
  message?: string
}

/**
 * The field values are typed as unknown, so they have to be checked before they can become a
 * `LiveAnswer`.
 */
const getProfile = serverOperation<ChannelArgument, Record<keyof LiveAnswer, unknown> | null>(
  'getMessengerProfile',
)

export async function getMessengerProfile(channel: ChannelArgument): Promise<LiveAnswer> {
  // A null answer is read as an empty one, which leaves all three fields undefined.
  const { profile, error, message } = (await getProfile(channel)) ?? {}
  return {
    profile: isRecord(profile) ? normalizeLiveProfile(profile) : undefined,
    error: textOf(error),
    message: textOf(message),
  }
}

/**
 * Menu entries may be incomplete here, unlike in the `MessengerProfile` that comes back.
 */
type SavedProfile = Pick<MessengerProfile, 'iceBreakers' | 'getStarted' | 'greeting'> & {
  menu: Partial<MessengerProfile['menu'][number]>[]
}

const setProfile = serverOperation<ChannelArgument & SavedProfile, { profile?: unknown } | null>(
  'setMessengerProfile',
)

/** Answers what is stored now, if the backend tells. */
export async function setMessengerProfile(
  settings: ChannelArgument & SavedProfile,
): Promise<MessengerProfile | undefined> {
  return messengerProfileOf((await setProfile(settings))?.profile)
}

export const createDefaultReplyFlow = serverOperation<ChannelArgument, { flowId: string }>(
  'createDefaultReplyFlow',
)
