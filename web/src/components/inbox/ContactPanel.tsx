/*
 * Lays out one contact's details: name and close button, form, tags, history, and a footer with a
 * link to all contacts. It keeps no state of its own and hands the same `conv` to each section, so
 * a changed record reaches them all in one render. `canEdit` goes to the form and the tags, and
 * decides here whether deletion is offered.
 */
import { Users } from 'lucide-react'
import { Link } from 'react-router'
import { contactFullName } from '../../../../shared/inbox/contactFilter.ts'
import { type Conversation, participantName } from '../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../shared/inbox/fieldDef.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import { CloseButton } from '../ui/CloseButton.tsx'
import { ContactForm } from './contact/ContactForm.tsx'
import { ContactHistory } from './contact/ContactHistory.tsx'
import { ContactTags } from './contact/ContactTags.tsx'
import { DeleteContactButton } from './contact/DeleteContactButton.tsx'
import './ContactPanel.css'

interface ContactPanelProps {
  wsId: string
  conv: Conversation
  fieldDefs: FieldDef[]
  tags: Tag[]
  flows: StoredFlow[]
  tz: string
  canEdit: boolean
  uid: string
  /**
   * Called by the close button, and after a deletion only if the person is still on the same
   * screen, so that a late answer closes nothing elsewhere.
   */
  onClose: () => void
}

/** Needs the contact's id as its `key`, which resets the form for each contact. */
export function ContactPanel(props: ContactPanelProps) {
  const { wsId, conv, fieldDefs, tags, flows, tz, canEdit, uid, onClose } = props
  const { t } = useT()

  return (
    <section className="bm-card bm-contact" aria-label={t('inbox.contact')}>
      <header>
        <div>
          <p className="bm-hint">{t('inbox.contact')}</p>
          <h2>{panelTitle(conv)}</h2>
          {conv.participant.username && <p className="bm-secondary">@{conv.participant.username}</p>}
        </div>
        <CloseButton label={`${t('common.close')}: ${t('inbox.contact')}`} onClick={onClose} />
      </header>
      <ContactForm wsId={wsId} conv={conv} fieldDefs={fieldDefs} tz={tz} canEdit={canEdit} />
      <ContactTags wsId={wsId} conv={conv} tags={tags} uid={uid} canEdit={canEdit} />
      <ContactHistory conv={conv} flows={flows} tz={tz} />
      <footer>
        <Link className="bm-btn bm-btn-ghost" to={`/w/${wsId}/contacts`}>
          <Users size={16} aria-hidden /> {t('inbox.contact.openContacts')}
        </Link>
        {canEdit && (
          <DeleteContactButton
            wsId={wsId}
            conv={conv}
            onDeleted={(isOnSameScreen) => isOnSameScreen && onClose()}
          />
        )}
      </footer>
    </section>
  )
}

/**
 * Takes the first name that is not empty: the contact's full name, the participant's name, then
 * the address. With none of them the heading is empty.
 */
const panelTitle = (conv: Conversation): string =>
  contactFullName(conv) || participantName(conv) || conv.email || ''
