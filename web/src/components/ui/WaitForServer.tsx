import { useT } from '../../i18n/useT.ts'
import { useIsUnanswered } from '../../services/unanswered.ts'
import { Loading } from './Loading.tsx'

interface WaitForServerProps {
  className?: string
}

/** Stands where something will be that only the server can tell, and says so when it does not answer. */
export function WaitForServer({ className }: WaitForServerProps) {
  const { t } = useT()
  const isUnanswered = useIsUnanswered()
  return isUnanswered ? <p className="bm-muted">{t('app.unreachable')}</p> : <Loading className={className} />
}
