/*
 * Renders one contact as a row of the contact table and defines the props that the card layout
 * shares. The fixed cells are always there, while source, contact fields and assigned member
 * depend on the chosen columns. A click on the row opens the contact, unless isSelecting claims it
 * for the selection.
 */
import { memo } from 'react'
import { PLATFORM_COLORS, platformNameOf } from '../../../../../shared/channels/platform.ts'
import { contactSource } from '../../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useT } from '../../../i18n/useT.ts'
import { initialsOf } from '../../../utils/initialsOf.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import {
  EmailCell,
  EngagementCell,
  fieldText,
  isSelecting,
  NameCell,
  SelectCell,
  TagsCell,
} from './contactCells.tsx'
import type { ContactNames } from './useContactLookups.ts'

export interface ContactItemProps {
  contact: Conversation
  names: ContactNames
  zone: string
  /**
   * Loaded contacts with the same address, including this one, or 0 without an address.
   */
  sameEmailCount: number
  isSelected: boolean
  canEdit: boolean
  onToggle: (contactId: string) => void
  onOpen: (contactId: string) => void
}

interface ContactRowProps extends ContactItemProps {
  /**
   * Only decides which columns appear. The fields keep the order of names.fieldDefs.
   */
  columns: readonly string[]
}

/**
 * The cells must keep the order and the conditions of the header in ContactList, or values would
 * stand under the wrong heading.
 */
export const ContactRow = memo(function ContactRow({ names, columns, zone, ...item }: ContactRowProps) {
  const { t } = useT()
  const { contact, canEdit, onOpen } = item
  // The tooltip leaves out the text of a deleted message, but the time stays.
  const { at, deleted } = contact.lastMessage
  return (
    <tr className="bm-contact-item" onClick={(event) => isSelecting(event) || onOpen(contact.id)}>
      {canEdit && (
        <td>
          <SelectCell {...item} />
        </td>
      )}
      <td>
        <NameCell {...item} />
      </td>
      <td>
        <EmailCell contact={contact} />
      </td>
      <td>
        <TagsCell contact={contact} tags={names.tags} />
      </td>
      <td>
        <ChannelCell contact={contact} names={names} />
      </td>
      <td>
        <EngagementCell contact={contact} />
      </td>
      {columns.includes('_source') && <td>{t(`contacts.source.${contactSource(contact)}`)}</td>}
      {names.fieldDefs
        .filter(({ id }) => columns.includes(id))
        .map((def) => (
          <td key={def.id}>{fieldText(def, contact.fields[def.id], zone)}</td>
        ))}
      <td className="bm-contact-time" title={deleted ? undefined : contact.lastMessage.text}>
        {formatDateTime(toDate(at), zone)}
      </td>
      {columns.includes('_assigned') && (
        <td>
          <AssignedCell contact={contact} names={names} />
        </td>
      )}
    </tr>
  )
})

type CellProps = Pick<ContactItemProps, 'contact' | 'names'>

function ChannelCell({ contact: { platform, channelId = '' }, names }: CellProps) {
  const { t } = useT()
  // The cast allows a lookup for a platform without a colour, which then gets the muted one.
  const color = PLATFORM_COLORS[platform as keyof typeof PLATFORM_COLORS] ?? 'var(--text-muted)'
  // Without a known channel, only the platform name is left, and the filter prevents a dangling
  // separator.
  const channel = [platformNameOf(platform), names.channels[channelId]?.name].filter(Boolean).join(' · ')
  return (
    <span className="bm-contact-channel">
      <span style={{ background: color }} />
      {platform === 'email' ? t('contacts.channel.emailOnly') : channel}
    </span>
  )
}

function AssignedCell({ contact: { assignedTo = '' }, names }: CellProps) {
  const member = names.members[assignedTo]
  // Covers both a contact that is assigned to nobody and a member who isn't among the names.
  if (!member) return null
  const name = member.email || member.id
  return (
    <span className="bm-badge" title={name}>
      {initialsOf(name)}
    </span>
  )
}
