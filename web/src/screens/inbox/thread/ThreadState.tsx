import { Bot, BotOff, Clock } from 'lucide-react'
import { type Conversation, isClosed } from '../../../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { setConversationAutomation } from '../../../data/inbox/conversationActions.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { formatDateTime, formatTime, isSameDayInZone, nowInZone, toDate } from '../../../utils/time.ts'
import { ReplyWindowBadge } from './ReplyWindowBadge.tsx'
import { skipReasonText } from './threadTexts.ts'

interface ThreadStateProps {
  wsId: string
  conv: Conversation
  now: number
  tz: string
  canEdit: boolean
  onError: (error: unknown) => void
}

const formatShortTime = (time: Date | null, tz: string): string =>
  (isSameDayInZone(time, nowInZone(tz), tz) ? formatTime : formatDateTime)(time, tz)

export function ThreadState({ wsId, conv, now, tz, canEdit, onError }: ThreadStateProps) {
  const { t } = useT()
  const { optOut, automation, automationPausedUntil, lastSkip } = conv
  const isOn = automation.enabled !== false
  const isPaused = isOn && !optOut && (timestampMs(automationPausedUntil) ?? 0) > now
  const switchFlows = (enabled: boolean) =>
    runUninterrupted(() => setConversationAutomation({ wsId, conversationId: conv.id, enabled }))

  return (
    <>
      {isClosed(conv) && <span className="bm-badge">{t('inbox.closed')}</span>}
      <ReplyWindowBadge conv={conv} now={now} />
      {optOut && (
        <details className="bm-badge bm-badge-warn">
          <summary className="bm-badge-button">{t('inbox.optedOut')}</summary>
          {t('inbox.optedOutHint')}
        </details>
      )}
      {!optOut && !isPaused && canEdit && conv.platform !== 'email' && (
        <BusyButton
          className="bm-badge bm-badge-button"
          role="switch"
          aria-checked={isOn}
          aria-label={t('inbox.automationToggle')}
          icon={isOn ? <Bot size={14} aria-hidden /> : <BotOff size={14} aria-hidden />}
          onClick={() => switchFlows(!isOn)}
          onError={onError}
        >
          {t(isOn ? 'inbox.automationOn' : 'inbox.automationOff')}
        </BusyButton>
      )}
      {isPaused && (
        <span className="bm-badge bm-badge-warn bm-thread-choice" title={t('inbox.pausedHint')}>
          <Clock size={14} aria-hidden />
          {t('inbox.paused', { time: formatShortTime(toDate(automationPausedUntil), tz) })}
          {canEdit &&
            ([true, false] as const).map((enabled) => (
              <BusyButton
                key={String(enabled)}
                className="bm-link bm-badge-button"
                onClick={() => switchFlows(enabled)}
                onError={onError}
              >
                {t(enabled ? 'inbox.resume' : 'inbox.switchOff')}
              </BusyButton>
            ))}
        </span>
      )}
      {conv.needsHuman && <span className="bm-badge bm-badge-danger">{t('inbox.needsHuman')}</span>}
      {conv.awaitingEmail && <span className="bm-badge bm-badge-accent">{t('inbox.awaitingEmail')}</span>}
      {conv.awaitingAnswer && <span className="bm-badge bm-badge-accent">{t('inbox.awaitingAnswer')}</span>}
      {conv.aiMode && <span className="bm-badge bm-badge-accent">{t('inbox.aiAnswering')}</span>}
      {lastSkip.code && (
        <span className="bm-badge" title={formatDateTime(toDate(lastSkip.at), tz)}>
          {t('inbox.lastSkip', { reason: skipReasonText(lastSkip.code, t) })}
        </span>
      )}
    </>
  )
}
