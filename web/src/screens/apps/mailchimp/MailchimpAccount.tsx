/*
 * Contents of the card while an account is connected. The audiences are loaded here once and
 * passed to both the import wizard and the sync settings, so the two offer the same lists. The
 * wizard and the disconnect button are for owners only; the settings show for others too and get
 * the roles to decide what is locked.
 */
import type { MailchimpIntegration } from '../../../../../shared/apps/mailchimp.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { disconnectMailchimp, useMailchimpAudiences } from '../../../data/apps/mailchimp.ts'
import { useSegments } from '../../../data/inbox/segments.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isWaiting } from '../../../services/listState.ts'
import { DisconnectButton } from '../DisconnectButton.tsx'
import { MailchimpImportWizard } from './MailchimpImportWizard.tsx'
import { MailchimpSyncSettings } from './MailchimpSyncSettings.tsx'

interface MailchimpAccountProps {
  wsId: string
  mc: MailchimpIntegration
}

export function MailchimpAccount({ wsId, mc }: MailchimpAccountProps) {
  const { t } = useT()
  const { current, isOwner, canEdit } = useWorkspace()
  const tz = zoneOf(current)
  const { answer, error, isLoading, tryAgain } = useMailchimpAudiences(wsId)
  // An answer is used even during a reload. Without one, null means loading and an empty array
  // means that loading has ended without lists, so the children don't wait forever after an error.
  const audiences = answer ?? (isLoading ? null : [])
  // Passed on as null while waiting and after an error, which disables the segment field. An empty
  // array would still offer the choice of everyone.
  const segments = useSegments(wsId)

  return (
    <>
      {error !== undefined && (
        <>
          <Message tone="danger">
            {t('integrations.mc.noLists')} {errorText(t, error)}
          </Message>
          <BusyButton busy={isLoading} onClick={tryAgain}>
            {t('common.tryAgain')}
          </BusyButton>
        </>
      )}
      {isOwner && (
        <MailchimpImportWizard wsId={wsId} audiences={audiences} defaultAudienceId={mc.audienceId} tz={tz} />
      )}
      <MailchimpSyncSettings
        {...{ wsId, mc, audiences, isOwner, canEdit, tz }}
        segments={isWaiting(segments) || segments.error ? null : segments.items}
      />
      {isOwner && (
        <div className="bm-stack bm-card-part">
          <DisconnectButton
            question={t('integrations.mc.disconnectConfirm')}
            disconnect={() => disconnectMailchimp({ wsId })}
          >
            {t('integrations.mc.disconnectLink')}
          </DisconnectButton>
        </div>
      )}
    </>
  )
}
