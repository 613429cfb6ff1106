/*
 * Carries out what members do in a conversation: answer, mark as read, assign, close, tag and
 * switch auto-replies. Each operation first checks the caller's role and loads what it needs, then
 * refuses or writes. Sending does the most, since one commit stores the message, stops flows that
 * would interfere and updates the conversation's entry in the list. Of these operations, only
 * sending sets updatedAt, so the others leave the conversation where it is in the list.
 */
import { isActive } from '../../../shared/channels/channelHealth.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { maxMessageLength } from '../../../shared/inbox/maxMessageLength.ts'
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { replyWindowLeft } from '../../../shared/inbox/replyWindow.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { parseId } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { pauseMinutesOf } from '../../../shared/workspaces/workspaces.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord, patchRecord, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { findDeliveryFailure } from '../../platforms/deliveries.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refuseWith, requireMember } from '../call.ts'
import {
  buildRunResumptionWrites,
  buildRunStopWrites,
  buildWaitingFlags,
  buildWaitingRunStopWrites,
} from '../flows/flowRun.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import { byOpenAssignee } from './findConversations.ts'
import { nextMessageTime } from './nextMessageTime.ts'
import { notifyAssignee } from './notices.ts'
import { REFUSALS } from './refusals.ts'
import { requireConversation } from './requireConversation.ts'

/**
 * Shared by the two operations that close, so that closing one conversation or many has the same
 * effect.
 */
const CLOSED_FIELDS = { status: 'closed', unread: 0, needsHuman: false }

const MAX_TAG_CHANGES = 100

export const conversations = {
  sendInboxMessage(call) {
    const { workspace, path, conversation } = requireConversation(call)
    const { text } = call.argument
    // The client's attemptId is the message's id, so a repeated attempt finds its own message.
    // This comes before the checks: a retry succeeds even if the reply window has closed
    // meanwhile.
    const messagePath = recordPath(path, 'conversations/messages', call.argument.attemptId)
    // A retry after a lost response.
    if (call.records.get(messagePath)) return
    // Refusals have to come before the commit, so that a refused answer leaves no trace.
    requireCanSend(call, workspace, conversation, text)
    // A failure found here doesn't end the call. It is stored with the message, and the
    // conversation stays marked as it was for whoever must follow up.
    const failed = findDeliveryFailure(call, path)

    const at = nextMessageTime(conversation, call.clock)
    const { inbox } = call.records.readOrEmpty('workspaces', workspace)
    // With 30 minutes the pause ends 1,800,000 ms from now. With 0 the key is left out, and a
    // pause that is already running stays as it is.
    const pauseMinutes = pauseMinutesOf(inbox)
    call.records.commit([
      ...buildWaitingRunStopWrites(call, path),
      // A person who already talks with a member gets no "Did you get the link?".
      ...buildRunStopWrites(call, path, ({ followUp }) => followUp !== undefined),
      setRecord(messagePath, { text, at, direction: 'out', failed }),
      mergeRecord(path, {
        updatedAt: at,
        unread: 0,
        // Who didn't get the answer still waits.
        ...(!failed && { lastMessage: { text, at }, needsHuman: false }),
        ...buildWaitingFlags(),
        ...(pauseMinutes > 0 && {
          automationPausedUntil: new Date(call.clock.now() + pauseMinutes * 60_000),
        }),
      }),
    ])
  },

  markConversationRead(call) {
    // Asks for membership only, so that viewers can mark as read too. The other operations on a
    // single conversation use the stricter default.
    const { path } = requireConversation(call, requireMember)
    call.records.merge(path, { unread: 0 })
  },

  setConversationAutomation(call) {
    const { path } = requireConversation(call)
    const { enabled } = call.argument
    const changes = [{ path: ['automation', 'enabled'], value: enabled as unknown }]
    // Undefined removes the pause, so that switching on takes effect at once instead of when the
    // pause runs out.
    if (enabled) changes.push({ path: ['automationPausedUntil'], value: undefined })
    call.records.commit([
      patchRecord(path, changes),
      ...(enabled ? buildRunResumptionWrites(call, path) : []),
    ])
  },

  assignConversation(call) {
    const { workspace, caller, path, conversation } = requireConversation(call)
    const { uid } = call.argument
    // A uid of null clears the assignment and needs no check of a role.
    if (uid) {
      const role = roleIn(call.documents, idInPath(workspace), uid)
      if (!role) refuseWith(call, REFUSALS, 'notMember')
      if (!mayEdit(role)) refuseWith(call, REFUSALS, 'isViewer')
    }
    // A missing or empty assignee counts as null. Repeating an assignment ends here, without a
    // write or another mail.
    if (uid === (conversation.assignedTo || null)) return
    call.records.merge(path, { assignedTo: uid })
    if (uid && uid !== caller.uid) notifyAssignee(call, workspace, conversation, uid, caller)
  },

  setConversationStatus(call) {
    const { path } = requireConversation(call)
    call.records.merge(path, call.argument.status === 'closed' ? CLOSED_FIELDS : { status: 'open' })
  },

  closeAssignedConversations(call) {
    const { workspace, caller } = requireMember(call)
    const collection = collectionPath(workspace, 'conversations')
    // Finds just the caller's own open conversations, so calling again closes none and returns 0.
    const open = call.documents.find(collection, byOpenAssignee, caller.uid)
    call.records.commit(open.map(({ path }) => mergeRecord(path, CLOSED_FIELDS)))
    return { closed: open.length }
  },

  tagConversation(call) {
    const { path, conversation } = requireConversation(call)
    const { add, remove } = call.argument
    // Added and removed tags count together: 60 and 40 pass, 60 and 41 don't.
    if (add.length + remove.length > MAX_TAG_CHANGES) {
      throw new StatusError('INVALID_ARGUMENT', `At most ${MAX_TAG_CHANGES} tags change at once.`)
    }
    // Removal comes first, so a tag in both lists ends up on the conversation. From vip and new,
    // adding vip and colour and removing new gives vip and colour.
    const tags = conversation.tags.filter((id) => !remove.includes(id))
    const value = [...new Set([...tags, ...add])]
    // The whole list is replaced. Nothing is awaited between reading the tags and this commit, so
    // calls made at the same time build on each other's result.
    call.records.commit([patchRecord(path, [{ path: ['tags'], value }])])
  },
} satisfies Partial<OperationsOf<InboxOperations>>

/**
 * The first check that fails decides which refusal the member sees, so a suspended workspace is
 * reported before a lost connection or a closed window.
 */
function requireCanSend(call: Call, workspace: string, conversation: Conversation, text: string): void {
  const { records, clock } = call
  const { platform, channelId, lastInboundAt } = conversation
  if (platform === 'email') refuseWith(call, REFUSALS, 'noChat')
  refuseSuspended(call, workspace)
  const channel = records.readIn(workspace, 'channels', parseId(channelId))
  if (!channel || !isActive(channel)) refuseWith(call, REFUSALS, 'notConnected')
  if (replyWindowLeft(timestampMs(lastInboundAt), clock.now()) === 0) refuseWith(call, REFUSALS, 'tooLate')
  const max = maxMessageLength(platform)
  // The length counts UTF-16 units, so most emoji take two or more. A text of exactly the maximum
  // length passes.
  if (text.length > max) refuseWith(call, REFUSALS, 'tooLong', { n: max })
}
