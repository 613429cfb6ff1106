import { useT } from '../../i18n/useT.ts'

interface UnsavedNoteProps {
  /** What it says, where the usual words are not enough. */
  text?: string
  onUndo: () => void
}

/** Tells that a form shows what was typed, perhaps long ago, and not what is stored. */
export function UnsavedNote({ text, onUndo }: UnsavedNoteProps) {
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
