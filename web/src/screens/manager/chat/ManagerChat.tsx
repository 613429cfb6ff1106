/*
 * Puts the chat with the agent together: the picker for chats, the greeting or the log, the
 * announcements and the composer. useShownThread decides which chat is open, its id selects the
 * messages, and the last question among them goes into useSendMessage. When an answer comes, that
 * hook reports the chat to chooseThread, which is how a new chat becomes the open one. A sent
 * message is shown from local state until the live list contains it. Errors from sending,
 * deleting, cards and suggestions meet in the one message above the composer.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { splitBold } from '../../../components/manager/splitBold.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { MessageLog } from '../../../components/ui/MessageLog.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { managerDeleteThread, useManagerMessages } from '../../../data/manager/threads.ts'
import { useMembers } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'
import { ChatComposer } from './ChatComposer.tsx'
import { ChatMessage, MemberMessage } from './ChatMessage.tsx'
import { Greeting } from './Greeting.tsx'
import { ThreadPicker } from './ThreadPicker.tsx'
import { useSendMessage } from './useSendMessage.ts'
import { useSendPromptFromLink } from './useSendPromptFromLink.ts'
import { useShownThread } from './useShownThread.ts'
import './ManagerChat.css'

export function ManagerChat() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  // Empty until the workspace is known. The hooks below run anyway, as React needs them in the
  // same order on each render.
  const wsId = current?.id ?? ''
  const uid = useAuth().user?.uid ?? ''
  const { profile } = useBrand(wsId)
  const { items: members } = useMembers(wsId)
  const { list, title, threadId, isChatLoading, chooseThread } = useShownThread(wsId, uid)
  const { items: messages, loading, error: loadError } = useManagerMessages(wsId, threadId)
  // An empty list alone is not enough: while it loads or after an error, the chat may well have
  // messages, and the greeting would be wrong.
  const isNewChat = messages.length === 0 && !loading && !loadError
  // Searches from the end, and so finds the newest question even if answers follow it. Questions
  // of colleagues count too.
  const lastQuestionId = messages.findLast(({ role }) => role === 'user')?.id
  const { draft, sent, isThinking, error, fail, attempt, send } = useSendMessage({
    wsId,
    threadId,
    lastQuestionId,
    isChatLoading,
    onAnswer: chooseThread,
  })
  // Used for text from the composer, the greeting and links. Cards get `send` itself, because
  // their form needs its result and keeps a failed text on its own.
  const sendPlain = (text: string) => attempt(() => send(text))
  // Waits until the open chat is known and no answer is pending, or the prompt could go to the
  // wrong chat or be held back.
  useSendPromptFromLink(sendPlain, !isChatLoading && !isThinking)

  // Hides the message if the member has moved to another chat meanwhile. Within the chat, it is
  // pending while the newest question is still the one from before it was sent. If that was 'q1'
  // and the list now ends with 'q2', the stored message has arrived and the copy goes.
  const sentHere = sent?.threadId === threadId ? sent : undefined
  // The live list may contain the message before the call ends, or after.
  const pendingText = sentHere?.previousId === lastQuestionId ? sentHere?.text : undefined
  const latest = messages.at(-1)

  // Undefined means that no colleague is to be named, while an empty text means a colleague who is
  // unknown, for instance one who has left the list of members. A member without a name is shown
  // by email.
  function findColleagueName({ createdBy }: ManagerMessage): string | undefined {
    if (!createdBy || createdBy === uid) return undefined
    const colleague = members.find(({ id }) => id === createdBy)
    return colleague?.name ?? colleague?.email ?? ''
  }

  // Runs within `attempt`, so that a refused deletion shows as an error of the chat.
  const deleteThread = (id: string) =>
    attempt(async () => {
      // Declining ends the work quietly, before anything is sent.
      if (!(await confirmDelete(t, t('manager.deleteConfirm')))) return
      await managerDeleteThread({ wsId, threadId: id })
      // Reached only if the deletion succeeded. Deleting another chat leaves the open one as it
      // is.
      if (id === threadId) chooseThread(null)
    })

  // The greeting needs all four conditions, so it does not flash up while the chats load or a
  // first message is on its way. The log has the id of the chat as its key and starts afresh when
  // another chat opens. It is silent, and the hidden status paragraph speaks instead: first that
  // the agent is thinking, then the answer, and only for a message that was sent from here.
  return (
    <section className="bm-card bm-chat">
      <header>
        <h2>{(!isNewChat && title) || t('manager.newChat')}</h2>
        <ThreadPicker list={list} shownId={threadId} onPick={chooseThread} onDelete={deleteThread} />
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => chooseThread(null)}>
          <Plus size={16} aria-hidden />
          <span>{t('manager.newChat')}</span>
        </button>
      </header>
      {isNewChat && !isChatLoading && !isThinking && !pendingText ? (
        <Greeting wsId={wsId} brand={profile} onPick={sendPlain} onError={fail} />
      ) : (
        <MessageLog key={threadId} label={managerNameOf(profile)} lastSent={pendingText} silent>
          {messages.length === 0 && (loading || isChatLoading || loadError) && !pendingText && (
            <li>
              <LoadingOrError list={{ loading: true, error: loadError }} />
            </li>
          )}
          {messages.map((message) => (
            <ChatMessage
              key={message.id}
              wsId={wsId}
              threadId={threadId ?? ''}
              message={message}
              brand={profile}
              colleague={findColleagueName(message)}
              canEdit={canEdit}
              isThinking={isThinking}
              onError={fail}
              onSay={send}
            />
          ))}
          {pendingText && <MemberMessage text={pendingText} />}
          {isThinking && (
            <li className="bm-agent-said bm-muted">
              <RuvoFace face={managerAvatarOf(profile)} mood="thinking" size={28} animate />
              <p>{t('manager.thinking')}</p>
            </li>
          )}
        </MessageLog>
      )}
      <p className="bm-sr-only" role="status">
        {isThinking && t('manager.thinking')}
        {!isThinking && sentHere && !pendingText && latest && (
          <Announcement key={latest.id} message={latest} />
        )}
      </p>
      {error && <Message tone="danger">{error}</Message>}
      <ChatComposer
        wsId={wsId}
        draft={draft}
        isBusy={isChatLoading || isThinking}
        onSend={sendPlain}
        onError={fail}
      />
    </section>
  )
}

/** Announces a new answer to screen readers. The text is fixed, so that later changes are not announced. */
function Announcement({ message }: { message: ManagerMessage }) {
  // The function runs once, when the component mounts. The parent uses the id of the message as
  // the key, so a new answer mounts a new component and gets its own text.
  const [text] = useState(() => buildAnnouncement(message))
  return text
}

/**
 * Joins the text without its bold marks and the titles of the cards, one per line. 'It is
 * **quiet**.' with a card 'Thursday' gives 'It is quiet.', a line break and 'Thursday'.
 */
function buildAnnouncement(message: ManagerMessage): string {
  // The newest message can still be the question when the call ends. It is not read back to the
  // member who wrote it.
  if (message.role === 'user') return ''
  const text = splitBold(message.text).map((part) => part.text)
  return [text.join(''), ...message.cards.map(({ title }) => title)].join('\n')
}
