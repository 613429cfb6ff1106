/*
 * Ties `throughRecord` to the attempts of one e-mail, so that doubt about an operation reaches the
 * user on the screen or, after they have left it, as a notice.
 */
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useIsShown } from '../../../../components/hooks/useIsShown.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { notify } from '../../../../services/notices.ts'
import { type RecordChange, type Reload, throughRecord } from './throughRecord.ts'

/** The attempts on one e-mail, of which `change` is for what its record then shows. */
export function useRecordChange(reload: Reload, home: { path: string; name: string }) {
  const { t } = useT()
  const isShown = useIsShown()
  const attempts = useAttempt(undefined, home)
  const { fail } = attempts

  async function change(wanted: RecordChange) {
    await throughRecord(wanted, reload, (unsure, over) => {
      if (isShown()) fail(unsure)
      else notify({ ...home, text: errorText(t, unsure), until: over })
    })
    // Hides the doubt reported above once the operation proves done. If `throughRecord` throws,
    // this is skipped.
    fail(null)
  }

  return { ...attempts, change }
}
