/*
 * Tells that changes are unsaved and offers to undo them. The explicit button type keeps undo from
 * submitting a surrounding form.
 */
import { useT } from '../../i18n/useT.ts'

interface UnsavedHintProps {
  text?: string
  onUndo: () => void
}

export function UnsavedHint({ text, onUndo }: UnsavedHintProps) {
  const { t } = useT()
  return (
    <>
      <span className="bm-hint">{text ?? t('editing.unsaved')}</span>
      <button type="button" className="bm-btn bm-btn-ghost" onClick={onUndo}>
        {t('editing.undo')}
      </button>
    </>
  )
}
