/*
 * Stores what a contact sends and keeps the conversation record in step with it. The sender's
 * channel and participant give the conversation's id, so a later message finds the same record.
 * Message and conversation are committed together; only then do the automatic replies run, and
 * members are told if these haven't handled the message. `withdrawMessage` later marks a stored
 * message as deleted, and the conversation's copy of it if it was the last.
 */
import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseText, toRecord } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { hashText } from '../../accounts/tokens.ts'
import {
  mergeRecord,
  newId,
  patchRecord,
  type RecordData,
  type Records,
  setRecord,
} from '../../documents/records.ts'
import { workspaceLocaleOf } from '../../language.ts'
import type { RecordServices, Services } from '../../services.ts'
import { keptOptOutPath } from '../flows/optOut.ts'
import { runAutoReplies } from '../flows/runAutoReplies.ts'
import { formatMessagePreview } from './formatMessagePreview.ts'
import { nextMessageTime } from './nextMessageTime.ts'
import { notifyMembersOfWaiting } from './notices.ts'

export interface MessageSender {
  wsId: string
  channelId: string
  platform: string
  participantId: string
  name?: string
  username?: string
}

/**
 * The same channel and participant give the same id each time. Changing the hashed text or the
 * length would cut contacts off from their stored conversations.
 */
export const conversationIdOf = ({ channelId, participantId }: MessageSender): string =>
  hashText(`${channelId} ${participantId}`).slice(0, 20)

/** Returns the conversation's id. `message` may have more fields, such as the story that it answers. */
export function receiveMessage(
  services: Services,
  sender: MessageSender,
  message: { text: string } & RecordData,
): string {
  const { records, clock } = services
  const { wsId } = sender
  const workspace = `workspaces/${wsId}`
  const id = conversationIdOf(sender)
  const path = recordPath(workspace, 'conversations', id)
  const stored = records.get(path)
  const conversation = normalizeConversation(stored, id)
  const { unread = 0, inboundCount = 0 } = conversation
  // One time serves both the message and `lastMessage`. `withdrawMessage` relies on this when it
  // compares the two.
  const at = nextMessageTime(conversation, clock)
  // `at` and `direction` follow the spread, so fields of the same name in `message` can't override
  // them. The status is set to open whatever it was before.
  records.commit([
    setRecord(recordPath(path, 'conversations/messages', newId()), { ...message, at, direction: 'in' }),
    mergeRecord(path, {
      ...buildContactFields(records, sender, stored, getSourceType(message), at),
      status: 'open',
      unread: unread + 1,
      inboundCount: inboundCount + 1,
      lastInboundAt: at,
      lastMessage: { text: formatMessagePreview(message, workspaceLocaleOf(records, workspace)), at },
      updatedAt: at,
    }),
  ])
  const isHandled = runAutoReplies(services, sender, id, message)
  if (!isHandled) notifyMembersOfWaiting(services, workspace, id)
  return id
}

/**
 * Channel, source and creation time are written only when nothing is stored, so later messages
 * don't change where a contact came from. A stored name or username wins over the sender's.
 */
export function buildContactFields(
  records: Records,
  sender: MessageSender,
  stored: RecordData | undefined,
  sourceType: string,
  createdAt: Date,
): RecordData {
  const { wsId, platform, channelId, participantId, name, username } = sender
  const { participant } = normalizeConversation(stored, '')
  // The opt-out has a path of its own, so it still holds when the conversation is created anew.
  const hasOptedOut = records.get(
    keptOptOutPath(recordPath(`workspaces/${wsId}`, 'conversations', conversationIdOf(sender))),
  )
  return {
    ...(!stored && { platform, channelId, participantId, source: { type: sourceType }, createdAt }),
    ...(!stored && hasOptedOut && { optOut: true }),
    participant: {
      ...participant,
      name: participant.name ?? name,
      username: participant.username ?? username,
    },
  }
}

/**
 * A referral wins over the context. Example: without one, a context of type 'story_mention' gives
 * 'story_mention', and no type at all gives 'dm'.
 */
const getSourceType = ({ kind, context }: RecordData): string =>
  kind === 'referral' ? 'ref_link' : (parseText(toRecord(context).type) ?? 'dm')

/** Marks a contact's message or comment as deleted, after the contact has deleted it on the platform. */
export function withdrawMessage(
  { records }: RecordServices,
  conversationPath: string,
  messageId: string,
): void {
  const path = recordPath(conversationPath, 'conversations/messages', messageId)
  const message = records.readOrEmpty('conversations/messages', path)
  // An id of an outgoing message changes nothing.
  if (message.direction !== 'in') return
  const conversation = records.readOrEmpty('conversations', conversationPath)
  // The copy that `receiveMessage` puts in `lastMessage` has no message id, so the equal time
  // shows that this is the last message.
  const isLast = timestampMs(conversation.lastMessage.at) === timestampMs(message.at)
  records.commit([
    mergeRecord(path, { deleted: true }),
    ...(isLast ? [patchRecord(conversationPath, [{ path: ['lastMessage', 'deleted'], value: true }])] : []),
  ])
}
