/*
 * Shows when the last sync ran, with its number of contacts, and the last error. The two don't
 * depend on each other: both, one or neither can appear.
 */
import type { MailchimpIntegration } from '../../../../../shared/apps/mailchimp.ts'
import { formatNumbers } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface SyncStateProps {
  mc: MailchimpIntegration
  tz: string
}

/**
 * `lastSync` is read only if `lastSyncAt` is set.
 */
export function SyncState({ mc: { lastSyncAt, lastSync, lastError }, tz }: SyncStateProps) {
  const { t } = useT()
  return (
    <>
      {lastSyncAt && (
        <p className="bm-hint">
          {t(
            'integrations.mc.lastSync',
            formatNumbers({ when: formatDateTime(lastSyncAt, tz), synced: lastSync.synced }),
          )}
        </p>
      )}
      {lastError && <p className="bm-hint-error">{t('integrations.mc.lastError', { error: lastError })}</p>}
    </>
  )
}
