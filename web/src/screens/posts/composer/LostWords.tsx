import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LostWordsProps {
  /** The post was deleted; otherwise it went out without the last changes. */
  isGone: boolean
  canEdit: boolean
  onSaveAsNew: () => Promise<void>
  onDiscard: () => void
  onError: (error: unknown) => void
}

/** For somebody whose words can no longer be saved where they were written. */
export function LostWords({ isGone, canEdit, onSaveAsNew, onDiscard, onError }: LostWordsProps) {
  const { t } = useT()
  return (
    <div className="bm-stack">
      <Message tone="warn">{t(isGone ? 'composer.gone' : 'composer.notPublished')}</Message>
      <div className="bm-row">
        {canEdit && (
          <BusyButton className="bm-btn bm-btn-primary" onClick={onSaveAsNew} onError={onError}>
            {t('composer.saveAsNew')}
          </BusyButton>
        )}
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onDiscard}>
          {t('composer.discard')}
        </button>
      </div>
    </div>
  )
}
