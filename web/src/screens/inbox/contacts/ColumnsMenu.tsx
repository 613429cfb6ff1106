/*
 * Opens a popover with a checkbox for each column that the member can show or hide in the contact
 * table. The built-in optional columns come first, then the contact fields of the workspace. The
 * menu only keeps whether it is open; the choice of columns belongs to the parent.
 */
import { Columns3 } from 'lucide-react'
import { useState } from 'react'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { useT } from '../../../i18n/useT.ts'
import { OPTIONAL_CONTACT_COLUMNS } from './useContactColumns.ts'

/**
 * The const assertion keeps the values as literal message keys for t. A new optional column needs
 * a label here.
 */
const COLUMN_LABELS = {
  _source: 'contacts.optCol.source',
  _assigned: 'contacts.optCol.assigned',
} as const

interface ColumnsMenuProps {
  /**
   * Ids of the shown optional columns and contact fields, together in one list.
   */
  columns: string[]
  fieldDefs: FieldDef[]
  onToggle: (id: string) => void
}

export function ColumnsMenu({ columns, fieldDefs, onToggle }: ColumnsMenuProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  const choices = [
    ...OPTIONAL_CONTACT_COLUMNS.map((id) => ({ id, label: t(COLUMN_LABELS[id]) })),
    ...fieldDefs,
  ]
  return (
    <div>
      <button
        type="button"
        className="bm-btn bm-btn-ghost bm-btn-small"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <Columns3 size={16} aria-hidden />
        {t('contacts.columns')}
      </button>
      <Popover open={isOpen} label={t('contacts.columns')} align="right" onClose={() => setIsOpen(false)}>
        <div className="bm-stack">
          {choices.map(({ id, label }) => (
            <Check key={id} checked={columns.includes(id)} onChange={() => onToggle(id)}>
              {label}
            </Check>
          ))}
        </div>
      </Popover>
    </div>
  )
}
