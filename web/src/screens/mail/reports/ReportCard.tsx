import '../../../components/ui/kpis.css'
import './ReportCard.css'

interface ReportCardProps {
  label: string
  value: string
  /** What the number comes to. */
  sub?: string | null
  note?: string | null
}

/** One number in large, in a `bm-report-numbers`. */
export function ReportCard({ label, value, sub, note }: ReportCardProps) {
  return (
    <div className="bm-kpi">
      <p className="bm-kpi-label">{label}</p>
      {/* Words in its place need more room. */}
      <p className={/\d/.test(value) ? 'bm-kpi-value' : 'bm-kpi-none'}>{value}</p>
      <div>
        {sub && <p>{sub}</p>}
        {note && <p>{note}</p>}
      </div>
    </div>
  )
}
