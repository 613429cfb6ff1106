import type { ReactNode } from 'react'
import { useT } from '../../i18n/useT.ts'
import type { ListState } from '../../services/listState.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { Loading } from './Loading.tsx'
import { Message } from './Message.tsx'

interface LoadingOrErrorProps {
  /** The live data that the screen waits for. */
  list: ListState
  className?: string
  /** Shown once the data are loaded, such as "nothing here". */
  children?: ReactNode
}

export function LoadingOrError({ list: { loading, error }, className, children }: LoadingOrErrorProps) {
  const { t } = useT()
  const isUnreachable = useIsUnreachable()
  if (error) return <Message tone="danger">{t('error.notLoaded')}</Message>
  if (!loading) return children
  return isUnreachable ? (
    <p className="bm-muted">{t('app.unreachable')}</p>
  ) : (
    <Loading className={className} />
  )
}
