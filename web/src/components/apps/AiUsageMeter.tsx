/*
 * Shows what AI has cost in this workspace and in total, with the figures of `useAiUsage`. The
 * section is marked as busy until these are known.
 */
import { useAiUsage } from '../../data/apps/aiUsage.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import { useT } from '../../i18n/useT.ts'
import './AiUsageMeter.css'

interface AiUsageMeterProps {
  /** Shows the line about all workspaces of the owner even if there is only one. */
  withTotal?: boolean
}

export function AiUsageMeter({ withTotal = false }: AiUsageMeterProps) {
  const { t } = useT()
  const { thisWorkspace, totalUsd, workspaceCount, isKnown } = useAiUsage()
  return (
    <section className="bm-ai-usage" aria-busy={!isKnown}>
      <header>
        <h3>{t('brand.aiUsage')}</h3>
        <strong>${formatDollars(totalUsd)}</strong>
      </header>
      <p>
        {t('brand.aiSpentHere', { spent: formatDollars(thisWorkspace.costUsd), calls: thisWorkspace.calls })}
        {(withTotal || workspaceCount > 1) &&
          ` ${t('brand.aiSpentAll', { n: workspaceCount, spent: formatDollars(totalUsd) })}`}
      </p>
      <p className="bm-hint">{t('brand.aiHint')}</p>
    </section>
  )
}

/**
 * Gives two decimals in the format of the locale: 0.5 becomes "0.50" in English and "0,50" in
 * Swedish. The dollar sign in the heading is plain text in front of the braces.
 */
const formatDollars = (amount: number): string =>
  amount.toLocaleString(intlLocale(), { minimumFractionDigits: 2, maximumFractionDigits: 2 })
