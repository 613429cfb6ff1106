/*
 * Shows one contact as a card, for screens too narrow for the table. It takes the same props as
 * the table row and builds on the same cells. A click anywhere on the card opens the contact,
 * unless isSelecting claims the click for the selection.
 */
import { memo } from 'react'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import type { ContactItemProps } from './ContactRow.tsx'
import { EmailCell, isSelecting, NameCell, SelectCell, TagsCell } from './contactCells.tsx'

export const ContactCard = memo(function ContactCard({ names, zone, ...item }: ContactItemProps) {
  const { contact, canEdit, onOpen } = item
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the name is a button, which works with the keyboard.
    <li
      className="bm-contact-item bm-contact-card"
      onClick={(event) => isSelecting(event) || onOpen(contact.id)}
    >
      {canEdit && <SelectCell {...item} />}
      <div>
        <NameCell {...item} />
        <div className="bm-contact-tags">
          <EmailCell contact={contact} />
          <TagsCell contact={contact} tags={names.tags} />
          <span className="bm-contact-time">{formatDateTime(toDate(contact.lastMessage.at), zone)}</span>
        </div>
      </div>
    </li>
  )
})
