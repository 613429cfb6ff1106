import { useEffect, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Loading } from './Loading.tsx'

/** By then it is the connection, and people should hear of it. */
const LATE_MS = 12_000

interface FullScreenSpinnerProps {
  label?: string
}

/** Stands in for a screen while a guard waits or the screen's module is fetched. */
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
