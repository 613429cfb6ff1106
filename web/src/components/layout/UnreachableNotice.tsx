/*
 * Tells that the app cannot be reached and offers a button that reloads it through the native
 * bridge.
 */
import { useT } from '../../i18n/useT.ts'
import { reloadApp } from '../../services/nativeBridge.ts'

export function UnreachableNotice() {
  const { t } = useT()
  return (
    <div className="bm-centre bm-muted" role="status">
      <p>{t('app.unreachable')}</p>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={reloadApp}>
        {t('app.unreachableReload')}
      </button>
    </div>
  )
}
