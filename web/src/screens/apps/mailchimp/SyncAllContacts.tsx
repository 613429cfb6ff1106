/*
 * Sends all contacts to Mailchimp on request and then shows how many were synced, or the error.
 */
import { useState } from 'react'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Fold } from '../../../components/ui/Fold.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { syncMailchimpNow } from '../../../data/apps/mailchimp.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'

interface SyncAllContactsProps {
  wsId: string
}

export function SyncAllContacts({ wsId }: SyncAllContactsProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // Undefined means there is nothing to report. Zero is a real answer and gets its message, so the
  // check below compares with undefined.
  const [sent, setSent] = useState<number>()

  const send = () =>
    attempt(async () => {
      // Clears the former number first. Otherwise a failed second try would show its error next to
      // the old success.
      setSent(undefined)
      setSent((await syncMailchimpNow({ wsId })).synced ?? 0)
    })

  return (
    <Fold title={t('integrations.mcSync.moreTitle')}>
      <p className="bm-secondary">{t('integrations.mcSync.sendAllText')}</p>
      <BusyButton onClick={send}>{t('integrations.mcSync.sendAll')}</BusyButton>
      {sent !== undefined && <Message tone="ok">{countText(t, 'integrations.mcSync.sentAll', sent)}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </Fold>
  )
}
