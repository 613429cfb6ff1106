/*
 * Renders one email setting as a pressable button that shows its current state and asks the parent
 * for the opposite one.
 */
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'

export type EmailSwitchName = 'brindlemail' | 'sending' | 'opens'

interface EmailSwitchProps {
  field: EmailSwitchName
  on: boolean
  /** The backend changes this switch by itself until an operator sets it. */
  auto?: boolean
  disabled?: boolean
  /**
   * Receives the wanted state, not the current one. The switch keeps no state of its own, so it
   * changes only when the parent passes a new `on`.
   */
  onToggle: (on: boolean) => unknown
}

export function EmailSwitch({ field, on, auto = false, disabled = false, onToggle }: EmailSwitchProps) {
  const { t } = useT()
  const state = t(on ? 'adminDash.cust.on' : 'adminDash.cust.off')
  return (
    <BusyButton
      className="bm-choice"
      aria-pressed={on}
      disabled={disabled}
      title={auto ? t('adminDash.cust.autoHint') : undefined}
      onClick={() => onToggle(!on)}
    >
      {t(`adminDash.cust.${field}`)} {state}
      {auto && ` (${t('adminDash.cust.auto')})`}
    </BusyButton>
  )
}
