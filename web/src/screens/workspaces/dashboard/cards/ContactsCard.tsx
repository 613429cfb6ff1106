/*
 * Counts the loaded contacts of a workspace in four tiles that open the contacts screen. New
 * contacts are counted by their creation time, the other three by a contact filter. A note tells
 * how many contacts are loaded at most once that limit is reached.
 */
import { ContactRound } from 'lucide-react'
import { createContactMatcher } from '../../../../../../shared/inbox/contactFilter.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { type CardProps, DashboardCard, MutedLine, StatTile } from './DashboardCard.tsx'
import { CONVERSATION_WINDOW, countNewContacts, useRecentContacts } from './recentRecords.ts'

export function ContactsCard({ wsId, now, tz }: CardProps) {
  const { t } = useT()
  const { contacts, ...live } = useRecentContacts(wsId)
  const countOf = (filter: object) =>
    contacts.filter(createContactMatcher(filter, { now, timeZone: tz })).length
  // The same filter object counts the contacts and goes along as the link's state, so the number
  // and the screen behind it use the same criteria. After an error the value is undefined, which
  // `StatTile` shows as a dash instead of a misleading 0.
  const tiles = (
    [
      ['email', { hasEmail: true }],
      ['hot', { engagement: 'hot' }],
      ['birthdays', { birthday: 'this_month' }],
    ] as const
  ).map(([name, filter]) => ({
    label: t(`dashboard.contacts.${name}`),
    value: live.error ? undefined : countOf(filter),
    state: { filter },
  }))
  return (
    <DashboardCard
      id="contacts"
      icon={<ContactRound size={18} aria-hidden />}
      wsId={wsId}
      to="contacts"
      loading={isWaiting(live)}
    >
      <div className="bm-stat-tiles">
        <StatTile
          wsId={wsId}
          to="contacts"
          label={t('dashboard.contacts.new')}
          value={live.error ? undefined : countNewContacts(contacts, now)}
        />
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
