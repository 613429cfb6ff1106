/*
 * Shows a form for a template's name but neither stores the name nor saves anything. The owner
 * holds the text, gets each keystroke through `onChange` and saves on `onSave`.
 */
import type { FormEvent } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { Dialog } from '../../ui/Dialog.tsx'
import { Field } from '../../ui/Field.tsx'

interface TemplateNameDialogProps {
  name: string
  onChange: (name: string) => void
  /**
   * Gets no name, because the owner already has it. The dialog doesn't close itself after this
   * call either; the owner has to stop rendering it.
   */
  onSave: () => void
  onClose: () => void
}

/** Asks for the name of a page that is kept as a template. */
export function TemplateNameDialog({ name, onChange, onSave, onClose }: TemplateNameDialogProps) {
  const { t } = useT()

  function handleSubmit(event: FormEvent) {
    // Without this, the browser would submit the form itself and load a page.
    event.preventDefault()
    onSave()
  }

  return (
    <Dialog
      title={t('canvas.saveTemplate')}
      onClose={onClose}
      action={
        <button type="submit" form="canvas-template" className="bm-btn bm-btn-primary">
          {t('canvas.saveTemplate')}
        </button>
      }
    >
      <form id="canvas-template" className="bm-stack" onSubmit={handleSubmit}>
        <p className="bm-secondary">{t('canvas.saveTemplateHint')}</p>
        <Field label={t('canvas.templateName')}>
          <input
            maxLength={80}
            placeholder={t('canvas.templateNameHint')}
            value={name}
            onChange={({ target }) => onChange(target.value)}
          />
        </Field>
      </form>
    </Dialog>
  )
}
