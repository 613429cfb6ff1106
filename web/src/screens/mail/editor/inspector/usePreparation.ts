import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useOutlasting } from '../../../../components/hooks/useOutlasting.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'

export type Preparation = ReturnType<typeof usePreparation>

/**
 * Prepares a block's picture for e-mails. It goes on while the member looks at another block, and the progress still
 * shows when they come back. A failure is reported wherever they are.
 */
export function usePreparation(blockId: string) {
  const { t } = useT()
  const { state, change } = useOutlasting<{ isRunning: boolean }>(`mail-picture/${blockId}`)
  const { error, attempt } = useAttempt(
    (failure) => `${t('mail.inspector.imageError')} ${errorText(t, failure)}`,
  )

  async function prepare(work: () => Promise<void>): Promise<void> {
    change({ isRunning: true })
    await attempt(work)
    change({ isRunning: false })
  }

  return { isRunning: state.isRunning === true, error, prepare }
}
