/*
 * Shows the publishing status of a page as a coloured, translated badge. The status from
 * `pageStatus` picks both the CSS class and the translation key.
 */
import { type PageRecord, type PageStatus, pageStatus } from '../../../../shared/pages/document/pageRecord.ts'
import { useT } from '../../i18n/useT.ts'

/**
 * The `Record` type makes a new `PageStatus` a type error until it has a class here.
 */
const TONES: Record<PageStatus, string> = {
  takenDown: 'bm-badge bm-badge-danger',
  live: 'bm-badge bm-badge-ok',
  changed: 'bm-badge bm-badge-warn',
  draft: 'bm-badge',
}

interface PageStatusBadgeProps {
  page: Partial<PageRecord> | null
  /** With "status", screen readers read each change. */
  role?: 'status'
}

export function PageStatusBadge({ page, role }: PageStatusBadgeProps) {
  const { t } = useT()
  const status = pageStatus(page)
  return (
    <span role={role} className={TONES[status]} style={{ flexShrink: 0 }}>
      {t(`pages.status.${status}`)}
    </span>
  )
}
