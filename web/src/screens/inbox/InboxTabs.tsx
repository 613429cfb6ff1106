import type { Conversation } from '../../../../shared/inbox/conversation.ts'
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
  return (
    <fieldset className="bm-tabs bm-inbox-tabs" aria-label={t('inbox.title')}>
      {INBOX_FILTERS.map((one) => {
        // Only a number that counts these leads here: a phone has no room for one more tab.
        if (one === 'unread' && filter !== one) return null
        const count = listed.filter((conversation) => matchesInboxFilter(conversation, one, uid)).length
        return (
          <button
            key={one}
            type="button"
            className="bm-tab"
            aria-pressed={one === filter}
            onClick={() => onChange(one)}
          >
            {t(`inbox.filter.${one}`)}
            {count > 0 && <span className="bm-inbox-count">{count}</span>}
          </button>
        )
      })}
    </fieldset>
  )
}
