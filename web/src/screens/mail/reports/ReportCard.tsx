import '../../../components/ui/kpis.css'
import './ReportCard.css'

interface ReportCardProps {
  label: string
  value: string
  sub?: string | null
  note?: string | null
}

/** Needs a parent element with the class `bm-report-numbers`, for its styles. */
export function ReportCard({ label, value, sub, note }: ReportCardProps) {
  return (
    <div className="bm-kpi">
      <p className="bm-kpi-label">{label}</p>
      <p className={/\d/.test(value) ? 'bm-kpi-value' : 'bm-kpi-none'}>{value}</p>
      <div>
        {sub && <p>{sub}</p>}
        {note && <p>{note}</p>}
      </div>
    </div>
  )
}
