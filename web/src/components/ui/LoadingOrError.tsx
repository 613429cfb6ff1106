import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useIsRefused } from '../../services/refusals.ts'
import { Loading } from './Loading.tsx'
import { Message } from './Message.tsx'

interface WaitForServerProps {
  /**
   * The live data that the screen waits for. If this is missing, an error is shown as soon as the server has refused
   * any live listener.
   */
  list?: { error?: Error | null }
  className?: string
}

export function LoadingOrError({ list: of, className }: WaitForServerProps) {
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
