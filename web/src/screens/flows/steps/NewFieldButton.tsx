/*
 * Offers to create a contact field that so far is only named in an automation, with a hint below.
 * The button appears only for a usable key, while the hint is always there. A click starts the
 * write, tells the parent at once and leaves the rest to the busy button.
 */
import { Plus } from 'lucide-react'
import { type FieldDef, isFieldKey } from '../../../../../shared/inbox/fieldDef.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { createFieldDef } from '../../../data/inbox/fieldDefs.ts'
import { useT } from '../../../i18n/useT.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import type { StepSource } from './stepProps.ts'

interface NewFieldButtonProps {
  source: StepSource
  /**
   * The key takes the place of the missing `id`. It must be a valid field key and contain at least
   * one lowercase letter or digit, so a key of underscores alone gets no button.
   */
  field: Omit<FieldDef, 'id'> & { key: string }
  /** Before the server has it. */
  onCreated: () => void
}

/** Makes a contact field of one that is only written in an automation so far. */
export function NewFieldButton({ source, field, onCreated }: NewFieldButtonProps) {
  const { t } = useT()

  // `onCreated` runs after the write has started but does not wait for it. The promise is returned
  // so that the button can follow the write and report a failure through `onError`.
  function create() {
    const written = undisturbed(() => createFieldDef(source.wsId, field, source.uid))
    onCreated()
    return written
  }

  return (
    <>
      {isFieldKey(field.key) && /[a-z0-9]/.test(field.key) && (
        <div>
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<Plus size={16} aria-hidden />}
            onClick={create}
            onError={source.onError}
          >
            {t('inbox.newTag', { name: field.label.trim() })}
          </BusyButton>
        </div>
      )}
      <p className="bm-hint">{t('flows.adv.field.createHint')}</p>
    </>
  )
}
