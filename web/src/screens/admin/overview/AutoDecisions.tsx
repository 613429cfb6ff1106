/*
 * Shows what was decided automatically, as a dated log, and below it a foldable list of the rules
 * behind such decisions. The log lines come from `autoLogLine`, and the rules are filled in with
 * the limits from `thresholds`, so the text follows the configured values.
 */
import type { AdminLogEntry, AdminThresholds } from '../../../../../shared/admin/overview.ts'
import { Fold } from '../../../components/ui/Fold.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatDateAndTime, formatNumber } from '../format.ts'
import { autoLogLine } from '../itemText.ts'

interface AutoDecisionsProps {
  entries: AdminLogEntry[]
  thresholds: AdminThresholds
}

/**
 * An empty log shows a short note instead of the list, but the rules are shown in both cases.
 */
export function AutoDecisions({ entries, thresholds }: AutoDecisionsProps) {
  const { t } = useT()
  // Without `auto`, the import rule reads as switched off, because `autoApproveImports` is
  // undefined. `importMaxBadShare` needs its own default, as it is multiplied below and undefined
  // would give NaN; a share of 0.05 is shown as 5. The other limits go through `formatNumber`,
  // which turns a missing value into '0'.
  const {
    autoApproveImports,
    importMaxContacts,
    importMaxBadShare = 0,
    importAutoPeoplePer30Days,
    firstCampaignReviewOver,
  } = thresholds.auto ?? {}
  return (
    <section className="bm-stack bm-auto">
      <h2 className="bm-todo-group">
        {t('adminDash.auto.title')} · {formatNumber(entries.length)}
      </h2>
      {entries.length === 0 ? (
        <p className="bm-muted">{t('adminDash.auto.empty')}</p>
      ) : (
        <ul className="bm-card bm-log">
          {entries.map((entry) => (
            <li key={entry.id}>
              <time>{formatDateAndTime(entry.at)}</time>
              {entry.wsName && <span className="bm-badge">{entry.wsName}</span>}
              <span>{autoLogLine(t, entry)}</span>
            </li>
          ))}
        </ul>
      )}
      <Fold title={t('adminDash.auto.rulesTitle')}>
        <ul className="bm-desk-points">
          <li>
            {autoApproveImports
              ? t('adminDash.auto.ruleImport', {
                  n: formatNumber(importMaxContacts),
                  bad: Math.round(importMaxBadShare * 100),
                  cap: formatNumber(importAutoPeoplePer30Days),
                })
              : t('adminDash.auto.ruleImportOff')}
          </li>
          <li>{t('adminDash.auto.ruleSendingToggle')}</li>
          <li>{t('adminDash.auto.ruleCampaign', { n: formatNumber(firstCampaignReviewOver) })}</li>
        </ul>
      </Fold>
    </section>
  )
}
