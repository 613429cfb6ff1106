/*
 * Shows one automation as a card that links to its editor, with its name, status, trigger, number
 * of e-mails and number of contacts who joined. The texts for name and trigger are built by shared
 * helpers.
 */
import { Link } from 'react-router'
import type { MailSequence } from '../../../../../shared/mail/mailSequences.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { SequenceStatusBadge } from './SequenceStatusBadge.tsx'
import { type SequenceLists, sequenceName, triggerLine } from './sequenceTexts.ts'

interface SequenceCardProps {
  wsId: string
  sequence: MailSequence
  /**
   * Loaded by the parent and shared by its cards, so that a card does not have to fetch the names
   * behind the ids itself.
   */
  lists: SequenceLists
}

export function SequenceCard({ wsId, sequence, lists }: SequenceCardProps) {
  const { t } = useT()
  const { id, status, trigger, steps, stats } = sequence
  // The singular has its own text. A single step gives `seq.list.oneEmail`, while 0 or 3 steps go
  // through `countText`.
  const emails = steps.length === 1 ? t('seq.list.oneEmail') : countText(t, 'seq.list.emails', steps.length)
  return (
    <li>
      <Link className="bm-card bm-automation" to={`/w/${wsId}/mail/automations/${id}`}>
        <span className="bm-automation-head">
          <strong>{sequenceName(t, sequence, lists.forms)}</strong>
          <SequenceStatusBadge status={status} />
        </span>
        <span className="bm-secondary">{triggerLine(t, trigger, lists)}</span>
        <span className="bm-small bm-muted">
          {emails} · {countText(t, 'seq.list.joined', stats.enrolled)}
        </span>
      </Link>
    </li>
  )
}
