import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { mergeRecord, newId, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { conversationIdOf, type Writer } from '../../inbox/inbound.ts'
import { flowsOf, type StoredFlow } from '../flowRecords.ts'
import { startFlow } from '../startFlow.ts'
import { type Comment, commentPath, commentsUnder } from './comment.ts'
import { matchComment } from './matchComment.ts'

/** Takes what somebody has written under a post, and sets the automation going that answers it. */
export function receiveComment(
  services: RecordServices,
  writer: Writer,
  { postId, text }: { postId: string; text: string },
): string {
  const { records, clock } = services
  const { wsId, channelId, name, username } = writer
  const workspace = `workspaces/${wsId}`
  const conversationId = conversationIdOf(writer)
  const id = newId()
  const comment: Comment = {
    postId,
    channelId,
    conversationId,
    author: { name, username },
    text,
    at: new Date(clock.now()),
  }
  const flow = matchComment(flowsOf(services, workspace), comment)
  if (!flow) {
    records.set(commentPath(workspace, id), { ...comment })
    return id
  }
  records.commit([
    setRecord(commentPath(workspace, id), {
      ...comment,
      flowId: flow.id,
      publicReply: publicReplyOf(services, workspace, flow, postId),
      liked: flow.likeComment && writer.platform === 'facebook',
    }),
    ...contactWrites(services, writer),
  ])
  startFlow(services, workspace, { flowId: flow.id, conversationId, commentId: id })
  return id
}

/** They take turns, so that a post's readers don't see the same words under every comment. */
function publicReplyOf(
  services: RecordServices,
  workspace: string,
  { publicReplies }: StoredFlow,
  postId: string,
): string | undefined {
  const given = commentsUnder(services, workspace, postId).filter(({ publicReply }) => publicReply)
  return publicReplies[given.length % publicReplies.length]
}

/** Whoever gets an answer becomes a contact. They have not written, so nobody is asked to answer them. */
function contactWrites({ records, clock }: RecordServices, writer: Writer): Write[] {
  const { wsId, platform, channelId, participantId, name, username } = writer
  const id = conversationIdOf(writer)
  const path = `workspaces/${wsId}/conversations/${id}`
  const stored = records.get(path)
  const { participant } = normalizeConversation(stored, id)
  const at = new Date(clock.now())
  const first = { platform, channelId, participantId, source: { type: 'comment' }, status: 'open' }
  return [
    mergeRecord(path, {
      ...(!stored && { ...first, createdAt: at, updatedAt: at }),
      participant: {
        ...participant,
        name: participant.name ?? name,
        username: participant.username ?? username,
      },
    }),
  ]
}
