/*
 * Stores an incoming comment and, if an auto-reply matches and the person has no answer under that
 * post yet, prepares the run that will answer. The comment, the chat entry and the run go into one
 * commit, so none of them is stored without the others. Failure records from earlier attempts
 * decide whether an earlier auto-reply counts as an answer. A later withdrawal finds the chat
 * entry by the comment's id, which both share.
 */
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import { nextMessageTime } from '../../inbox/nextMessageTime.ts'
import {
  buildContactFields,
  conversationIdOf,
  type MessageSender,
  withdrawMessage,
} from '../../inbox/receiveMessage.ts'
import { buildNewRunWrites } from '../buildNewRunWrites.ts'
import { listFlows } from '../flowRecords.ts'
import { showSkipInThread } from '../skips.ts'
import { byConversation, type Comment, commentPath, newCommentId } from './comment.ts'
import { failurePath, type StoredFailure } from './failures.ts'
import { matchComment } from './matchComment.ts'

/** Returns the comment's id. A person gets only one auto-reply under each post. */
export function receiveComment(
  services: RecordServices,
  writer: MessageSender,
  { postId, text }: { postId: string; text: string },
): string {
  const { wsId, channelId, name, username } = writer
  const workspace = `workspaces/${wsId}`
  const id = newCommentId(postId)
  const comment: Comment = {
    postId,
    channelId,
    conversationId: conversationIdOf(writer),
    author: { name, username },
    text,
    at: new Date(services.clock.now()),
  }
  const flow = matchComment(listFlows(services, workspace, 'comment_keyword'), comment)
  // Must be worked out before the commit. Afterwards, the new comment would carry a `flowId`
  // itself and could be taken for an earlier answer.
  const isAnswered = flow && hasAnswer(services, workspace, comment)
  services.records.commit([
    setRecord(commentPath(workspace, id), { ...comment }),
    ...(flow && !isAnswered ? buildAnswerWrites(services, writer, id, comment, flow.id) : []),
  ])
  // Here the comment has been stored without a `flowId`, and no run was created for it.
  if (isAnswered) {
    const conversationPath = recordPath(workspace, 'conversations', comment.conversationId)
    showSkipInThread(services, conversationPath, flow.id, 'skipped_already_replied')
  }
  return id
}

/**
 * Whether an earlier comment by the same person under this post already has an auto-reply. One that failed or was
 * skipped doesn't count.
 */
const hasAnswer = (services: RecordServices, workspace: string, comment: Comment): boolean =>
  !findUnsentAnswer(services, workspace, comment) &&
  services.records
    .find<Comment>(collectionPath(workspace, 'comments'), byConversation, comment.conversationId)
    .some(({ flowId, postId }) => flowId && postId === comment.postId)

/**
 * Undefined means that there is no failure for this person and post, or that its reply was sent
 * later. A failure still in 'retrying' is returned too, so a new comment takes over from a pending
 * retry.
 */
function findUnsentAnswer({ records }: RecordServices, workspace: string, comment: Comment) {
  const failure = records.get<StoredFailure>(failurePath(workspace, comment))
  return failure?.status === 'sent' ? undefined : failure
}

/**
 * These writes follow the one that sets the full comment in the same commit, and the merge of
 * `flowId` relies on that order. `hasAnswer` later goes by this `flowId`.
 */
function buildAnswerWrites(
  services: RecordServices,
  writer: MessageSender,
  commentId: string,
  comment: Comment,
  flowId: string,
): Write[] {
  const workspace = `workspaces/${writer.wsId}`
  // The failure record itself stays. Once the new run's reply is sent,
  // `buildFailureResolutionWrites` marks that record as sent, resolved by 'later_comment'.
  const unsent = findUnsentAnswer(services, workspace, comment)
  const { conversationId } = comment
  return [
    mergeRecord(commentPath(workspace, commentId), { flowId }),
    ...buildContactWrites(services, writer, commentId, comment),
    // A new run of the auto-reply replaces the one whose answer has failed, so that the person gets only one answer.
    ...(unsent ? [{ path: unsent.runPath, delete: true }] : []),
    ...buildNewRunWrites(services, workspace, { flowId, conversationId, commentId }),
  ]
}

const THREAD_TEXTS = {
  en: (text: string) => `Commented: "${text}"`,
  sv: (text: string) => `Kommenterade: ”${text}”`,
}

function buildContactWrites(
  { records, clock }: RecordServices,
  writer: MessageSender,
  id: string,
  comment: Comment,
) {
  const workspace = `workspaces/${writer.wsId}`
  const path = recordPath(workspace, 'conversations', comment.conversationId)
  // Undefined if the person has no chat yet. The raw record is kept beside the normalized one
  // because its absence decides whether the status is set to 'open'; for an existing chat, no
  // status is set here.
  const stored = records.get(path)
  const conversation = normalizeConversation(stored, '')
  // The chat entry, `updatedAt` and a first `lastMessage` share this one time, while the comment
  // record keeps its own `at`.
  const at = nextMessageTime(conversation, clock)
  const text = THREAD_TEXTS[mainLanguageOf(records, workspace)](comment.text)
  return [
    setRecord(recordPath(path, 'conversations/messages', id), { text, at, direction: 'in', kind: 'system' }),
    mergeRecord(path, {
      ...buildContactFields(records, writer, stored, 'comment', at),
      ...(!stored && { status: 'open' }),
      // A comment is no message, so the last message of a chat stays.
      ...(!conversation.lastMessage.at && { lastMessage: { text, at } }),
      updatedAt: at,
    }),
  ]
}

/** Marks a comment as deleted, also in the chat, after its author has deleted it on the platform. */
export function withdrawComment(services: RecordServices, workspace: string, commentId: string): void {
  const path = commentPath(workspace, commentId)
  const comment = services.records.get<Comment>(path)
  if (!comment) return
  // The record is kept and flagged, not removed. `findReplyBlockReason` then gives 'comment_gone'
  // for a run that still wants to answer it.
  services.records.merge(path, { deleted: true })
  withdrawMessage(services, recordPath(workspace, 'conversations', comment.conversationId), commentId)
}
