import { ChevronDown, ChevronRight } from 'lucide-react'
import { useState } from 'react'
import type { ManagerMemory } from '../../../../../shared/manager/memory.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SaveRow } from '../../../components/forms/SaveRow.tsx'
import { UnsavedHint } from '../../../components/forms/UnsavedHint.tsx'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { changeMemory } from '../../../data/manager/memory.ts'
import { useT } from '../../../i18n/useT.ts'
import { diffMemoryText, formatMemoryText } from './memoryText.ts'

interface MemoryTextProps {
  wsId: string
  uid: string
  items: ManagerMemory[]
}

export function MemoryText({ wsId, uid, items }: MemoryTextProps) {
  const { t } = useT()
  const edit = useRecordEdit(`memoryText.${wsId}`, { text: formatMemoryText(items) })
  const { fields, before, hasChanges } = edit
  const [isOpen, setIsOpen] = useState(hasChanges)
  const box = useFocusRecovery<HTMLDivElement>()

  const { busy, error, fail, handleSubmit } = useSubmit(() =>
    edit.save({
      write({ text = before.text }, check, changeId) {
        // `diffMemoryText` keeps the facts that others have added, so there is no conflict to find. `check` is still
        // needed: it stops this save if a newer one has replaced it.
        check(before)
        const changes = diffMemoryText(items, { before: before.text, after: text })
        return changeMemory(wsId, uid, changeId, changes)
      },
      describe: Object.values,
      onSaved: () => setIsOpen(false),
    }),
  )

  /** Closing deletes only the stored draft. The text is still there if the field is opened again on this screen. */
  function handleToggle() {
    if (isOpen) edit.forget()
    else edit.keep()
    fail(null)
    setIsOpen(!isOpen)
  }

  const Arrow = isOpen ? ChevronDown : ChevronRight
  return (
    <div ref={box} className="bm-stack bm-card-part" tabIndex={-1}>
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-btn-small"
        aria-expanded={isOpen}
        onClick={handleToggle}
      >
        <Arrow size={16} aria-hidden />
        {t('manager.memory.asText')}
      </button>
      {isOpen && (
        <form className="bm-stack" onSubmit={handleSubmit}>
          <Field
            label={<span className="bm-sr-only">{t('manager.memory.asText')}</span>}
            hint={t('manager.memory.asTextHint')}
          >
            <textarea
              rows={10}
              value={fields.text}
              onChange={({ target }) => edit.change({ text: target.value })}
            />
          </Field>
          <SaveRow busy={busy} isSaved={false}>
            {hasChanges && <UnsavedHint onUndo={edit.undo} />}
          </SaveRow>
        </form>
      )}
      {error && hasChanges && <Message tone="danger">{error}</Message>}
    </div>
  )
}
