/*
 * Asks for a name and passes it to `onSave`, then closes. The typed text is kept here, while the
 * saving itself is left to the caller.
 */
import { useState } from 'react'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { SEGMENT_NAME_LENGTH } from '../../../data/inbox/segments.ts'
import { useT } from '../../../i18n/useT.ts'

interface SegmentDialogProps {
  onSave: (name: string) => Promise<void>
  onClose: () => void
}

export function SegmentDialog({ onSave, onClose }: SegmentDialogProps) {
  const { t } = useT()
  const [text, setText] = useState('')
  // Both the button and the handler use the trimmed name, so `  VIP ` is saved as `VIP`, and a
  // text of only spaces can't be saved.
  const name = text.trim()

  const { busy, error, handleSubmit } = useSubmit(async () => {
    if (!name) return
    // Closing waits for the save. If `onSave` rejects, `onClose` is skipped, and the dialog stays
    // open with the typed name.
    await onSave(name)
    onClose()
  })

  // The button is handed to the dialog as its action, outside the form element, so its `form`
  // attribute must match the form's id for it to submit.
  return (
    <Dialog
      title={t('contacts.segment.save')}
      onClose={onClose}
      action={
        <BusyButton
          type="submit"
          form="segment"
          className="bm-btn bm-btn-primary"
          busy={busy}
          disabled={!name}
        >
          {t('contacts.segment.save')}
        </BusyButton>
      }
    >
      <form id="segment" className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('contacts.segment.namePrompt')}>
          <input
            maxLength={SEGMENT_NAME_LENGTH}
            value={text}
            onChange={({ target }) => setText(target.value)}
          />
        </Field>
        {error && <Message tone="danger">{error}</Message>}
      </form>
    </Dialog>
  )
}
