/*
 * Sums up a check as a heading and a list of findings, each with a count, an icon and a translated
 * text. `listFindings` turns the raw counts into groups in a fixed order, and the component drops
 * the groups that are not above zero.
 */
import { CircleCheck, CircleHelp, CircleMinus, type LucideIcon, MailX, UserCheck } from 'lucide-react'
import type {
  ImportPreviewCounts,
  ImportSourceName,
} from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { sourceT } from '../sourceT.ts'
import './ImportFindings.css'

interface Finding {
  key: MessageKey
  n: number
  Icon: LucideIcon
  tone?: 'ok' | 'warn'
}

function listFindings(counts: ImportPreviewCounts): Finding[] {
  const { subscribed, noTime, keptUnsubscribed, notAccepted, unsubscribedInFile, unsubscribed } = counts
  // The four other groups are treated as part of `subscribed`, so they are subtracted to leave the
  // people who are ready. With 100 subscribed, 10 without a time, 5 kept unsubscribed, 3 not
  // accepted and 2 unsubscribed in the file, 80 are ready.
  const ready = subscribed - noTime - keptUnsubscribed - notAccepted - unsubscribedInFile
  const saidNo = unsubscribed + keptUnsubscribed + unsubscribedInFile
  return [
    { key: 'import.found.ready', n: ready, Icon: CircleCheck, tone: 'ok' },
    { key: 'import.found.noTime', n: noTime, Icon: CircleHelp, tone: 'warn' },
    { key: 'import.found.existing', n: counts.existing, Icon: UserCheck },
    { key: 'import.found.unsubscribed', n: saidNo, Icon: MailX },
    { key: 'import.found.cleaned', n: counts.cleaned, Icon: MailX },
    { key: 'import.found.notAccepted', n: notAccepted, Icon: MailX },
    { key: 'import.found.pending', n: counts.pending, Icon: MailX },
    { key: 'import.found.invalid', n: counts.invalid, Icon: CircleMinus },
    { key: 'import.found.duplicate', n: counts.duplicate, Icon: CircleMinus },
  ]
}

interface ImportFindingsProps {
  counts: ImportPreviewCounts
  source: ImportSourceName
}

export function ImportFindings({ counts, source }: ImportFindingsProps) {
  const { t } = useT()
  const text = sourceT(t, source)
  // This also drops a negative `ready`, which the subtraction does not rule out.
  const findings = listFindings(counts).filter(({ n }) => n > 0)
  return (
    <div className="bm-stack">
      <h3>{text('import.found.title', { n: counts.valid }, counts.valid)}</h3>
      {findings.length > 0 && (
        <ul className="bm-findings">
          {findings.map(({ key, n, Icon, tone }) => (
            <li key={key} className={tone && `bm-finding-${tone}`}>
              <Icon size={20} aria-hidden />
              <span>{text(key, { n }, n)}</span>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
