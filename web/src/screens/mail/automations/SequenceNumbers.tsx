/*
 * Shows how many contacts joined, how many are waiting and how many e-mails were sent. Joined and
 * sent come with the record, while the waiting number needs a request of its own.
 */
import { useEffect, useState } from 'react'
import type { MailSequence } from '../../../../../shared/mail/mailSequences.ts'
import { formatCount } from '../../../components/mail/campaign/campaignReport.ts'
import { countActiveEnrollments } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import '../../../components/ui/kpis.css'

interface SequenceNumbersProps {
  wsId: string
  sequence: MailSequence
}

export function SequenceNumbers({ wsId, sequence }: SequenceNumbersProps) {
  const { t } = useT()
  const { stats } = sequence
  // Undefined means not known yet, which is different from 0.
  const [waiting, setWaiting] = useState<number>()

  // Depends on the whole `sequence`, so the number is fetched again whenever a new record object
  // arrives. A failure is only logged, and the last known number stays.
  useEffect(() => {
    countActiveEnrollments(wsId, sequence.id).then(setWaiting, (failure) =>
      console.warn('[sequence] active count', failure),
    )
  }, [wsId, sequence])

  return (
    <section className="bm-card bm-seq-numbers">
      <BigStat label={t('seq.stats.joined')} value={stats.enrolled} />
      <BigStat label={t('seq.stats.waiting')} value={waiting} />
      <BigStat label={t('seq.stats.sent')} value={stats.sent} />
    </section>
  )
}

interface BigStatProps {
  label: string
  value?: number
}

/**
 * Compares with undefined so that a real 0 is shown as a number, not as the dot.
 */
const BigStat = ({ label, value }: BigStatProps) => (
  <div className="bm-kpi">
    <p className="bm-kpi-label">{label}</p>
    <p className="bm-kpi-value">{value === undefined ? '·' : formatCount(value)}</p>
  </div>
)
