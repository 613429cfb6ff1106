/*
 * Provides the buttons for review decisions. A click asks for confirmation if there is a question,
 * runs the action and then tells the parent. The approve and reject pair is built from the same
 * button.
 */
import type { ReactNode } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

export interface ReviewEvents {
  /**
   * Called after the action has succeeded, not after a declined dialog.
   */
  onDone: () => void
  onError: (error: unknown) => void
}

interface ReviewButtonProps extends ReviewEvents {
  /** Asked in a confirmation dialog first. */
  question?: string
  isPrimary?: boolean
  action: () => Promise<unknown>
  children: ReactNode
}

export function ReviewButton({ question, isPrimary, action, onDone, onError, children }: ReviewButtonProps) {
  const { t } = useT()

  async function decide() {
    // Declining is not an error: neither callback runs.
    if (question && !(await askConfirm({ message: question, confirmLabel: t('mail.action.yes') }))) return
    // A rejection skips `onDone` and is left to `BusyButton`, which is given `onError`.
    await action()
    onDone()
  }

  return (
    <BusyButton
      className={`bm-btn bm-btn-${isPrimary ? 'primary' : 'secondary'} bm-btn-small`}
      onClick={decide}
      onError={onError}
    >
      {children}
    </BusyButton>
  )
}

interface ApproveRejectButtonsProps extends ReviewEvents {
  /** Asked in a confirmation dialog before approving. */
  question: string
  rejectLabel: string
  /**
   * Gets true from the approve button and false from the other.
   */
  decide: (approve: boolean) => Promise<unknown>
}

/**
 * Only approving asks first. Rejecting has no question and runs at once.
 */
export function ApproveRejectButtons({
  question,
  rejectLabel,
  decide,
  ...events
}: ApproveRejectButtonsProps) {
  const { t } = useT()
  return (
    <>
      <ReviewButton question={question} action={() => decide(true)} isPrimary {...events}>
        {t('mail.review.approve')}
      </ReviewButton>
      <ReviewButton action={() => decide(false)} {...events}>
        {rejectLabel}
      </ReviewButton>
    </>
  )
}
