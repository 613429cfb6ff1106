/*
 * Asks for a brief in a dialog with a single text area. The parent owns the text: each keystroke
 * goes out through `onChange` and comes back as `brief`, so `onSubmit` needs no argument.
 */
import type { FormEvent } from 'react'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'

interface PlanBriefDialogProps {
  brief: string
  onChange: (brief: string) => void
  onSubmit: () => void
  onClose: () => void
}

export function PlanBriefDialog({ brief, onChange, onSubmit, onClose }: PlanBriefDialogProps) {
  const { t } = useT()

  // Without `preventDefault` the browser would submit the form itself and reload the page.
  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    onSubmit()
  }

  // The submit button is rendered outside the form, so its `form` attribute must equal the form's
  // `id`.
  return (
    <Dialog
      title={t('plan.button')}
      onClose={onClose}
      action={
        <button type="submit" form="plan-brief" className="bm-btn bm-btn-primary">
          {t('plan.briefGo')}
        </button>
      }
    >
      <form id="plan-brief" className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('plan.promptBrief')}>
          <textarea
            rows={4}
            placeholder={t('plan.briefPlaceholder')}
            value={brief}
            onChange={({ target }) => onChange(target.value)}
          />
        </Field>
      </form>
    </Dialog>
  )
}
