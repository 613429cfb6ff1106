/*
 * Lets all facts be edited as one text, one fact per line. Opening fills the field from the items,
 * and saving compares the field with the items through diffMemoryText, so that only the
 * differences are written. The text state doubles as the open flag, so closing the field throws
 * the draft away.
 */
import { ChevronDown, ChevronRight } from 'lucide-react'
import { useState } from 'react'
import type { ManagerMemory } from '../../../../../shared/manager/memory.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SaveRow } from '../../../components/forms/SaveRow.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { changeMemory } from '../../../data/manager/memory.ts'
import { useT } from '../../../i18n/useT.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import { diffMemoryText, formatMemoryText } from './memoryText.ts'

interface MemoryTextProps {
  wsId: string
  uid: string
  items: ManagerMemory[]
}

export function MemoryText({ wsId, uid, items }: MemoryTextProps) {
  const { t } = useT()
  /** Null while the field is closed. */
  const [text, setText] = useState<string | null>(null)
  // Compared with null, because a field that has been emptied is still open.
  const isOpen = text !== null

  const { busy, error, fail, handleSubmit } = useSubmit(() => {
    // Stays open if something was typed meanwhile.
    const close = () => setText((latest) => (latest === text ? null : latest))
    // With the facts 'a' and 'b' and the lines 'a' and 'c', this deletes the id of 'b' and adds
    // 'c'. The close function is handed over and not called here, which leaves its timing to
    // afterSaving.
    return afterSaving(changeMemory(wsId, uid, diffMemoryText(items, text ?? '')), close)
  })

  function handleToggle() {
    // Clears the error of an earlier save, which is shown outside the form and would stay after
    // closing.
    fail(null)
    setText(isOpen ? null : formatMemoryText(items))
  }

  const Arrow = isOpen ? ChevronDown : ChevronRight
  return (
    <div className="bm-stack bm-card-part">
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
            <textarea rows={10} value={text} onChange={({ target }) => setText(target.value)} />
          </Field>
          <SaveRow busy={busy} isSaved={false} />
        </form>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
