/*
 * Lists the contacts as a table on a wide screen and as cards on a narrow one. Both layouts get
 * the same props per contact, worked out here from the loaded contacts and the selection. The
 * checkbox for selecting all sits in the table head or above the cards, and only members who can
 * edit see it.
 */
import { memo, useMemo } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useT } from '../../../i18n/useT.ts'
import { ContactCard } from './ContactCard.tsx'
import { type ContactItemProps, ContactRow } from './ContactRow.tsx'
import './ContactList.css'

interface ContactListProps
  extends Pick<ContactItemProps, 'names' | 'zone' | 'canEdit' | 'onToggle' | 'onOpen'> {
  isWide: boolean
  /** All loaded contacts, to find those that share an e-mail address. */
  contacts: Conversation[]
  /**
   * The contacts to list. Selecting all covers these, not all that are loaded.
   */
  shown: Conversation[]
  columns: string[]
  selected: ReadonlySet<string>
  /**
   * Gets the ids that are to be selected: all shown contacts, or none if all of them were selected
   * already.
   */
  onSelect: (contactIds: string[]) => void
}

export const ContactList = memo(function ContactList({
  isWide,
  contacts,
  shown,
  columns,
  selected,
  onSelect,
  ...common
}: ContactListProps) {
  const { t } = useT()
  const { canEdit, names } = common
  // Counts over all loaded contacts, so that one hidden by the filter still counts as sharing the
  // address. The memo saves a new count when only the selection changes.
  const addressCounts = useMemo(() => countAddresses(contacts), [contacts])
  const itemProps = (contact: Conversation) => ({
    ...common,
    contact,
    sameEmailCount: addressCounts.get(contact.email) ?? 0,
    isSelected: selected.has(contact.id),
  })
  // The length check is needed because every returns true for an empty list.
  const isAllSelected = shown.length > 0 && shown.every(({ id }) => selected.has(id))
  const selectAll = canEdit && (
    <label className="bm-contact-select">
      <input
        type="checkbox"
        aria-label={t('contacts.selectAll')}
        checked={isAllSelected}
        onChange={() => onSelect(isAllSelected ? [] : shown.map(({ id }) => id))}
      />
      {!isWide && <span>{t('contacts.selectAll')}</span>}
    </label>
  )

  // Stays below the hooks, which React must reach in the same order on every render.
  if (shown.length === 0) return <p className="bm-card bm-muted">{t('contacts.noMatch')}</p>
  if (!isWide) {
    return (
      <div className="bm-card bm-contacts">
        {selectAll}
        <ul>
          {shown.map((contact) => (
            <ContactCard key={contact.id} {...itemProps(contact)} />
          ))}
        </ul>
      </div>
    )
  }
  return (
    <div className="bm-card bm-contacts bm-table-scroll">
      <table className="bm-table">
        <thead>
          <tr>
            {canEdit && <th>{selectAll}</th>}
            <th>{t('contacts.col.name')}</th>
            <th>{t('contacts.col.emails')}</th>
            <th>{t('contacts.col.tags')}</th>
            <th>{t('contacts.col.channel')}</th>
            <th>{t('contacts.col.activity')}</th>
            {columns.includes('_source') && <th>{t('contacts.col.source')}</th>}
            {names.fieldDefs
              .filter(({ id }) => columns.includes(id))
              .map(({ id, label }) => (
                <th key={id}>{label}</th>
              ))}
            <th>{t('contacts.col.lastContact')}</th>
            {columns.includes('_assigned') && <th>{t('contacts.col.assigned')}</th>}
          </tr>
        </thead>
        <tbody>
          {shown.map((contact) => (
            <ContactRow key={contact.id} {...itemProps(contact)} columns={columns} />
          ))}
        </tbody>
      </table>
    </div>
  )
})

/**
 * Contacts without an address are left out, so they don't count as sharing one. Two contacts with
 * the same address and one without give a single entry of 2. The key type includes undefined so
 * that a missing address can be looked up; it finds nothing, and the caller falls back to 0.
 */
function countAddresses(contacts: Conversation[]): Map<string | undefined, number> {
  const counts = new Map<string | undefined, number>()
  for (const { email } of contacts) if (email) counts.set(email, (counts.get(email) ?? 0) + 1)
  return counts
}
