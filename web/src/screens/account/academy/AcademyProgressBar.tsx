/**
 * Draws a progress bar that assistive technology meets as one labelled image. A total of 0 becomes
 * a maximum of 1, because `progress` needs a maximum above zero.
 */
interface AcademyProgressBarProps {
  n: number
  total: number
  label: string
}

export function AcademyProgressBar({ n, total, label }: AcademyProgressBarProps) {
  return (
    <div className="bm-academy-bar" role="img" aria-label={label}>
      <progress value={n} max={total || 1} aria-hidden />
      <span aria-hidden>{label}</span>
    </div>
  )
}
