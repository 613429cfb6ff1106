import { Columns3 } from 'lucide-react'
import { useState } from 'react'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { useT } from '../../../i18n/useT.ts'

interface ColumnsMenuProps {
  columns: string[]
  fieldDefs: FieldDef[]
  onToggle: (id: string) => void
}

export function ColumnsMenu({ columns, fieldDefs, onToggle }: ColumnsMenuProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  const choices = [
    { id: '_source', label: t('contacts.optCol.source') },
    { id: '_assigned', label: t('contacts.optCol.assigned') },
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
