/*
 * Shows one conversation as a card: its header, state and tags, the messages, and a box for the
 * reply. The draft hook receives the loaded messages, and sending goes through `attempt`. The
 * header, state and tag controls report to `fail` from the same hook, so one error line above the
 * reply box serves them all. Mail conversations take another path: they pass no id to the message
 * hook and show a hint instead of the box.
 */
import { type Conversation, participantName } from '../../../../shared/inbox/conversation.ts'
import { maxMessageLength } from '../../../../shared/inbox/maxMessageLength.ts'
import type { SavedReply } from '../../../../shared/inbox/savedReply.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { useNow } from '../../components/hooks/useNow.ts'
import { ConversationTagPicker } from '../../components/inbox/ConversationTagPicker.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useMessages } from '../../data/inbox/conversations.ts'
import { threadPath } from '../../data/inbox/threadPath.ts'
import type { WorkspaceMember } from '../../data/workspaces/members.ts'
import { useT } from '../../i18n/useT.ts'
import { isWaiting } from '../../services/listState.ts'
import { MessageList } from './thread/MessageList.tsx'
import { ReplyBox } from './thread/ReplyBox.tsx'
import { replyWindowHours } from './thread/replyWindowHours.ts'
import { ThreadHeader } from './thread/ThreadHeader.tsx'
import { ThreadState } from './thread/ThreadState.tsx'
import { useMarkRead } from './thread/useMarkRead.ts'
import { useReplyDraft } from './thread/useReplyDraft.ts'
import './ConversationView.css'

interface ConversationViewProps {
  wsId: string
  conv: Conversation
  tz: string
  canEdit: boolean
  uid: string
  members: WorkspaceMember[]
  tags: Tag[]
  replies: SavedReply[]
  showContact: boolean
  onToggleContact: () => void
}

/** Needs the conversation's id as its `key`, which resets the state for each conversation. */
export function ConversationView({
  wsId,
  conv,
  tz,
  canEdit,
  uid,
  members,
  tags,
  replies,
  showContact,
  onToggleContact,
}: ConversationViewProps) {
  const { t } = useT()
  const now = useNow()
  const ref = { wsId, conversationId: conv.id }
  // Both the message loading and the reply box depend on this flag. Even members who can edit get
  // no box for mail.
  const isMailOnly = conv.platform === 'email'
  // Hooks can't be called conditionally, so the call stays and a null id stands for no
  // conversation.
  const thread = useMessages(wsId, isMailOnly ? null : conv.id)
  const { error, fail, attempt } = useAttempt(undefined, {
    path: threadPath(ref),
    name: participantName(conv),
  })
  // The draft is tied to the user and the conversation through `uid` and `ref`. The callback
  // passes an empty text to `fail`, and the `error &&` check below renders nothing for an empty
  // string.
  const { text, write, send, isSending } = useReplyDraft(uid, ref, thread.items, () => fail(''))
  // Attached in the capture phase, so it runs before the handlers of the controls inside, even if
  // one of them stops the event from bubbling.
  const markRead = useMarkRead(ref, conv.unread)

  // Shown only when `replyWindowHours` gives 0. Without a `lastInboundAt` there was no window that
  // could have closed, so the hint is about waiting for the participant.
  const closedWindowHint = t(conv.lastInboundAt ? 'inbox.windowClosedHint' : 'inbox.waitingForThemHint')

  return (
    <section
      className="bm-card bm-thread"
      aria-label={participantName(conv)}
      onPointerDownCapture={markRead}
      onKeyDownCapture={markRead}
    >
      <header>
        <ThreadHeader
          wsId={wsId}
          conv={conv}
          members={members}
          uid={uid}
          canEdit={canEdit}
          showContact={showContact}
          onToggleContact={onToggleContact}
          onError={fail}
        />
        <div className="bm-thread-facts">
          <ThreadState wsId={wsId} conv={conv} now={now} tz={tz} canEdit={canEdit} onError={fail} />
          <ConversationTagPicker
            wsId={wsId}
            conv={conv}
            tags={tags}
            uid={uid}
            canEdit={canEdit}
            onError={fail}
          />
        </div>
      </header>
      <MessageList
        messages={thread.items}
        loading={isWaiting(thread)}
        loadError={thread.error}
        tz={tz}
        name={participantName(conv)}
      />
      {error && <Message tone="danger">{error}</Message>}
      {isMailOnly && <p className="bm-small bm-secondary">{t('inbox.importedHint')}</p>}
      {!isMailOnly && canEdit && (
        <ReplyBox
          wsId={wsId}
          text={text}
          onWrite={write}
          onSend={() => attempt(send)}
          isSending={isSending}
          maxLength={maxMessageLength(conv.platform)}
          obstacle={replyWindowHours(conv, now) === 0 ? closedWindowHint : undefined}
          replies={replies}
          participantName={conv.participant.name}
        />
      )}
    </section>
  )
}
