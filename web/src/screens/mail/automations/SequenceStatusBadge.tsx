/*
 * Shows an automation's status as a translated badge, coloured for some states.
 */
import type { SequenceState } from '../../../../../shared/mail/mailSequences.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * States that aren't listed, such as draft, get the plain badge.
 */
const TONES: Partial<Record<SequenceState, string>> = { active: 'bm-badge-ok', paused: 'bm-badge-warn' }

export function SequenceStatusBadge({ status }: { status: SequenceState }) {
  const { t } = useT()
  return <span className={`bm-badge ${TONES[status] ?? ''}`.trim()}>{t(`seq.status.${status}`)}</span>
}
