/*
 * Provides the tile for one number and the line that tells how it changed. An empty value switches
 * the tile to a no-data text with its own style. `changeClass` is shared with other views, so that
 * gains and losses look the same there.
 */
import type { ReactNode } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { type Change, changeText } from './changeText.ts'
import '../../../components/ui/kpis.css'

interface KpiProps {
  label: string
  /** Empty if unknown. */
  value: string
  children?: ReactNode
}

/** The parent element needs the class `bm-kpis`, whose grid aligns the numbers. */
export function Kpi({ label, value, children }: KpiProps) {
  const { t } = useT()
  return (
    <div className="bm-kpi">
      <p className="bm-kpi-label">{label}</p>
      <p className={value ? 'bm-kpi-value' : 'bm-kpi-none'}>{value || t('stats.noData')}</p>
      <div>{children}</div>
    </div>
  )
}

interface ChangeLineProps extends Omit<Change, 'n'> {
  n: number | null
}

/**
 * Null means that no change is known yet. A change of 0 is known, so it is written out.
 */
export function ChangeLine({ n, ...change }: ChangeLineProps) {
  const { t } = useT()
  if (n === null) return <p>{t('stats.noChangeYet')}</p>
  return <p className={changeClass(n)}>{changeText({ n, ...change }, t)}</p>
}

/**
 * For 0, neither class is added, and `trim` removes the space left over after `bm-change`.
 */
export const changeClass = (n: number): string =>
  `bm-change ${n > 0 ? 'bm-change-up' : n < 0 ? 'bm-change-down' : ''}`.trim()
