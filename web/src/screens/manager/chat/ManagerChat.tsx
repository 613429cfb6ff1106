import { useState } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import {
  managerChat,
  todaysThread,
  useManagerMessages,
  useManagerThreads,
} from '../../../data/manager/threads.ts'
import { useT } from '../../../i18n/useT.ts'
import { ManagerCard } from './ManagerCard.tsx'
import { ToolTrace } from './ToolTrace.tsx'

/** The conversation with the workspace's agent. */
export function ManagerChat() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const uid = useAuth().user?.uid
  const threads = useManagerThreads(wsId)
  const [chosenId, setChosenId] = useState('')
  const threadId = chosenId || todaysThread(threads.items, uid)?.id || null
  const { items: messages } = useManagerMessages(wsId, threadId)
  const [text, setText] = useState('')
  const { error, attempt, fail } = useAttempt()

  const send = () =>
    attempt(async () => {
      const answer = await managerChat({
        wsId,
        threadId,
        text: text.trim(),
        about: null,
        attemptId: crypto.randomUUID(),
      })
      setChosenId(answer.threadId)
      setText('')
    })

  return (
    <section className="bm-card bm-stack">
      {messages.map(({ id, role, text: said, cards, calls }) => (
        <div key={id}>
          <p>{said}</p>
          {cards.map((card) => (
            <ManagerCard
              key={card.id}
              wsId={wsId}
              threadId={threadId ?? ''}
              messageId={id}
              card={card}
              canEdit={canEdit}
              onError={fail}
            />
          ))}
          {role === 'assistant' && <ToolTrace calls={calls} />}
        </div>
      ))}
      {error && <Message tone="danger">{error}</Message>}
      <textarea
        className="bm-input"
        aria-label={t('manager.placeholder')}
        placeholder={t('manager.placeholder')}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
      <BusyButton disabled={!text.trim()} onClick={send}>
        {t('manager.send')}
      </BusyButton>
    </section>
  )
}
