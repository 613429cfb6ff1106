import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { useIsMounted } from '../hooks/useIsMounted.ts'
import { type RecordChange, type Reload, runAndCheckRecord } from './runAndCheckRecord.ts'

/** `change` runs an operation that shows in the record, such as sending an e-mail. See `runAndCheckRecord`. */
export function useRecordChange<Item>(reload: Reload<Item>, home: { path: string; name: string }) {
  const { t } = useT()
  const isShown = useIsMounted()
  const attempts = useAttempt(undefined, home)
  const { fail } = attempts

  async function change<Answer>(wanted: RecordChange<Item, Answer>): Promise<Answer | undefined> {
    const answer = await runAndCheckRecord(wanted, reload, (unsure, over) => {
      if (isShown()) fail(unsure)
      else notify({ ...home, text: errorText(t, unsure), until: over })
    })
    fail(null)
    return answer
  }

  return { ...attempts, change }
}
