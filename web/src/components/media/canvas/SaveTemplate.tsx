/*
 * Offers to store the open page as a template and asks for its name in a dialog. The button opens
 * the dialog, and submitting the form closes it and saves through `attempt`. The name lives in
 * this component rather than in the dialog, so it outlasts the closing.
 */
import { type FormEvent, useState } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { saveTemplate } from '../../../data/media/canvasTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { Dialog } from '../../dialogs/Dialog.tsx'
import { Field } from '../../forms/Field.tsx'
import type { Attempts } from '../../hooks/useAttempt.ts'
import { hasLayersBesidesPhoto } from './pageChanges.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

interface SaveTemplateProps {
  wsId: string
  design: CanvasDesign
  isSaving: boolean
  attempt: Attempts['attempt']
}

export function SaveTemplate({ wsId, design, isSaving, attempt }: SaveTemplateProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  // Mounts the dialog only while true. Its submit button sits outside the form and is tied to it
  // by the id `canvas-template`, so the two must stay equal.
  const [isNaming, setNaming] = useState(false)
  const [name, setName] = useState('')
  const { page, doc } = design

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    // React events bubble through portals, so this one would also submit a form around the editor.
    event.stopPropagation()
    // Closes before the saving starts, so the dialog doesn't wait for the result.
    setNaming(false)
    void attempt(async () => {
      await saveTemplate({ wsId, uid, name, size: doc.size, page })
      // Runs only after a successful save. If saving fails, the typed name is still there when the
      // dialog is opened again.
      setName('')
      notify({ isSuccess: true, name: t('canvas.templateSaved') })
    })
  }

  // A page with nothing but a photo can't be saved, since a template is about the layers on top.
  // The button is also blocked while `isSaving`.
  return (
    <>
      <button
        type="button"
        className="bm-btn bm-btn-ghost"
        title={t('canvas.saveTemplateHint')}
        disabled={!hasLayersBesidesPhoto(page) || isSaving}
        onClick={() => setNaming(true)}
      >
        {t('canvas.saveTemplate')}
      </button>
      {isNaming && (
        <Dialog
          title={t('canvas.saveTemplate')}
          onClose={() => setNaming(false)}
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
                onChange={({ target }) => setName(target.value)}
              />
            </Field>
          </form>
        </Dialog>
      )}
    </>
  )
}
