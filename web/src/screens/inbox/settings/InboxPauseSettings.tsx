/*
 * Lets the owner choose the pause length of the inbox and lets a member close their assigned
 * conversations. The two actions are separate, but both run through one `useSubmit`, so they share
 * the error message at the bottom of the card. The pause is a draft in `useForm` until it is
 * submitted; closing takes effect at once.
 */
import { useState } from 'react'
import { pauseMinutesOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SavedBadge } from '../../../components/forms/SavedBadge.tsx'
import { SaveRow } from '../../../components/forms/SaveRow.tsx'
import { useForm } from '../../../components/forms/useForm.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { useTemporaryFlag } from '../../../components/hooks/useTemporaryFlag.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { closeAssignedConversations } from '../../../data/inbox/conversationActions.ts'
import { saveWorkspace } from '../../../data/workspaces/workspaces.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * In minutes; 0 is shown as "off". The stored value is merged in through a Set and sorted by
 * number, so a stored 45 gives 0, 15, 30, 45, 60, 120, 240, and a stored 30 appears just once.
 * Without this the select could not show a stored value outside the list.
 */
const PAUSE_CHOICES = [0, 15, 30, 60, 120, 240]

export function InboxPauseSettings() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const stored = pauseMinutesOf(current?.inbox)
  const { fields, hasChanges, change, save } = useForm({ minutes: stored })
  const [isSaved, showSaved] = useTemporaryFlag(2000)
  // Null means there is no result to show, which differs from 0, where closing worked but found
  // nothing.
  const [closed, setClosed] = useState<number | null>(null)

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    // Awaited, so that a failed save throws before the saved badge appears. The badge also hides
    // as soon as there are new changes.
    await save(({ minutes }) => saveWorkspace(wsId, { 'inbox.pauseMinutes': minutes }))
    showSaved()
  })

  const handleClose = () =>
    attempt(async () => {
      // Clears the earlier count first, so that it does not stay next to an error if this attempt
      // fails.
      setClosed(null)
      // A response without a count is shown as 0.
      setClosed((await closeAssignedConversations({ wsId }))?.closed ?? 0)
    })

  return (
    <AccountCard title={t('settings.tab.inbox')}>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('settings.inbox.pause')} hint={t('settings.inbox.pauseHint')}>
          <select
            disabled={!isOwner}
            value={fields.minutes}
            onChange={({ target }) => change({ minutes: Number(target.value) })}
          >
            {[...new Set([stored, ...PAUSE_CHOICES])]
              .sort((a, b) => a - b)
              .map((n) => (
                <option key={n} value={n}>
                  {n === 0 ? t('settings.inbox.pauseOff') : t('settings.inbox.minutes', { n })}
                </option>
              ))}
          </select>
        </Field>
        {isOwner && <SaveRow busy={busy} isSaved={isSaved && !hasChanges} disabled={!hasChanges} />}
      </form>
      <div className="bm-row bm-card-part">
        <BusyButton onClick={handleClose}>{t('settings.inbox.closeMine')}</BusyButton>
        <SavedBadge isShown={closed !== null} text={t('settings.inbox.closedCount', { n: closed ?? 0 })} />
      </div>
      {error && <Message tone="danger">{error}</Message>}
    </AccountCard>
  )
}
