/*
 * Shows the mail items that wait for an admin: paused automations first, then a card for each
 * workspace. Both lists are loaded together by `loadReview` and held by `useAdminLoad`. The
 * buttons further down report back through one pair of events, which reloads everything after a
 * decision or shows its error.
 */
import type { MailReviewWorkspace, PausedAutomation } from '../../../../../shared/admin/mailReview.ts'
import { adminListPausedAutomations, adminMailReview } from '../../../data/admin/operations.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { RefreshBar } from '../RefreshBar.tsx'
import { useAdminLoad } from '../useAdminLoad.ts'
import { PausedAutomations } from './PausedAutomations.tsx'
import { ReviewedWorkspace } from './ReviewedWorkspace.tsx'
import './MailReviewTab.css'

interface Review {
  workspaces: MailReviewWorkspace[]
  automations: PausedAutomation[]
  /** Set if the automations failed to load. The workspaces are shown anyway. */
  automationsError?: unknown
}

async function loadReview(): Promise<Review> {
  // The requests run in parallel. Only the second has a `catch`, so a failure there becomes data,
  // while a failure of the first rejects the whole load.
  const [review, paused] = await Promise.all([
    adminMailReview(),
    adminListPausedAutomations().catch((automationsError) => ({ automations: [], automationsError })),
  ])
  // `paused` is spread last, so its list replaces the empty default and its error, if there is
  // one, is kept.
  return { ...review, automations: [], ...paused }
}

export function MailReviewTab() {
  const { t } = useT()
  const { data, error, busy, reload, fail } = useAdminLoad(loadReview)
  const automationsError = data?.automationsError
  const automationsErrorText = automationsError
    ? t('mail.review.automationsError', { error: errorText(t, automationsError) })
    : ''
  const events = { onDone: reload, onError: fail }
  // `workspaces` stays undefined until data arrives, so the text for an empty list does not appear
  // during the first load.
  const { workspaces, automations = [] } = data ?? {}
  return (
    <>
      <RefreshBar busy={busy} reload={reload} error={error || automationsErrorText} />
      <p className="bm-secondary">{t('mail.review.intro')}</p>
      {automations.length > 0 && (
        <PausedAutomations automations={automations} workspaces={workspaces ?? []} {...events} />
      )}
      {workspaces?.length === 0 && <p className="bm-card">{t('mail.review.none')}</p>}
      {workspaces?.map((workspace) => (
        <ReviewedWorkspace key={workspace.wsId} workspace={workspace} {...events} />
      ))}
    </>
  )
}
