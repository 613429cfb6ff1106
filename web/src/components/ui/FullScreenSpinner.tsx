import { useEffect, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Loading } from './Loading.tsx'

/** After this time, a message says that the server can't be reached. */
const LATE_MS = 12_000

interface FullScreenSpinnerProps {
  label?: string
}

/** Shown while a route guard waits or the code of a screen is loaded. */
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
