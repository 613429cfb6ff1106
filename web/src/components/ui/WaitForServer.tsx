import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useIsRefused } from '../../services/refusals.ts'
import { Loading } from './Loading.tsx'
import { Message } from './Message.tsx'

interface WaitForServerProps {
  /** What is waited for, such as a live list; anything on the screen when not given. */
  of?: { error?: Error | null }
  className?: string
}

/** Stands where something will be that only the server can tell, and says so when it refuses or does not answer. */
export function WaitForServer({ of, className }: WaitForServerProps) {
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  const isAnyRefused = useIsRefused()
  if (of ? of.error : isAnyRefused) return <Message tone="danger">{t('error.notLoaded')}</Message>
  return isUnreachable ? (
    <p className="bm-muted">{t('app.unreachable')}</p>
  ) : (
    <Loading className={className} />
  )
}
