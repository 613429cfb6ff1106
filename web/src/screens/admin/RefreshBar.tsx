import { RefreshCw } from 'lucide-react'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useT } from '../../i18n/useT.ts'

interface RefreshBarProps {
  busy: boolean
  reload: () => void
  error: string
}

/** Loads a tab once more, and tells what went wrong there. */
export function RefreshBar({ busy, reload, error }: RefreshBarProps) {
  const { t } = useT()
  return (
    <div className="bm-row">
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small"
        icon={<RefreshCw size={16} aria-hidden />}
        busy={busy}
        onClick={reload}
      >
        {t('admin.refresh')}
      </BusyButton>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
    </div>
  )
}
