import { useState } from 'react'
import { useParams } from 'react-router'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { MailEditor } from './MailEditor.tsx'
import { MailMissing } from './MailMissing.tsx'
import { NewMail } from './NewMail.tsx'
import { type MailProps, ReadOnlyMail } from './ReadOnlyMail.tsx'
import { CampaignActions } from './sending/CampaignActions.tsx'
import { CampaignStatusView } from './sending/CampaignStatusView.tsx'
import { useMailWriting } from './useMailWriting.ts'

/** Also shows the status of e-mails that are no longer drafts. */
export function MailEditorScreen() {
  const { campaignId = '' } = useParams()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const [editedId, setEditedId] = useState('')
  if (campaignId === 'new') return <NewMail wsId={wsId} />
  // A member who loses the right to edit stays in `EditableMail`, which keeps their unsaved changes.
  if (canEdit && editedId !== campaignId) setEditedId(campaignId)
  const Mail = canEdit || editedId === campaignId ? EditableMail : ReadOnlyMail
  return <Mail key={`${wsId}/${campaignId}`} wsId={wsId} campaignId={campaignId} />
}

/** Unsaved changes keep the editor open, even if the e-mail is no longer a draft or the member may no longer edit. */
function EditableMail({ wsId, campaignId }: MailProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const writing = useMailWriting(wsId, uid, campaignId, canEdit)
  const { isOpen, isDraft, isGone, isUnsaved, isTyping, loadErrorText, tryAgain, campaign, reload } = writing
  if (!isOpen && !loadErrorText) return <Loading size="lg" label={t('mail.editor.loading')} />
  if (!isOpen || (isGone && !isUnsaved)) {
    return (
      <MailMissing
        wsId={wsId}
        reason={loadErrorText || t('mail.editor.notFound')}
        onRetry={loadErrorText ? tryAgain : undefined}
      />
    )
  }
  if ((isDraft && canEdit) || isUnsaved || isTyping)
    return <MailEditor wsId={wsId} campaignId={campaignId} writing={writing} />
  if (isDraft || !campaign) return <ReadOnlyMail wsId={wsId} campaignId={campaignId} />
  return (
    <CampaignStatusView
      wsId={wsId}
      campaign={campaign}
      actions={canEdit && <CampaignActions wsId={wsId} campaign={campaign} reload={reload} />}
    />
  )
}
