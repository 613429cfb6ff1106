/*
 * Offers the import link, the exports and, if the parent passes it, the creation of standard
 * fields. One list of buttons serves both layouts: directly on the page, or inside a popover when
 * space is short. Each action resolves to a text for the member and is started through the run
 * function of the parent. Without any contacts, only the import link can remain, and it needs the
 * right to edit.
 */
import { EllipsisVertical, FileDown, ListPlus, Mail, Upload } from 'lucide-react'
import { type ReactElement, useState } from 'react'
import { Link } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { saveTextFile } from '../../../services/nativeBridge.ts'
import { buildContactsCsv, buildMailchimpCsv } from './contactExports.ts'
import type { RunAction } from './useActionResult.ts'
import type { ContactNames } from './useContactLookups.ts'

interface ContactActionsProps {
  wsId: string
  canEdit: boolean
  isCompact: boolean
  contacts: Conversation[]
  /**
   * The exports draw from these, so a filter also limits what ends up in the file.
   */
  matching: Conversation[]
  isComplete: boolean
  selected: ReadonlySet<string>
  names: ContactNames
  run: RunAction
  createStandardFields?: () => Promise<string>
}

interface Action {
  label: string
  icon: ReactElement<{ size?: number }>
  disabled?: boolean
  /**
   * Resolves to the text that tells the member the outcome, if there is one.
   */
  act: () => Promise<string | undefined>
}

export function ContactActions(props: ContactActionsProps) {
  const { wsId, canEdit, isCompact, contacts, matching, isComplete, selected, names, run } = props
  const { createStandardFields } = props
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  // A selected contact that no longer matches is left out: of 3 selected contacts with 2 matching,
  // 2 are exported.
  const contactsToExport = selected.size > 0 ? matching.filter(({ id }) => selected.has(id)) : matching
  // Applies to both exports. Creating the standard fields doesn't depend on it.
  const cannotExport = !isComplete || contactsToExport.length === 0

  async function exportAll() {
    await saveTextFile({
      name: 'contacts.csv',
      text: buildContactsCsv(contactsToExport, names),
      mime: 'text/csv',
    })
    return t('contacts.exported', { n: contactsToExport.length })
  }

  async function exportForMailchimp() {
    // The builder gets the full list of contacts besides those to export, and returns its own
    // count. The message uses that count, not the length of the list.
    const { text, count } = buildMailchimpCsv(contactsToExport, contacts, names)
    await saveTextFile({ name: 'mailchimp-contacts.csv', text, mime: 'text/csv' })
    return t('contacts.exportedMailchimp', { n: count })
  }

  // The order here is the order of the buttons. Labels double as React keys, so no two may be
  // equal.
  const actions: Action[] = [
    {
      label: t('contacts.exportMailchimp'),
      icon: <Mail size={18} aria-hidden />,
      disabled: cannotExport,
      act: exportForMailchimp,
    },
    {
      label: selected.size > 0 ? t('contacts.exportSelected', { n: selected.size }) : t('contacts.export'),
      icon: <FileDown size={18} aria-hidden />,
      disabled: cannotExport,
      act: exportAll,
    },
  ]
  if (createStandardFields) {
    const icon = <ListPlus size={18} aria-hidden />
    actions.push({ label: t('contacts.standardFields'), icon, act: createStandardFields })
  }

  const className = isCompact ? 'bm-menu-item' : 'bm-btn bm-btn-secondary bm-btn-small'
  const list = (
    <>
      {canEdit && (
        <Link className={className} to={`/w/${wsId}/contacts/import`}>
          <Upload size={18} aria-hidden />
          {t('contacts.import')}
        </Link>
      )}
      {contacts.length > 0 &&
        actions.map(({ label, act, ...button }) => (
          <BusyButton
            key={label}
            className={className}
            onClick={() => {
              // Closes the menu before the work begins. In the wide layout there is no menu, and
              // this changes nothing.
              setIsOpen(false)
              // Returned so that BusyButton receives the promise of the action.
              return run(act)
            }}
            {...button}
          >
            {label}
          </BusyButton>
        ))}
    </>
  )
  if (!isCompact) return list
  return (
    <div>
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-btn-icon"
        aria-label={t('contacts.actions')}
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <EllipsisVertical size={20} aria-hidden />
      </button>
      <Popover open={isOpen} label={t('contacts.actions')} align="right" onClose={() => setIsOpen(false)}>
        {list}
      </Popover>
    </div>
  )
}
