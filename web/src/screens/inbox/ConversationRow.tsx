/*
 * Shows one conversation as a button that opens it: the participant, the last message with its
 * time, marks for its state, and up to three tags. Tags arrive as ids and are looked up in `tags`,
 * which may still be loading. The row holds no state of its own, so what it shows follows from its
 * props and the language.
 */
import { Hand } from 'lucide-react'
import { memo } from 'react'
import { platformNameOf } from '../../../../shared/channels/platform.ts'
import { type Conversation, isClosed, participantName } from '../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { TagChip } from '../../components/inbox/TagChip.tsx'
import { BrandMark } from '../../components/ui/BrandMark.tsx'
import { Chip } from '../../components/ui/Chip.tsx'
import type { WorkspaceMember } from '../../data/workspaces/members.ts'
import { useT } from '../../i18n/useT.ts'
import { formatDateTime, toDate } from '../../utils/time.ts'

const MAX_TAGS = 3

interface ConversationRowProps {
  conversation: Conversation
  isShown: boolean
  /** Whether a member should answer, even if the contact's messages were read. */
  isWaiting: boolean
  tz: string
  uid: string
  /**
   * Undefined if the lookup among the members finds nobody, and then the row names no assignee.
   */
  assignee: WorkspaceMember | undefined
  tags: Record<string, Tag>
  isLoadingTags: boolean
  onOpen: (id: string) => void
}

/**
 * `memo` compares props by identity, so a row is skipped only while its conversation, the `tags`
 * record and `onOpen` are the same objects as before.
 */
export const ConversationRow = memo(function ConversationRow({
  conversation,
  isShown,
  isWaiting,
  tz,
  uid,
  assignee,
  tags,
  isLoadingTags,
  onOpen,
}: ConversationRowProps) {
  const { t } = useT()
  // A conversation without a count is treated as having 0 unread messages, which shows no number.
  const { id, platform, lastMessage, unread = 0, needsHuman } = conversation
  // Ids without a known tag become empty arrays, which `flatMap` drops before the limit applies.
  // If the second of five ids is unknown, the first, third and fourth tags are shown.
  const knownTags = conversation.tags.flatMap((tagId) => tags[tagId] ?? []).slice(0, MAX_TAGS)
  // While tags load, the stored ids decide whether there is a line for tags. Afterwards the tags
  // that were found decide, so a row with only unknown ids loses that line.
  return (
    <li data-row={id}>
      <button
        type="button"
        className="bm-conversation"
        aria-current={isShown || undefined}
        onClick={() => onOpen(id)}
      >
        <span className="bm-conversation-head">
          <BrandMark brand={platform} shape="pill" size={22} title={platformNameOf(platform)} />
          <span className="bm-conversation-name">{participantName(conversation)}</span>
          {isClosed(conversation) && <span className="bm-badge">{t('inbox.closed')}</span>}
          {needsHuman && (
            <Hand
              className="bm-conversation-needed"
              size={16}
              role="img"
              aria-label={t('inbox.needsHuman')}
            />
          )}
          {unread > 0 && <span className="bm-unread">{unread}</span>}
        </span>
        <span className="bm-conversation-text">
          {lastMessage.deleted ? <i>{t('inbox.unsent')}</i> : lastMessage.text}
        </span>
        <span className="bm-conversation-foot">
          <span>{formatDateTime(toDate(lastMessage.at), tz)}</span>
          {isWaiting && <strong className="bm-conversation-waiting">{t('inbox.waitingForYou')}</strong>}
          {assignee && (
            <span className="bm-conversation-assignee" title={assignee.email ?? assignee.id}>
              {assignee.id === uid ? t('inbox.you') : assignee.email}
            </span>
          )}
        </span>
        {(isLoadingTags ? conversation.tags : knownTags).length > 0 && (
          <span className="bm-conversation-tags">
            {/* Keeps room for the tags. If the rows moved when they arrive, a press could open another chat. */}
            {isLoadingTags && <Chip small>{'\u00a0'}</Chip>}
            {knownTags.map((tag) => (
              <TagChip key={tag.id} tag={tag} small />
            ))}
          </span>
        )}
      </button>
    </li>
  )
})
