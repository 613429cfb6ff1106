/*
 * Shows the large loading sign and, if it is still mounted after 12 seconds, adds the text
 * `app.unreachable` below it. Unmounting earlier clears the timer.
 */
import { useEffect, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Loading } from './Loading.tsx'

const LATE_MS = 12_000

interface FullScreenSpinnerProps {
  label?: string
}

export function FullScreenSpinner({ label }: FullScreenSpinnerProps) {
  const { t } = useT()
  const [isLate, setIsLate] = useState(false)

  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), LATE_MS)
    return () => clearTimeout(timer)
  }, [])

  return (
    <div className="bm-centre">
      <Loading size="lg" label={label} />
      {isLate && <p className="bm-muted">{t('app.unreachable')}</p>}
    </div>
  )
}
