/*
 * Shows the hint for arranging cards and, if some are hidden, a button for each of them that
 * passes its id to `onShow`. The panel keeps no state, so a button goes away only when the parent
 * passes a `hidden` list without that id.
 */
import { Eye } from 'lucide-react'
import type { DashboardWidgetId } from '../../../../../shared/account/dashboard.ts'
import { useT } from '../../../i18n/useT.ts'

interface CustomizePanelProps {
  hidden: DashboardWidgetId[]
  onShow: (id: DashboardWidgetId) => void
}

export function CustomizePanel({ hidden, onShow }: CustomizePanelProps) {
  const { t } = useT()
  return (
    <section className="bm-card bm-stack" aria-label={t('dashboard.customize')}>
      <p>{t('dashboard.editHint')}</p>
      {hidden.length > 0 && (
        <div className="bm-row">
          <span>{t('dashboard.hiddenWidgets')}</span>
          {hidden.map((id) => (
            <button
              key={id}
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => onShow(id)}
            >
              <Eye size={16} aria-hidden />
              {t(`dashboard.w.${id}`)}
            </button>
          ))}
        </div>
      )}
    </section>
  )
}
