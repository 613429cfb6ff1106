/*
 * Shows the notices that explain an automation's state: archived, read-only, still a draft,
 * paused, or active but held up. The conditions are checked independently, so two can apply at
 * once, such as archived and read-only.
 */
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import type { MailSequence } from '../../../../../shared/mail/mailSequences.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useIsAdmin } from '../../../data/admin/platformAdmins.ts'
import { useT } from '../../../i18n/useT.ts'
import { findOperatorPauseReason } from './findOperatorPauseReason.ts'

interface SequenceNoticesProps {
  wsId: string
  sequence: MailSequence
  canEdit: boolean
  /**
   * Only matters to editors of a draft: it decides whether they read how to start it or that
   * sending isn't open.
   */
  maySend: boolean
}

export function SequenceNotices({ wsId, sequence, canEdit, maySend }: SequenceNoticesProps) {
  const { t } = useT()
  const { status, pauseReason, waiting } = sequence
  // Set only for a pause that a member can't end. The card then looks serious and names the
  // reason, and admins get an extra hint.
  const autoPause = findOperatorPauseReason(sequence)
  const isAdmin = useIsAdmin()
  // Ignores a waiting reason unless the automation is active, so a paused one shows only its pause
  // card.
  const waitReason = status === 'active' ? waiting?.reason : undefined
  return (
    <>
      {status === 'archived' && <Message tone="accent">{t('seq.editor.archived')}</Message>}
      {!canEdit && <Message tone="accent">{t('seq.editor.readOnly')}</Message>}
      {canEdit && status === 'draft' && (
        <p className="bm-secondary">{t(maySend ? 'seq.editor.startHint' : 'seq.list.notOpen')}</p>
      )}
      {status === 'paused' && (
        <StateCard isSerious={autoPause !== undefined}>
          {autoPause
            ? t('seq.paused.auto', { why: t(`seq.why.${autoPause}`) })
            : t(pauseReason === 'checks' ? 'seq.paused.checks' : 'seq.paused.user')}
          {autoPause && isAdmin && <span className="bm-hint">{t('seq.paused.adminResume')}</span>}
        </StateCard>
      )}
      {waitReason && (
        <StateCard>
          {t(`seq.waiting.${waitReason}`)}
          {(waitReason === 'sender' || waitReason === 'no_sender') && (
            <Link to={`/w/${wsId}/email/settings`}>{t('emailSettings.title')}</Link>
          )}
        </StateCard>
      )}
    </>
  )
}

/**
 * `role="status"` lets screen readers announce the text when it changes. `trim` removes the space
 * that is left over without the serious class.
 */
const StateCard = ({ isSerious = false, children }: { isSerious?: boolean; children: ReactNode }) => (
  <div className={`bm-card bm-seq-state ${isSerious ? 'bm-seq-state-serious' : ''}`.trim()} role="status">
    {children}
  </div>
)
