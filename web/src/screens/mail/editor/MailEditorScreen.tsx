/*
 * Decides from the route and the loaded e-mail what an address of the mail editor shows. The
 * segment `new` leads to the creation of an e-mail. Any other id is opened through one
 * `useMailWriting`, whose result feeds the choice between loading, editor, missing e-mail,
 * read-only draft and sending status. The editor gets the whole writing object, the other views
 * just the parts they show.
 */
import { useParams } from 'react-router'
import { UnsavableText } from '../../../components/editing/UnsavableText.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { MailEditor } from './MailEditor.tsx'
import { MailMissing } from './MailMissing.tsx'
import { NewMail } from './NewMail.tsx'
import { ReadOnlyDraft } from './ReadOnlyDraft.tsx'
import { CampaignActions } from './sending/CampaignActions.tsx'
import { CampaignStatusView } from './sending/CampaignStatusView.tsx'
import { useMailWriting } from './useMailWriting.ts'

export function MailEditorScreen() {
  const { campaignId = '' } = useParams()
  const wsId = useWorkspace().current?.id ?? ''
  if (campaignId === 'new') return <NewMail wsId={wsId} />
  // The key remounts `Mail` when the workspace or the e-mail changes, so no state of one e-mail
  // carries over to the next.
  return <Mail key={`${wsId}/${campaignId}`} wsId={wsId} campaignId={campaignId} />
}

interface MailProps {
  wsId: string
  campaignId: string
}

/** The editor of a draft, or the status of an e-mail that is no longer a draft. */
function Mail({ wsId, campaignId }: MailProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const writing = useMailWriting(wsId, uid, campaignId, canEdit)
  const { isOpen, campaign, loadErrorText } = writing
  // A load error ends the waiting although nothing is open, and falls through to `MailMissing`
  // below.
  if (!isOpen && !loadErrorText) return <Loading size="lg" label={t('mail.editor.loading')} />
  const isDraft = campaign?.status === 'draft'
  // All three conditions are needed: a draft that may not be edited goes to `ReadOnlyDraft`, and a
  // campaign past the draft stage to its status, even for someone with editing rights.
  if (isOpen && isDraft && canEdit)
    return <MailEditor wsId={wsId} campaignId={campaignId} writing={writing} />
  return (
    <>
      <UnsavableText text={writing.unsavableText} onDiscard={writing.discardUnsavableText} />
      {!isOpen || !campaign ? (
        <MailMissing wsId={wsId} reason={loadErrorText} onRetry={writing.tryAgain} />
      ) : isDraft ? (
        <ReadOnlyDraft wsId={wsId} {...writing.edit} />
      ) : (
        <CampaignStatusView
          wsId={wsId}
          campaign={campaign}
          actions={canEdit && <CampaignActions wsId={wsId} campaign={campaign} />}
        />
      )}
    </>
  )
}
