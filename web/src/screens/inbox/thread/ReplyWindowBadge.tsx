import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useT } from '../../../i18n/useT.ts'
import { replyWindowHours } from './replyWindowHours.ts'

interface ReplyWindowBadgeProps {
  conv: Conversation
  now: number
}

export function ReplyWindowBadge({ conv, now }: ReplyWindowBadgeProps) {
  const { t } = useT()
  const hours = replyWindowHours(conv, now)
  if (conv.platform === 'email') return <span className="bm-badge">{t('inbox.importedBadge')}</span>
  if (hours > 0) return <span className="bm-badge">{t('inbox.windowOpen', { hours })}</span>
  if (!conv.lastInboundAt) return <span className="bm-badge">{t('inbox.waitingForThem')}</span>
  return <span className="bm-badge bm-badge-danger">{t('inbox.windowClosed')}</span>
}
