import { useMemo } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { MessageLog } from '../../../components/ui/MessageLog.tsx'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { useIsUnreachable } from '../../../services/reachability.ts'
import { formatDate, formatDayKey, formatTime, toDate } from '../../../utils/time.ts'
import { MessageBubble } from './MessageBubble.tsx'
import { systemLineText } from './threadTexts.ts'
import './MessageList.css'

interface MessageListProps {
  /** The oldest first. */
  messages: InboxMessage[]
  loading: boolean
  loadError?: Error | null
  tz: string
  name: string
}

export function MessageList({ messages, loading, loadError, tz, name }: MessageListProps) {
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  const entries = useMemo(() => addDayHeadings(messages, tz), [messages, tz])
  const lastSent = messages.findLast(({ direction }) => direction === 'out')?.id

  return (
    <MessageLog label={name} lastSent={lastSent}>
      {loading && (
        <li className="bm-thread-line">{isUnreachable ? t('inbox.threadWaiting') : <Loading />}</li>
      )}
      {loadError && <li className="bm-thread-line">{errorText(t, loadError)}</li>}
      {!loading && !loadError && entries.length === 0 && (
        <li className="bm-thread-line">{t('inbox.noMessages')}</li>
      )}
      {entries.flatMap(({ message, day }) => [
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
          <MessageBubble key={message.id} message={message} tz={tz} name={name} />
        ),
      ])}
    </MessageLog>
  )
}

function addDayHeadings(messages: InboxMessage[], tz: string) {
  let lastKey = ''
  return messages.map((message) => {
    const at = toDate(message.at)
    const key = formatDayKey(at, tz) || lastKey
    const day = key === lastKey ? '' : formatDate(at, tz)
    lastKey = key
    return { message, day }
  })
}
