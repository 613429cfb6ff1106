import { useParams } from 'react-router'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useInMemoryState } from '../../../../components/hooks/useInMemoryState.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'

export type PicturePreparation = ReturnType<typeof usePicturePreparation>

/**
 * The preparation of a picture goes on while the member looks at another block, and its progress still shows when they
 * come back.
 */
export function usePicturePreparation(blockId: string) {
  const { t } = useT()
  const { campaignId } = useParams()
  const { state, change } = useInMemoryState<{ isRunning: boolean }>(`mail-picture/${campaignId}/${blockId}`)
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
