/*
 * Stands in for content that has not arrived, as an error, a note that the server is unreachable
 * or a loading display. The error comes first.
 */
import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useIsRefused } from '../../services/refusals.ts'
import { Loading } from './Loading.tsx'
import { Message } from './Message.tsx'

interface WaitForServerProps {
  /** If missing, an error of another live listener is shown. */
  list?: { error?: Error | null }
  className?: string
}

export function WaitForServer({ list: of, className }: WaitForServerProps) {
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  const isAnyRefused = useIsRefused()
  // A given `list` decides alone: while it has no error, a refusal elsewhere is not shown.
  if (of ? of.error : isAnyRefused) return <Message tone="danger">{t('error.notLoaded')}</Message>
  return isUnreachable ? (
    <p className="bm-muted">{t('app.unreachable')}</p>
  ) : (
    <Loading className={className} />
  )
}
