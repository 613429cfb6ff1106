import { type PageRecord, type PageStatus, pageStatus } from '../../../../shared/pages/document/pageRecord.ts'
import { useT } from '../../i18n/useT.ts'

const TONES: Record<PageStatus, string> = {
  takenDown: 'bm-badge bm-badge-danger',
  live: 'bm-badge bm-badge-ok',
  changed: 'bm-badge bm-badge-warn',
  draft: 'bm-badge',
}

export function PageStatusBadge({ page }: { page: Partial<PageRecord> | null }) {
  const { t } = useT()
  const status = pageStatus(page)
  return (
    <span className={TONES[status]} style={{ flexShrink: 0 }}>
      {t(`pages.status.${status}`)}
    </span>
  )
}
