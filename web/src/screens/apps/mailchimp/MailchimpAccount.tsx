import type { MailchimpIntegration } from '../../../../../shared/apps/mailchimp.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { disconnectMailchimp, useMailchimpAudiences } from '../../../data/apps/mailchimp.ts'
import { useSegments } from '../../../data/inbox/segments.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { MailchimpImportWizard } from './MailchimpImportWizard.tsx'
import { MailchimpSyncSettings } from './MailchimpSyncSettings.tsx'

interface MailchimpAccountProps {
  wsId: string
  mc: MailchimpIntegration
  onDisconnect: () => void
}

/** What can be done with a connected account. */
export function MailchimpAccount({ wsId, mc, onDisconnect }: MailchimpAccountProps) {
  const { t } = useT()
  const { current, isOwner, canEdit } = useWorkspace()
  const tz = zoneOf(current)
  const { audiences, error: listsError, tryAgain } = useMailchimpAudiences(wsId)
  const segments = useSegments(wsId)
  const { error, attempt } = useAttempt()

  async function disconnect() {
    const isSure = await askConfirm({
      message: t('integrations.mc.disconnectConfirm'),
      confirmLabel: t('integrations.disconnect'),
      danger: true,
    })
    if (!isSure) return
    await attempt(async () => {
      await disconnectMailchimp({ wsId })
      onDisconnect()
    })
  }

  return (
    <>
      {listsError !== undefined && (
        <>
          <Message tone="danger">
            {t('integrations.mc.noLists')} {errorText(t, listsError)}
          </Message>
          <BusyButton onClick={tryAgain}>{t('app.unreachableReload')}</BusyButton>
        </>
      )}
      {isOwner && (
        <MailchimpImportWizard wsId={wsId} audiences={audiences} defaultAudienceId={mc.audienceId} tz={tz} />
      )}
      <MailchimpSyncSettings
        {...{ wsId, mc, audiences, isOwner, canEdit, tz }}
        segments={segments.loading ? null : segments.items}
      />
      {isOwner && (
        <div className="bm-stack bm-card-part">
          <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={disconnect}>
            {t('integrations.mc.disconnectLink')}
          </BusyButton>
          {error && <Message tone="danger">{error}</Message>}
        </div>
      )}
    </>
  )
}
