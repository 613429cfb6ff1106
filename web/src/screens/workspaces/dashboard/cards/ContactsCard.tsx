import { ContactRound } from 'lucide-react'
import { contactMatcher } from '../../../../../../shared/inbox/contactFilter.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isPending } from '../../../../services/knowledge.ts'
import { DashboardCard, MutedLine, StatTile, type WidgetProps } from './DashboardCard.tsx'
import { CONVERSATION_WINDOW, newContactsIn, useRecentContacts } from './recentRecords.ts'

export function ContactsCard({ wsId, now, tz }: WidgetProps) {
  const { t } = useT()
  const { contacts, ...live } = useRecentContacts(wsId)
  const countOf = (filter: object) =>
    'isNew' in filter
      ? newContactsIn(contacts, now)
      : contacts.filter(contactMatcher(filter, { now, timeZone: tz })).length
  const tiles = (
    [
      ['new', { isNew: true }],
      ['email', { hasEmail: true }],
      ['hot', { engagement: 'hot' }],
      ['birthdays', { birthday: 'this_month' }],
    ] as const
  ).map(([name, filter]) => ({
    label: t(`dashboard.contacts.${name}`),
    value: live.isKnown ? countOf(filter) : undefined,
    state: { filter },
  }))
  return (
    <DashboardCard
      id="contacts"
      icon={<ContactRound size={18} aria-hidden />}
      wsId={wsId}
      to="contacts"
      loading={isPending(live)}
    >
      <div className="bm-stat-tiles">
        {tiles.map((tile) => (
          <StatTile key={tile.label} wsId={wsId} to="contacts" {...tile} />
        ))}
      </div>
      {contacts.length >= CONVERSATION_WINDOW && (
        <MutedLine>{t('dashboard.contacts.window', { n: CONVERSATION_WINDOW })}</MutedLine>
      )}
    </DashboardCard>
  )
}
