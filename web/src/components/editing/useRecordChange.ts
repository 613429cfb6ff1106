import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { useIsMounted } from '../hooks/useIsMounted.ts'
import { type RecordChange, type Reload, runAndCheckRecord } from './runAndCheckRecord.ts'

/**
 * If the answer to an operation is lost, `change` polls the record. It resolves to undefined if the record shows that
 * the operation succeeded, and rejects otherwise.
 */
export function useRecordChange<Item>(reload: Reload<Item>, screen: { path: string; name: string }) {
  const { t } = useT()
  const isShown = useIsMounted()
  const attempts = useAttempt(undefined, screen)
  const { fail } = attempts

  async function change<Answer>(options: RecordChange<Item, Answer>): Promise<Answer | undefined> {
    const answer = await runAndCheckRecord(options, reload, (warning, polling) => {
      if (isShown()) fail(warning)
      else notify({ ...screen, text: errorText(t, warning), until: polling })
    })
    fail(null)
    return answer
  }

  return { ...attempts, change }
}
