import type { FormEvent } from 'react'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { SEGMENT_NAME_LENGTH } from '../../../data/inbox/segments.ts'
import { useT } from '../../../i18n/useT.ts'

interface SegmentDialogProps {
  wsId: string
  onSave: (name: string) => void
  onClose: () => void
}

/** Asks what a filter shall be called. */
export function SegmentDialog({ wsId, onSave, onClose }: SegmentDialogProps) {
  const { t } = useT()
  const { fields, change, forget } = useKeptFields(`segment.${wsId}`, { name: '' })
  const name = fields.name.trim()

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (!name) return
    forget()
    onClose()
    onSave(name)
  }

  return (
    <Dialog
      title={t('contacts.segment.save')}
      onClose={onClose}
      action={
        <button type="submit" form="segment" className="bm-btn bm-btn-primary" disabled={!name}>
          {t('contacts.segment.save')}
        </button>
      }
    >
      <form id="segment" onSubmit={handleSubmit}>
        <Field label={t('contacts.segment.namePrompt')}>
          <input
            maxLength={SEGMENT_NAME_LENGTH}
            value={fields.name}
            onChange={({ target }) => change({ name: target.value })}
          />
        </Field>
      </form>
    </Dialog>
  )
}
