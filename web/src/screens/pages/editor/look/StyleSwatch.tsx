/*
 * Draws a button that previews one preset style with its own background, text colour, accent and
 * display font. It holds no state: the parent says whether it is selected and reacts to `onPick`.
 * The sample is hidden from screen readers, which get the style's name.
 */
import { type PageStyle, pageFonts, pageStyles } from '../../../../../../shared/pages/document/pageTheme.ts'
import { useT } from '../../../../i18n/useT.ts'

interface StyleSwatchProps {
  style: PageStyle
  selected: boolean
  disabled: boolean
  onPick: () => void
}

export function StyleSwatch({ style, selected, disabled, onPick }: StyleSwatchProps) {
  const { t } = useT()
  const { bg, text, accent, display } = pageStyles[style]
  return (
    <button
      type="button"
      className="bm-page-style"
      aria-pressed={selected}
      disabled={disabled}
      onClick={onPick}
    >
      <span style={{ background: bg, color: text, fontFamily: pageFonts[display].stack }} aria-hidden>
        Aa
        <i style={{ background: accent }} />
      </span>
      {t(`pages.look.${style}`)}
    </button>
  )
}
