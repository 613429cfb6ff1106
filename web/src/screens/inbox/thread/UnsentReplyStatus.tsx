import { RETRY_MINUTES } from '../../../data/inbox/replyOutbox.ts'
import { createRefusalError, type UnsentReply } from '../../../data/inbox/storedReplies.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'

interface UnsentReplyStatusProps {
  reply: UnsentReply
  onRetry: (reply: UnsentReply) => void
  onRewrite: (reply: UnsentReply) => void
}

export function UnsentReplyStatus({ reply, onRetry, onRewrite }: UnsentReplyStatusProps) {
  const { t } = useT()
  if (reply.state === 'sending') return <span>{t('inbox.sending')}</span>
  return (
    <span className="bm-unsent" role="alert">
      <span>
        <strong>{t('inbox.notSent')}.</strong>{' '}
        {reply.state === 'waiting'
          ? t('inbox.notSentYet', { minutes: RETRY_MINUTES })
          : errorText(t, createRefusalError(reply)) || t('error.answerLate')}
      </span>
      <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => onRetry(reply)}>
        {t('inbox.sendAgain')}
      </button>
      <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => onRewrite(reply)}>
        {t('common.edit')}
      </button>
    </span>
  )
}
