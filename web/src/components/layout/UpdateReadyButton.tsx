/*
 * Offers to apply a waiting update of the app, and takes no room while there is none.
 */
import { RefreshCw } from 'lucide-react'
import { useT } from '../../i18n/useT.ts'
import { usePendingUpdate } from '../../services/pendingUpdate.ts'
import { BusyButton } from '../ui/BusyButton.tsx'

export function UpdateReadyButton() {
  const { t } = useT()
  // The hook returns the function that applies the update, so its absence also means that nothing
  // waits.
  const applyUpdate = usePendingUpdate()
  if (!applyUpdate) return null
  return (
    <div className="bm-update" role="status">
      <small>{t('app.updateReady')}</small>
      <BusyButton
        className="bm-btn bm-btn-primary bm-btn-small bm-btn-wide"
        icon={<RefreshCw size={14} aria-hidden />}
        onClick={() => applyUpdate()}
        onError={() => {}}
      >
        {t('app.updateNow')}
      </BusyButton>
    </div>
  )
}
