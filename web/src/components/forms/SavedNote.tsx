import { useT } from '../../i18n/useT.ts'

interface SavedNoteProps {
  isShown: boolean
  text?: string
}

/** Stands beside a save button from the start, so that its words are announced when they come. */
export function SavedNote({ isShown, text }: SavedNoteProps) {
  const { t } = useT()
  return (
    <span role="status">
      {isShown && <span className="bm-badge bm-badge-ok">{text ?? t('settings.saved')}</span>}
    </span>
  )
}
