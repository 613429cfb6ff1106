import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { useIsMounted } from '../hooks/useIsMounted.ts'
import { type RecordChange, type Reload, runAndCheckRecord } from './runAndCheckRecord.ts'

/**
 * `change` runs an operation and returns its answer. If the operation fails, `change` checks the record, since the
 * answer may only have been lost. It returns undefined if the record shows that the work is done, and throws otherwise.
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
