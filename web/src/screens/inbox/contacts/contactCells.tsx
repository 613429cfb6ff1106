/*
 * Holds the cells that show one contact's name, e-mail state, tags, engagement and checkbox, and
 * the text of a custom field. The cells keep no state and work out what they show from the contact
 * on each render. Opening a contact is left to the row or card around them, which can use
 * `isSelecting` to tell a click on the checkbox from other clicks.
 */
import type { MouseEvent } from 'react'
import { contactEngagement, type Engagement } from '../../../../../shared/inbox/contactFilter.ts'
import type { Conversation, FieldValue } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { type EmailState, emailStateOf } from '../../../components/inbox/emailState.ts'
import { TagChip } from '../../../components/inbox/TagChip.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import { contactDetails, contactLabel } from './contactLabel.ts'
import type { ContactNames } from './useContactLookups.ts'

interface CellProps {
  contact: Conversation
}

interface NameCellProps extends CellProps {
  /**
   * The badge appears from 2 upwards, so a count of 1 means that the address is not shared.
   */
  sameEmailCount: number
}

/** The button has no handler of its own: its click bubbles up to the contact's row or card, which opens the contact. */
export function NameCell({ contact, sameEmailCount }: NameCellProps) {
  const { t } = useT()
  const name = contactLabel(t, contact)
  return (
    <div className="bm-contact-name">
      <button type="button">{name}</button>
      <span className="bm-small bm-muted">{contactDetails(contact, name)}</span>
      {sameEmailCount > 1 && (
        <span className="bm-badge bm-badge-warn">{t('contacts.duplicate', { n: sameEmailCount })}</span>
      )}
    </div>
  )
}

/**
 * The `Record` type makes the compiler demand a style for every state, so a new `EmailState` can't
 * be left without one. The same goes for the colours of the engagement levels below.
 */
const EMAIL_STATE_STYLES: Record<EmailState, string> = {
  yes: 'bm-badge bm-badge-ok',
  waiting: 'bm-badge bm-badge-warn',
  no: 'bm-badge bm-badge-danger',
  blocked: 'bm-badge',
  notAsked: 'bm-small bm-muted',
}

export function EmailCell({ contact }: CellProps) {
  const { t } = useT()
  // No state means that the contact is shown as having no e-mail address, which differs from
  // `notAsked`.
  const state = emailStateOf(contact)
  return state ? (
    <span className={EMAIL_STATE_STYLES[state]}>{t(`contacts.emailState.${state}`)}</span>
  ) : (
    <span className="bm-small bm-muted">{t('contacts.noEmail')}</span>
  )
}

export const TagsCell = ({ contact, tags }: CellProps & Pick<ContactNames, 'tags'>) => (
  <div className="bm-contact-tags">
    {contact.tags.map((id) => (
      <TagChip key={id} small tag={tags[id]} />
    ))}
  </div>
)

const ENGAGEMENT_COLORS: Record<Engagement, string> = {
  hot: 'var(--danger)',
  warm: 'var(--warn)',
  cold: 'var(--text-muted)',
}

export function EngagementCell({ contact }: CellProps) {
  const { t } = useT()
  // Contacts from the e-mail platform get an empty cell, although the CSV export does write a
  // level for them.
  if (contact.platform === 'email') return null
  const level = contactEngagement(contact)
  return (
    <span className="bm-contact-engagement" style={{ color: ENGAGEMENT_COLORS[level] }}>
      {t(`contacts.engagement.${level}`)}
    </span>
  )
}

/**
 * The date check must come first, since it depends on the field's type and not on the form of the
 * value. A list such as `['a', 'b']` becomes `a, b`. An unticked box gives the same empty text as
 * a missing value, but the number 0 is kept as `0`, because `??` replaces only null and undefined.
 */
export function fieldText({ type }: FieldDef, value: FieldValue | undefined, zone: string): string {
  if (type === 'datetime') return formatDateTime(toDate(value), zone)
  if (Array.isArray(value)) return value.join(', ')
  if (typeof value === 'boolean') return value ? '✓' : ''
  return String(value ?? '')
}

interface SelectCellProps extends CellProps {
  isSelected: boolean
  onToggle: (contactId: string) => void
}

/**
 * The class of the label is what `isSelecting` looks for, so the two must be renamed together. The
 * label counts as a whole, so a click beside the box but inside the label also selects.
 */
export function SelectCell({ contact, isSelected, onToggle }: SelectCellProps) {
  const { t } = useT()
  return (
    <label className="bm-contact-select">
      <input
        type="checkbox"
        aria-label={t('contacts.select', { name: contactLabel(t, contact) })}
        checked={isSelected}
        onChange={() => onToggle(contact.id)}
      />
    </label>
  )
}

/** A click on the contact's checkbox must not open the contact. */
export const isSelecting = ({ target }: MouseEvent): boolean =>
  target instanceof Element && target.closest('.bm-contact-select') !== null
