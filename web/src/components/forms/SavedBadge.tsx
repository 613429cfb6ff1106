import { useT } from '../../i18n/useT.ts'

interface SavedBadgeProps {
  isShown: boolean
  text?: string
}

/** The status element is always rendered, since screen readers announce only changes within an existing one. */
export function SavedBadge({ isShown, text }: SavedBadgeProps) {
  const { t } = useT()
  return (
    <span role="status">
      {isShown && <span className="bm-badge bm-badge-ok">{text ?? t('settings.saved')}</span>}
    </span>
  )
}
