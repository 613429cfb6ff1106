import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { adminBootstrap } from '../../data/admin/operations.ts'
import { useT } from '../../i18n/useT.ts'

/**
 * Makes the user the first operator, who may use `/admin`. The screen then updates by itself, because `useIsAdmin`
 * listens for the change.
 */
export function AdminClaimButton() {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  return (
    <>
      <BusyButton className="bm-btn bm-btn-primary" onClick={() => attempt(adminBootstrap)}>
        {t('admin.claim')}
      </BusyButton>
      <p className="bm-small bm-muted">{t('admin.claimHint')}</p>
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
