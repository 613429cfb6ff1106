/*
 * Shows the delivery figures of one step, followed by extra ones if an extension provides them.
 */
import type { StepCounts } from '../../../../../shared/mail/mailSequences.ts'
import { formatCount } from '../../../components/mail/campaign/campaignReport.ts'
import { useT } from '../../../i18n/useT.ts'
import { useExtension } from '../../../services/extensionPoints.ts'

/**
 * Pairs the end of a text key with a field of `StepCounts`. The two can differ: "sent" shows
 * `total`, and "bounced" shows `hard`. The order here is the order on the screen.
 */
const STATS = [
  ['sent', 'total'],
  ['delivered', 'delivered'],
  ['bounced', 'hard'],
  ['unsubs', 'unsubs'],
  ['complained', 'complained'],
] as const

interface StepStatsProps {
  wsId: string
  mailId: string | null
  counts?: StepCounts
}

export function StepStats({ wsId, mailId, counts }: StepStatsProps) {
  const { t } = useT()
  // Needs a capital letter, because JSX would treat a lowercase name as an HTML tag.
  const ExtraStats = useExtension('sequenceStepStats')
  return (
    <div className="bm-seq-stats">
      {STATS.map(([name, count]) => (
        <span key={name}>
          {t(`seq.steps.stat.${name}`)} <strong>{formatCount(counts?.[count])}</strong>
        </span>
      ))}
      {ExtraStats && <ExtraStats wsId={wsId} mailId={mailId} counts={counts} />}
    </div>
  )
}
