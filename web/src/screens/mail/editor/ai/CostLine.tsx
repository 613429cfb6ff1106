/*
 * Shows a cost with three decimals, even zero, but nothing for `undefined`.
 */
import { useT } from '../../../../i18n/useT.ts'

export function CostLine({ usd }: { usd?: number }) {
  const { t } = useT()
  return usd === undefined ? null : <p className="bm-hint">{t('mail.claude.cost', { c: usd.toFixed(3) })}</p>
}
