/*
 * Shows a workspace's e-mail campaigns as cards, or a first-run checklist and an empty state once
 * the list has loaded without any. One hook supplies both the campaigns and their loading state.
 * The header button, the empty state and the checklist share `openPicker`, which opens the starter
 * picker through local state. The picker also opens from `?new=1` in the URL, so closing it has to
 * deal with both sources. Deletion runs through `attempt`, and its error appears above the list.
 */
import { Mail, Plus } from 'lucide-react'
import { useState } from 'react'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { hasStarted } from '../../components/mail/campaign/campaignReport.ts'
import { StarterPicker } from '../../components/mail/starterPicker/StarterPicker.tsx'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { SettingsLinkButton } from '../../components/ui/SettingsLinkButton.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { deleteCampaign, useCampaigns } from '../../data/mail/campaigns.ts'
import { useT } from '../../i18n/useT.ts'
import { confirmDelete } from '../../services/confirm.ts'
import { CampaignCard } from './CampaignCard.tsx'
import { FirstRunChecklist } from './FirstRunChecklist.tsx'
import './CampaignsScreen.css'

export function CampaignsScreen() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  // The data hooks below run on every render, so they need a string even while no workspace is
  // current.
  const wsId = current?.id ?? ''
  const { items: campaigns, ...live } = useCampaigns(wsId)
  const { error, attempt } = useAttempt()
  const [isPickerOpen, setPickerOpen] = useState(false)
  const [query] = useSearchParams()
  const navigate = useNavigate()
  // True only after a load that succeeded. A bare `campaigns.length === 0` also holds while
  // loading or after a failure, when the first-run checklist would be misleading.
  const isEmpty = !live.loading && !live.error && campaigns.length === 0

  // Replaces the history entry, so that Back does not return to `?new=1` and reopen the picker.
  // The empty `search` drops the whole query, not just `new`.
  function closePicker() {
    setPickerOpen(false)
    // With `?new=1` in the URL, the picker would stay open.
    if (query.has('new')) navigate({ search: '' }, { replace: true })
  }

  // The question is asked inside `attempt`, so a declined confirmation simply ends the action
  // without deleting anything.
  const remove = (id: string) =>
    attempt(async () => {
      if (await confirmDelete(t, t('mail.campaigns.deleteConfirm'))) await deleteCampaign(wsId, id)
    })

  const openPicker = () => setPickerOpen(true)
  // Without edit rights this is `false`, which React renders as nothing. The button sits in the
  // header or in the empty state depending on `isEmpty`, so it is not shown twice.
  const newMailButton = canEdit && (
    <button type="button" className="bm-btn bm-btn-primary" onClick={openPicker}>
      <Plus size={18} aria-hidden /> {t('mail.campaigns.new')}
    </button>
  )

  // `LoadingOrError` appears only without campaigns, so cards that are already there stay visible
  // during a reload or an error. The key on `StarterPicker` remounts it when the workspace
  // changes, which drops any state it held for the previous one.
  return (
    <>
      <PageHeader
        help="email-campaigns"
        title={t('mail.campaigns.title')}
        subtitle={t('mail.campaigns.subtitle')}
        actions={
          <>
            {campaigns.some(hasStarted) && (
              <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/mail/reports`}>
                {t('mail.report.all')}
              </Link>
            )}
            {current?.brindlemail && (
              <SettingsLinkButton to={`/w/${wsId}/email/settings`} label={t('emailSettings.title')} />
            )}
            {!isEmpty && newMailButton}
          </>
        }
      />
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {campaigns.length === 0 && <LoadingOrError list={live} />}
      {isEmpty && canEdit && <FirstRunChecklist wsId={wsId} onCreateEmail={openPicker} />}
      {isEmpty && (
        <EmptyState
          icon={<Mail size={20} />}
          title={t('mail.campaigns.emptyTitle')}
          text={t('mail.campaigns.emptyText')}
          action={newMailButton}
        />
      )}
      {campaigns.length > 0 && (
        <ul className="bm-campaigns" aria-label={t('mail.campaigns.title')}>
          {campaigns.map((campaign) => (
            <CampaignCard
              key={campaign.id}
              wsId={wsId}
              campaign={campaign}
              zone={zoneOf(current)}
              canEdit={canEdit}
              onDelete={remove}
            />
          ))}
        </ul>
      )}
      {canEdit && (isPickerOpen || query.get('new') === '1') && (
        <StarterPicker key={wsId} wsId={wsId} onClose={closePicker} />
      )}
    </>
  )
}
