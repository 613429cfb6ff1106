/*
 * Puts a refresh button and the latest error side by side for the admin tabs. It holds no state:
 * the tab passes in `busy`, `reload` and `error`, which it gets from `useAdminLoad`.
 */
import { RefreshCw } from 'lucide-react'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { useT } from '../../i18n/useT.ts'
import { DeskError } from './DeskError.tsx'

interface RefreshBarProps {
  busy: boolean
  reload: () => void
  error: string
}

export function RefreshBar({ busy, reload, error }: RefreshBarProps) {
  const { t } = useT()
  return (
    <>
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small bm-desk-refresh"
        icon={<RefreshCw size={16} aria-hidden />}
        busy={busy}
        onClick={reload}
      >
        {t('admin.refresh')}
      </BusyButton>
      <DeskError error={error} />
    </>
  )
}
