/*
 * Lets the user select the font of the brand kit from two generic fonts, the library fonts and the
 * workspace's own uploads. Those who can edit also upload and delete fonts here. The selection
 * belongs to the parent: the select and a finished upload both report through `onChange`, while
 * uploading and deleting go straight to the data layer. Both of these run through the same
 * `attempt`, whose error is shown at the bottom.
 */
import { Trash2, Upload } from 'lucide-react'
import { useRef, useState } from 'react'
import { GRAPHIC_FONTS } from '../../../../../shared/media/canvas/fonts.ts'
import { type Font, fontName } from '../../../../../shared/media/font.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { FileInput } from '../../../components/forms/FileInput.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { deleteFont, uploadFont } from '../../../data/media/fonts.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'
import { runBlockingUnload } from '../../../services/runningWork.ts'
import './FontChoice.css'

interface FontChoiceProps {
  wsId: string
  fonts: Font[]
  canEdit: boolean
  /**
   * One of `sans-serif`, `serif`, a library font such as `g:Lora`, or the id of an uploaded font.
   */
  value: string
  onChange: (font: string) => void
}

export function FontChoice({ wsId, fonts, canEdit, value, onChange }: FontChoiceProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  // The visible button clicks this file input through the ref, since the input is a separate
  // element.
  const fileInput = useRef<HTMLInputElement>(null)
  const [isUploading, setUploading] = useState(false)
  const { error, attempt } = useAttempt()
  // The prefix `g:` tells a library font from the id of an uploaded one, as both end up in the
  // same `value`.
  const families = GRAPHIC_FONTS.map(({ family }) => ({ id: `g:${family}`, family }))

  // `file` is undefined when the input reports an empty list of files.
  async function upload(file?: File) {
    setUploading(true)
    await attempt(async () => {
      const { fontId } = await runBlockingUnload(() => uploadFont({ wsId, uid, file }))
      // Selects the new font as soon as it has an id. If the upload fails, this is not reached and
      // the earlier selection stays.
      onChange(fontId)
    })
    setUploading(false)
  }

  // Ends without a change when the user declines. It does not call `onChange`, even if the deleted
  // font is the selected one: replacing that value is up to the parent.
  async function remove(font: Font) {
    if (!(await confirmDelete(t, t('brand.fontDeleteConfirm', { name: fontName(font) })))) return
    await deleteFont({ wsId, fontId: font.id })
  }

  return (
    <section className="bm-stack" aria-label={t('brand.kit.font')}>
      <div className="bm-field-row">
        <Field label={t('brand.kit.font')}>
          <select value={value} onChange={({ target }) => onChange(target.value)}>
            <option value="sans-serif">{t('brand.kit.sans')}</option>
            <option value="serif">{t('brand.kit.serif')}</option>
            <optgroup label={t('brand.kit.libraryFonts')}>
              {families.map(({ id, family }) => (
                <option key={id} value={id}>
                  {family}
                </option>
              ))}
            </optgroup>
            {fonts.map((font) => (
              <option key={font.id} value={font.id}>
                {fontName(font)}
              </option>
            ))}
          </select>
        </Field>
        {canEdit && (
          <BusyButton
            icon={<Upload size={18} aria-hidden />}
            busy={isUploading}
            onClick={() => fileInput.current?.click()}
          >
            {t('brand.kit.uploadFont')}
          </BusyButton>
        )}
        <FileInput ref={fileInput} accept=".ttf,.otf" onFiles={([file]) => upload(file)} />
      </div>
      {fonts.length > 0 && (
        <ul className="bm-row bm-own-fonts">
          {fonts.map((font) => (
            <li key={font.id} className="bm-badge">
              {fontName(font)}
              {canEdit && (
                <IconAction
                  icon={<Trash2 size={16} aria-hidden />}
                  label={t('brand.kit.deleteFont')}
                  itemName={fontName(font)}
                  onClick={() => attempt(() => remove(font))}
                />
              )}
            </li>
          ))}
        </ul>
      )}
      {error && <Message tone="danger">{error}</Message>}
      {canEdit && <p className="bm-hint">{t('brand.kit.fontHint')}</p>}
    </section>
  )
}
