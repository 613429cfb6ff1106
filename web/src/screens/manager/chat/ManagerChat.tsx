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
import { threadIdOf } from './pendingMessages.ts'
import { ThreadPicker } from './ThreadPicker.tsx'
import { useSendMessage } from './useSendMessage.ts'
import { useSendPromptFromLink } from './useSendPromptFromLink.ts'
import { useShownThread } from './useShownThread.ts'
import './ManagerChat.css'

export function ManagerChat() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const uid = useAuth().user?.uid ?? ''
  const { profile } = useBrand(wsId)
  const { items: members } = useMembers(wsId)
  const { threads, areThreadsKnown, title, threadId, isChatLoading, chooseThread } = useShownThread(wsId, uid)
  const { items: messages, loading, timedOut, error: loadError } = useManagerMessages(wsId, threadId)
  // If loading has failed, an empty list does not mean that the chat is empty.
  const isUnreachable = messages.length === 0 && Boolean(timedOut || loadError)
  const isNewChat = messages.length === 0 && !loading && !isUnreachable
  const { lastSent, isThinking, error, fail, attempt, send } = useSendMessage({
    wsId,
    uid,
    // An empty chat may be one that was deleted. The next message then begins a new chat.
    threadId: isNewChat ? null : threadId,
    messages,
    isChatLoading,
    onSend: chooseThread,
  })
  const sendPrompt = (text: string) => attempt(() => send({ text: text.trim() }))
  useSendPromptFromLink(sendPrompt, !isChatLoading && !isThinking)

  // The last message may have been sent in another chat.
  const sentHere = lastSent && threadIdOf(lastSent) === threadId ? lastSent : undefined
  const pendingText = sentHere && !sentHere.hasArrived ? sentHere.message.text : ''
  // `isThinking` lasts until the call ends, but the live list may show the answer before.
  const latest = messages.at(-1)
  const isAnswering =
    isThinking && sentHere !== undefined && (!sentHere.hasArrived || latest?.role === 'user')

  function findColleagueName({ createdBy }: ManagerMessage): string | undefined {
    if (!createdBy || createdBy === uid) return undefined
    const colleague = members.find(({ id }) => id === createdBy)
    return colleague?.name ?? colleague?.email ?? ''
  }

  const deleteThread = (id: string) =>
    attempt(async () => {
      if (!(await confirmDelete(t, t('manager.deleteConfirm')))) return
      // If the member hasn't chosen a chat, their latest one of today is shown. After its deletion, that would be the
      // next one. Choosing the deleted chat shows an empty new chat instead.
      if (id === threadId) chooseThread(id)
      await managerDeleteThread({ wsId, threadId: id })
    })

  return (
    <section className="bm-card bm-chat">
      <header>
        <h2>{(!isNewChat && title) || t('manager.newChat')}</h2>
        <ThreadPicker
          threads={threads}
          isKnown={areThreadsKnown}
          shownId={threadId}
          onPick={chooseThread}
          onDelete={deleteThread}
        />
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => chooseThread(null)}>
          <Plus size={16} aria-hidden />
          <span>{t('manager.newChat')}</span>
        </button>
      </header>
      {isNewChat && !isChatLoading && !pendingText ? (
        <Greeting wsId={wsId} brand={profile} isReady={!isThinking} onPick={sendPrompt} onError={fail} />
      ) : (
        <MessageLog
          key={threadId}
          label={managerNameOf(profile)}
          lastSent={lastSent?.message.attemptId}
          silent
        >
          {(loading || isChatLoading || isUnreachable) && !pendingText && (
            <li>
              <LoadingOrError list={{ error: loadError }} />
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
              onSay={(request, about) => send({ ...request, isTyped: true, about })}
              messages={messages}
            />
          ))}
          {pendingText && <MemberMessage text={pendingText} />}
          {isAnswering && (
            <li className="bm-agent-said bm-muted">
              <RuvoFace face={managerAvatarOf(profile)} mood="thinking" size={28} animate />
              <p>{t('manager.thinking')}</p>
            </li>
          )}
        </MessageLog>
      )}
      <p className="bm-sr-only" role="status">
        {isAnswering && t('manager.thinking')}
        {!isAnswering && sentHere?.hasArrived && latest && <Announcement key={latest.id} message={latest} />}
      </p>
      {error && <Message tone="danger">{error}</Message>}
      <ChatComposer
        wsId={wsId}
        messages={messages}
        isChatLoading={isChatLoading}
        isThinking={isThinking}
        onSend={(request) => attempt(() => send({ ...request, isTyped: true }))}
        onError={fail}
      />
    </section>
  )
}

/** Announces a new answer to screen readers. The text is fixed, so that later changes are not announced. */
function Announcement({ message }: { message: ManagerMessage }) {
  const [text] = useState(() => buildAnnouncement(message))
  return text
}

function buildAnnouncement(message: ManagerMessage): string {
  if (message.role === 'user') return ''
  const text = splitBold(message.text).map((part) => part.text)
  return [text.join(''), ...message.cards.map(({ title }) => title)].join('\n')
}
