import { Plus } from 'lucide-react'
import { useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { splitBold } from '../../../components/manager/splitBold.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { MessageLog } from '../../../components/ui/MessageLog.tsx'
import { WaitForServer } from '../../../components/ui/WaitForServer.tsx'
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
import { usePassedPrompt } from './usePassedPrompt.ts'
import { useSendMessage } from './useSendMessage.ts'
import { useShownThread } from './useShownThread.ts'
import './ManagerChat.css'

export function ManagerChat() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const uid = useAuth().user?.uid ?? ''
  const { profile } = useBrand(wsId)
  const { items: members } = useMembers(wsId)
  const { threads, areThreadsKnown, title, threadId, isWaiting, choose } = useShownThread(wsId, uid)
  const { items: messages, loading, timedOut, error: lost } = useManagerMessages(wsId, threadId)
  // An empty list does not mean that the chat is empty until the server has answered.
  const isOutOfReach = messages.length === 0 && Boolean(timedOut || lost)
  const isNew = messages.length === 0 && !loading && !isOutOfReach
  const { said, isThinking, error, fail, attempt, say } = useSendMessage({
    wsId,
    uid,
    // If the chat has been deleted, the next message begins a new one.
    threadId: isNew ? null : threadId,
    messages,
    isWaiting,
    onSay: choose,
  })
  const sayHere = (text: string) => attempt(() => say({ text: text.trim() }))
  usePassedPrompt(sayHere, !isWaiting && !isThinking)

  // The last message may have been sent in another chat.
  const mine = said && threadIdOf(said) === threadId ? said : undefined
  const pending = mine && !mine.hasArrived ? mine.message.text : ''
  // The live list often shows the answer before the call ends.
  const latest = messages.at(-1)
  const isAnswering = isThinking && mine !== undefined && (!mine.hasArrived || latest?.role === 'user')

  function colleagueOf({ createdBy }: ManagerMessage): string | undefined {
    if (!createdBy || createdBy === uid) return undefined
    const colleague = members.find(({ id }) => id === createdBy)
    return colleague?.name ?? colleague?.email ?? ''
  }

  const deleteThread = (id: string) =>
    attempt(async () => {
      if (!(await confirmDelete(t, t('manager.deleteConfirm')))) return
      // Stay on the deleted chat, which then looks like a new one, instead of switching to another.
      if (id === threadId) choose(id)
      await managerDeleteThread({ wsId, threadId: id })
    })

  return (
    <section className="bm-card bm-chat">
      <header>
        <h2>{(!isNew && title) || t('manager.newChat')}</h2>
        <ThreadPicker
          threads={threads}
          isKnown={areThreadsKnown}
          shownId={threadId}
          onPick={choose}
          onDelete={deleteThread}
        />
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => choose(null)}>
          <Plus size={16} aria-hidden />
          <span>{t('manager.newChat')}</span>
        </button>
      </header>
      {isNew && !isWaiting && !pending ? (
        <Greeting wsId={wsId} brand={profile} isReady={!isThinking} onPick={sayHere} onError={fail} />
      ) : (
        <MessageLog key={threadId} label={managerNameOf(profile)} lastSent={said?.message.attemptId} silent>
          {(loading || isWaiting || isOutOfReach) && !pending && (
            <li>
              <WaitForServer of={{ error: lost }} />
            </li>
          )}
          {messages.map((message) => (
            <ChatMessage
              key={message.id}
              wsId={wsId}
              threadId={threadId ?? ''}
              message={message}
              brand={profile}
              colleague={colleagueOf(message)}
              canEdit={canEdit}
              isThinking={isThinking}
              onError={fail}
              onSay={(words, about) => say({ ...words, isTyped: true, about })}
              messages={messages}
            />
          ))}
          {pending && <MemberMessage text={pending} />}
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
        {!isAnswering && mine?.hasArrived && latest && <Announcement key={latest.id} message={latest} />}
      </p>
      {error && <Message tone="danger">{error}</Message>}
      <ChatComposer
        wsId={wsId}
        messages={messages}
        isWaiting={isWaiting}
        isThinking={isThinking}
        onSend={(words) => attempt(() => say({ ...words, isTyped: true }))}
        onError={fail}
      />
    </section>
  )
}

/** Announces a new answer to screen readers. The text is fixed, so that later changes to a card are not announced. */
function Announcement({ message }: { message: ManagerMessage }) {
  const [words] = useState(() => announcementOf(message))
  return words
}

function announcementOf(message: ManagerMessage): string {
  if (message.role === 'user') return ''
  const text = splitBold(message.text).map((part) => part.text)
  return [text.join(''), ...message.cards.map(({ title }) => title)].join('\n')
}
