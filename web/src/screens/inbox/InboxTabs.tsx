/*
 * Renders the filter tabs of the inbox, each with the number of conversations that match it. The
 * parent holds the selected filter and passes it in; a new choice is reported through `onChange`.
 */
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { PressedTabs } from '../../components/ui/PressedTabs.tsx'
import { useT } from '../../i18n/useT.ts'
import { INBOX_FILTERS, type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'

interface InboxTabsProps {
  listed: Conversation[]
  uid: string
  filter: InboxFilter
  onChange: (filter: InboxFilter) => void
}

export function InboxTabs({ listed, uid, filter, onChange }: InboxTabsProps) {
  const { t } = useT()
  // "unread" has a tab only while it is selected. A link on the dashboard selects it.
  const filters = INBOX_FILTERS.filter((one) => one !== 'unread' || filter === one)
  const tabs = filters.map((one) => {
    // Counted over the whole list, not the rows of the selected filter, so the other tabs keep
    // their numbers. A count of 0 shows no badge.
    const count = listed.filter((conversation) => matchesInboxFilter(conversation, one, uid)).length
    const text = (
      <>
        {t(`inbox.filter.${one}`)}
        {count > 0 && <span className="bm-inbox-count">{count}</span>}
      </>
    )
    return { value: one, text }
  })
  return (
    <PressedTabs
      label={t('inbox.title')}
      className="bm-inbox-tabs"
      value={filter}
      tabs={tabs}
      onChange={onChange}
    />
  )
}
