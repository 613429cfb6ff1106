import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { hashOf } from '../../accounts/tokens.ts'
import { mergeRecord, newId, type RecordData, setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

/** Somebody who writes to a channel, as the platform tells of them. */
export interface Writer {
  wsId: string
  channelId: string
  platform: string
  participantId: string
  name?: string
  username?: string
}

/** The same person on the same channel is always the same conversation. */
export const conversationIdOf = ({ channelId, participantId }: Writer): string =>
  hashOf(`${channelId} ${participantId}`).slice(0, 20)

/** Takes what a person has written. `message` is whatever else there is to it, such as the story it answers. */
export function receiveMessage(
  { records, clock }: RecordServices,
  writer: Writer,
  message: { text: string } & RecordData,
): string {
  const { wsId, channelId, platform, participantId, name, username } = writer
  const id = conversationIdOf(writer)
  const path = `workspaces/${wsId}/conversations/${id}`
  const stored = records.get(path)
  const { unread = 0, inboundCount = 0, participant } = normalizeConversation(stored, id)
  const at = new Date(clock.now())
  records.commit([
    setRecord(`${path}/messages/${newId()}`, { ...message, at, direction: 'in' }),
    mergeRecord(path, {
      ...(!stored && { platform, channelId, participantId, source: { type: 'dm' }, createdAt: at }),
      participant: { name: participant.name ?? name, username: participant.username ?? username },
      status: 'open',
      unread: unread + 1,
      inboundCount: inboundCount + 1,
      lastInboundAt: at,
      lastMessage: { text: message.text, at },
      updatedAt: at,
    }),
  ])
  return id
}
