/*
 * Lets the user choose the font of a text layer from three groups: system fonts, the workspace's
 * uploaded fonts if some are ready, and the built-in library. If the layer's font no longer
 * exists, it shows an error that quotes the start of the text.
 */
import { GRAPHIC_FONTS } from '../../../../../shared/media/canvas/fonts.ts'
import type { TextLayer } from '../../../../../shared/media/canvas/layers.ts'
import { fontName, isFontGone } from '../../../../../shared/media/font.ts'
import { truncateAtWord } from '../../../../../shared/truncate.ts'
import type { UploadedFonts } from '../../../data/media/fonts.ts'
import { useT } from '../../../i18n/useT.ts'
import { Field } from '../../forms/Field.tsx'

interface FontSelectProps {
  layer: TextLayer
  uploadedFonts: UploadedFonts
  /**
   * Gets the value as stored in the layer: `serif` or `sans-serif`, the id of an uploaded font, or
   * `g:` and the family for a library font. The prefix keeps families and ids apart.
   */
  onChange: (font: string) => void
}

export function FontSelect({ layer: { font, text }, uploadedFonts, onChange }: FontSelectProps) {
  const { t } = useT()
  // A font that is gone matches no option, so the select gets an extra blank one with its value.
  // Without it, the browser could show another font as chosen although the layer doesn't use it.
  const isGone = isFontGone(font, uploadedFonts)
  return (
    <Field
      label={t('editor.font')}
      error={isGone && t('canvas.fontGone', { text: truncateAtWord(text, 40) })}
    >
      <select value={font} onChange={({ target }) => onChange(target.value)}>
        {isGone && <option value={font} />}
        <optgroup label={t('canvas.fontSystem')}>
          <option value="sans-serif">Sans</option>
          <option value="serif">Serif</option>
        </optgroup>
        {uploadedFonts.ready.length > 0 && (
          <optgroup label={t('canvas.fontUploaded')}>
            {uploadedFonts.ready.map((own) => (
              <option key={own.id} value={own.id}>
                {fontName(own)}
              </option>
            ))}
          </optgroup>
        )}
        <optgroup label={t('canvas.fontLibrary')}>
          {GRAPHIC_FONTS.map(({ family, style }) => (
            <option key={family} value={`g:${family}`}>
              {family} · {style}
            </option>
          ))}
        </optgroup>
      </select>
    </Field>
  )
}
