/*
 * Shows how many open chats are unread, unassigned or assigned to the current user, and lists the
 * first unread ones. The tiles and the rows come from the same list of open chats, so they agree
 * with each other. Each tile passes a filter to the inbox, and each row opens its thread.
 */
import { MessageCircle } from 'lucide-react'
import { Link } from 'react-router'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { threadPath } from '../../../../data/inbox/threadPath.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { contactName } from './contactName.ts'
import { type CardProps, DashboardCard, EmptyLine, StatTile } from './DashboardCard.tsx'
import { isUnread } from './numbers.ts'
import { useOpenConversations } from './recentRecords.ts'

/**
 * Limits the rows only; the tile counts all unread chats that are loaded.
 */
const MAX_LISTED = 5

export function InboxCard({ wsId, uid }: CardProps) {
  const { t } = useT()
  const { conversations, ...live } = useOpenConversations(wsId)
  const unread = conversations.filter(isUnread)
  // After an error the counts would be 0 for lack of data, so the tiles get undefined and show a
  // dash.
  const known = (count: number) => (live.error ? undefined : count)
  // An empty or null `assignedTo` is turned into undefined, so `countOf(undefined)` finds every
  // chat without an assignee, whichever way that is stored. `countOf(uid)` finds the user's own.
  const countOf = (assignee: string | undefined) =>
    conversations.filter(({ assignedTo }) => (assignedTo || undefined) === assignee).length
  // The unread chats keep the order of the live list, the latest `updatedAt` first. A deleted last
  // message is replaced by a notice, so its text is not shown here.
  return (
    <DashboardCard
      id="inbox"
      icon={<MessageCircle size={18} aria-hidden />}
      wsId={wsId}
      to="inbox"
      loading={isWaiting(live)}
    >
      <div className="bm-stat-tiles">
        <StatTile
          wsId={wsId}
          to="inbox"
          state={{ filter: 'unread' }}
          value={known(unread.length)}
          label={t('dashboard.inbox.unread')}
        />
        <StatTile
          wsId={wsId}
          to="inbox"
          state={{ filter: 'unassigned' }}
          value={known(countOf(undefined))}
          label={t('dashboard.inbox.unassigned')}
        />
        <StatTile
          wsId={wsId}
          to="inbox"
          state={{ filter: 'mine' }}
          value={known(countOf(uid))}
          label={t('dashboard.inbox.mine')}
        />
      </div>
      {unread.length > 0 ? (
        <ul className="bm-dash-list">
          {unread.slice(0, MAX_LISTED).map((conversation) => (
            <li key={conversation.id}>
              <Link to={threadPath({ wsId, conversationId: conversation.id })}>
                <span>
                  <strong>{contactName(t, conversation)}</strong>
                  <span className="bm-dash-message">
                    {conversation.lastMessage.deleted
                      ? t('inbox.unsent')
                      : shortText(conversation.lastMessage.text ?? '', 70)}
                  </span>
                </span>
                <span className="bm-badge bm-badge-accent">
                  {conversation.unread}
                  <span className="bm-sr-only">{t('dashboard.inbox.unread')}</span>
                </span>
              </Link>
            </li>
          ))}
        </ul>
      ) : (
        <EmptyLine of={live}>{t('dashboard.inbox.empty')}</EmptyLine>
      )}
    </DashboardCard>
  )
}
