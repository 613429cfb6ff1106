import type { ReactNode } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

export interface ReviewEvents {
  /** Something was decided. */
  onDone: () => void
  onError: (error: unknown) => void
}

interface ReviewButtonProps extends ReviewEvents {
  /** Asked first, where it lets e-mails go out. */
  question?: string
  isMain?: boolean
  action: () => Promise<unknown>
  children: ReactNode
}

/** One decision. */
export function ReviewButton({ question, isMain, action, onDone, onError, children }: ReviewButtonProps) {
  const { t } = useT()

  async function decide() {
    if (question && !(await askConfirm({ message: question, confirmLabel: t('mail.action.yes') }))) return
    await action()
    onDone()
  }

  return (
    <BusyButton
      className={`bm-btn bm-btn-${isMain ? 'primary' : 'secondary'} bm-btn-small`}
      onClick={decide}
      onError={onError}
    >
      {children}
    </BusyButton>
  )
}

interface YesOrNoProps extends ReviewEvents {
  /** Asked before a yes. */
  question: string
  /** Instead of a yes. */
  no: string
  decide: (approve: boolean) => Promise<unknown>
}

/** Whether something may reach people. */
export function YesOrNo({ question, no, decide, ...events }: YesOrNoProps) {
  const { t } = useT()
  return (
    <>
      <ReviewButton question={question} action={() => decide(true)} isMain {...events}>
        {t('mail.review.approve')}
      </ReviewButton>
      <ReviewButton action={() => decide(false)} {...events}>
        {no}
      </ReviewButton>
    </>
  )
}
