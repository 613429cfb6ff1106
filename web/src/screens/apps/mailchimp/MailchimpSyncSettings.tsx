/*
 * Shows and saves the settings of the ongoing sync. There is no draft and no save button: the
 * controls show the values in `mc`, and a change goes straight through `save`. The stored audience
 * is also the on/off state, so the other settings appear only while one is set. People who aren't
 * owners see the controls locked, but can send all contacts if they may edit.
 */
import { useState } from 'react'
import type { MailchimpAudience, MailchimpIntegration } from '../../../../../shared/apps/mailchimp.ts'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useTemporaryFlag } from '../../../components/hooks/useTemporaryFlag.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { saveMailchimpSettings } from '../../../data/apps/mailchimp.ts'
import { useT } from '../../../i18n/useT.ts'
import { MailchimpChoiceField } from './MailchimpChoiceField.tsx'
import { SyncAllContacts } from './SyncAllContacts.tsx'
import { SyncState } from './SyncState.tsx'

interface MailchimpSyncSettingsProps {
  wsId: string
  mc: MailchimpIntegration
  /** Null while loading. */
  audiences: MailchimpAudience[] | null
  /**
   * Null if there are no loaded segments to offer. The choice of everyone is then left out too.
   */
  segments: Segment[] | null
  isOwner: boolean
  canEdit: boolean
  tz: string
}

/**
 * The settings a control can change. The audience name isn't among them, as `save` looks it up by
 * id.
 */
type Settings = Pick<MailchimpIntegration, 'audienceId' | 'segmentId' | 'status' | 'syncTags'>

export function MailchimpSyncSettings({
  wsId,
  mc,
  audiences,
  segments,
  isOwner,
  canEdit,
  tz,
}: MailchimpSyncSettingsProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const [isSaving, setIsSaving] = useState(false)
  const [isSaved, showSaved] = useTemporaryFlag(3000)
  // Switching on saves the first loaded audience, switching off saves none.
  const isOn = Boolean(mc.audienceId)
  // Locked during a save because each save sends all settings. A second change made meanwhile
  // would be built on the old `mc` and could undo the first.
  const isLocked = !isOwner || isSaving

  // Takes only what changes and fills in the rest from `mc`: `{ syncTags: true }` sends the stored
  // audience, segment and status along.
  const save = (change: Partial<Settings>) =>
    attempt(async () => {
      setIsSaving(true)
      try {
        // A key that is present but undefined still overrides `mc`. That is how switching off
        // works: `{ audienceId: undefined }` removes the stored id, and null is sent below.
        const { audienceId, segmentId, status, syncTags } = { ...mc, ...change }
        // Empty ids are sent as null. The choice of everyone has the id '', so it is saved as no
        // segment.
        await saveMailchimpSettings({
          wsId,
          audienceId: audienceId || null,
          audienceName: audiences?.find(({ id }) => id === audienceId)?.name ?? null,
          segmentId: segmentId || null,
          status,
          syncTags,
        })
        // Skipped if saving fails, so the saved badge never follows an error. The badge also stays
        // hidden while a further save runs.
        showSaved()
      } finally {
        setIsSaving(false)
      }
    })

  return (
    <div className="bm-stack bm-card-part">
      <SwitchToggle
        label={
          <>
            {t('integrations.mcSync.title')}{' '}
            <span className={isOn ? 'bm-mailchimp-on' : 'bm-muted'}>
              {t(isOn ? 'integrations.mcSync.on' : 'integrations.mcSync.off')}
            </span>
          </>
        }
        hint={t('integrations.mcSync.text')}
        checked={isOn}
        // Switching off works even if the audiences can't be loaded.
        disabled={isLocked || (!isOn && !audiences?.length)}
        onChange={(on) => save({ audienceId: on ? audiences?.[0]?.id : undefined })}
      />
      {isOn && (
        <>
          <MailchimpChoiceField
            label={t('integrations.mcSync.list')}
            options={audiences}
            value={mc.audienceId ?? ''}
            disabled={isLocked}
            onPick={(audienceId) => save({ audienceId })}
          />
          <MailchimpChoiceField
            label={t('integrations.mcSync.who')}
            options={segments && [{ id: '', name: t('integrations.mcSync.everyone') }, ...segments]}
            value={mc.segmentId ?? ''}
            disabled={isLocked}
            onPick={(segmentId) => save({ segmentId })}
          />
          <Check
            checked={mc.status === 'pending'}
            disabled={isLocked}
            onChange={(mustConfirm) => save({ status: mustConfirm ? 'pending' : 'subscribed' })}
          >
            {t('integrations.mcSync.confirmFirst')}
          </Check>
          <Check checked={mc.syncTags} disabled={isLocked} onChange={(syncTags) => save({ syncTags })}>
            {t('integrations.mcSync.tags')}
          </Check>
        </>
      )}
      <div role="status" className="bm-mailchimp-news">
        {isSaving && <span className="bm-badge">{t('integrations.mcSync.saving')}</span>}
        {isSaved && !isSaving && (
          <span className="bm-badge bm-badge-ok">{t('integrations.mcSync.saved')}</span>
        )}
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {isOn && <SyncState mc={mc} tz={tz} />}
      {isOn && canEdit && <SyncAllContacts wsId={wsId} />}
    </div>
  )
}
