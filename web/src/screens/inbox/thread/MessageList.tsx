import { useMemo } from 'react'
import { type InboxMessage, normalizeMessage } from '../../../../../shared/inbox/conversation.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { MessageLog } from '../../../components/ui/MessageLog.tsx'
import type { UnsentReply } from '../../../data/inbox/storedReplies.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { useIsUnreachable } from '../../../services/reachability.ts'
import { formatDate, formatDayKey, formatTime, toDate } from '../../../utils/time.ts'
import { MessageBubble } from './MessageBubble.tsx'
import { systemLineText } from './threadTexts.ts'
import { UnsentReplyStatus } from './UnsentReplyStatus.tsx'
import './MessageList.css'

interface MessageListProps {
  /** The oldest first. */
  messages: InboxMessage[]
  loading: boolean
  loadError?: Error | null
  unsent: UnsentReply[]
  tz: string
  name: string
  onRetry: (reply: UnsentReply) => void
  onRewrite: (reply: UnsentReply) => void
}

export function MessageList(props: MessageListProps) {
  const { messages, loading, loadError, unsent, tz, name, onRetry, onRewrite } = props
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  const entries = useMemo(() => {
    const sending = unsent.map((reply) => ({
      reply,
      message: normalizeMessage({ ...reply, direction: 'out' }, reply.id),
    }))
    return addDayHeadings([...messages.map((message) => ({ message, reply: undefined })), ...sending], tz)
  }, [messages, unsent, tz])

  return (
    <MessageLog label={name} lastSent={unsent.at(-1)?.id}>
      {loading && (
        <li className="bm-thread-line">{isUnreachable ? t('inbox.threadWaiting') : <Loading />}</li>
      )}
      {loadError && <li className="bm-thread-line">{errorText(t, loadError)}</li>}
      {!loading && !loadError && entries.length === 0 && (
        <li className="bm-thread-line">{t('inbox.noMessages')}</li>
      )}
      {entries.flatMap(({ message, reply, day }) => [
        day && (
          <li key={day} className="bm-thread-line bm-thread-day">
            {day}
          </li>
        ),
        message.kind === 'system' ? (
          <li key={message.id} className="bm-thread-line" title={formatTime(toDate(message.at), tz)}>
            {systemLineText(message, t)}
          </li>
        ) : (
          <MessageBubble key={message.id} message={message} tz={tz} name={name}>
            {reply && reply.state !== 'sent' && (
              <UnsentReplyStatus reply={reply} onRetry={onRetry} onRewrite={onRewrite} />
            )}
          </MessageBubble>
        ),
      ])}
    </MessageLog>
  )
}

function addDayHeadings<Entry extends { message: InboxMessage }>(entries: Entry[], tz: string) {
  let lastKey = ''
  return entries.map((entry) => {
    const at = toDate(entry.message.at)
    const key = formatDayKey(at, tz) || lastKey
    const day = key === lastKey ? '' : formatDate(at, tz)
    lastKey = key
    return { ...entry, day }
  })
}
