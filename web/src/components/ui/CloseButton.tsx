/*
 * A button that shows only an icon, so its accessible name comes from `label` or else from the
 * translated `common.close`.
 */
import { X } from 'lucide-react'
import { useT } from '../../i18n/useT.ts'

interface CloseButtonProps {
  label?: string
  onClick: () => void
}

export function CloseButton({ label, onClick }: CloseButtonProps) {
  const { t } = useT()
  return (
    <button
      type="button"
      className="bm-btn bm-btn-ghost bm-btn-icon"
      aria-label={label ?? t('common.close')}
      onClick={onClick}
    >
      <X size={20} aria-hidden />
    </button>
  )
}
