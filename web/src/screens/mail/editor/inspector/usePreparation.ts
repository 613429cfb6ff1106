import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useOutlasting } from '../../../../components/hooks/useOutlasting.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'

export type Preparation = ReturnType<typeof usePreparation>

/**
 * The preparing of a block's picture. It goes on when somebody looks at another block, and is still seen when they come
 * back; they hear of a failure wherever they are.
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
