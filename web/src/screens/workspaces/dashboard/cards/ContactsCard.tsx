import { ContactRound } from 'lucide-react'
import { contactEngagement, contactMatcher } from '../../../../../../shared/inbox/contactFilter.ts'
import { useT } from '../../../../i18n/useT.ts'
import { DashboardCard, MutedLine, StatTile, type WidgetProps } from './DashboardCard.tsx'
import { isNew } from './numbers.ts'
import { CONVERSATION_WINDOW, useRecentContacts } from './recentRecords.ts'

export function ContactsCard({ wsId, now, tz }: WidgetProps) {
  const { t } = useT()
  const { contacts, loading } = useRecentContacts(wsId)
  const hasBirthday = contactMatcher({ birthday: 'this_month' }, { now, timeZone: tz })
  const tiles = [
    { label: t('dashboard.contacts.new'), value: contacts.filter((contact) => isNew(contact, now)).length },
    {
      label: t('dashboard.contacts.email'),
      value: contacts.filter(({ email }) => email).length,
      state: { filter: { hasEmail: true } },
    },
    {
      label: t('dashboard.contacts.hot'),
      value: contacts.filter((contact) => contactEngagement(contact, now) === 'hot').length,
      state: { filter: { engagement: 'hot' } },
    },
    {
      label: t('dashboard.contacts.birthdays'),
      value: contacts.filter(hasBirthday).length,
      state: { filter: { birthday: 'this_month' } },
    },
  ]
  return (
    <DashboardCard
      id="contacts"
      icon={<ContactRound size={18} aria-hidden />}
      wsId={wsId}
      to="contacts"
      loading={loading}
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
