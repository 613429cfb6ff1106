import { useT } from '../../i18n/useT.ts'
import { reloadApp } from '../../services/nativeBridge.ts'
import { useIsRefused } from '../../services/refusals.ts'

export function UnreachableNotice() {
  const { t } = useT()
  const isRefused = useIsRefused()
  return (
    <div className="bm-centre bm-muted" role="status">
      <p>{t(isRefused ? 'error.notLoaded' : 'app.unreachable')}</p>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={reloadApp}>
        {t('app.unreachableReload')}
      </button>
    </div>
  )
}
