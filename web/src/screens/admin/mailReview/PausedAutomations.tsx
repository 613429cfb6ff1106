/*
 * Lists paused automations with their workspace and the reason for the pause, and lets an admin
 * resume them after a confirmation. The outcome goes to the parent through `onDone` and `onError`,
 * which are handed on to the buttons.
 */
import type { MailReviewWorkspace, PausedAutomation } from '../../../../../shared/admin/mailReview.ts'
import { adminResumeSequence } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { ReviewButton, type ReviewEvents } from './ReviewButton.tsx'

interface PausedAutomationsProps extends ReviewEvents {
  automations: PausedAutomation[]
  /**
   * Used just to look up names.
   */
  workspaces: MailReviewWorkspace[]
}

/**
 * The list key joins both ids, so equal sequence ids in two workspaces do not clash. A reason
 * without a known text is shown as it is, followed by `systemic.why` in brackets if there is one.
 */
export function PausedAutomations({ automations, workspaces, ...events }: PausedAutomationsProps) {
  const { t } = useT()
  // `||` shows the id both when the workspace is not in the list and when its name is empty.
  const nameOf = (id: string) => workspaces.find(({ wsId }) => wsId === id)?.name || id
  return (
    <section className="bm-card bm-stack">
      <h2>{t('mail.review.automations')}</h2>
      <p className="bm-secondary">{t('mail.review.automationsNote')}</p>
      <ul className="bm-review-list">
        {automations.map(({ wsId, sequenceId, name, reason, systemic }) => (
          <li key={`${wsId} ${sequenceId}`}>
            <div>
              <strong>{name || sequenceId}</strong>
              <p className="bm-small bm-muted">{nameOf(wsId)}</p>
              <p className="bm-small">
                {knownText(t, `mail.pause.${reason}`, reason)}
                {systemic?.why && ` (${systemic.why})`}
              </p>
            </div>
            <ReviewButton
              question={t('mail.review.confirmResumeAutomation')}
              action={() => adminResumeSequence({ wsId, sequenceId })}
              isPrimary
              {...events}
            >
              {t('mail.action.resume')}
            </ReviewButton>
          </li>
        ))}
      </ul>
    </section>
  )
}
