import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LostWordsProps {
  /** Why the words can't simply be saved where they were written. */
  reason: 'gone' | 'out' | 'failed' | 'contested'
  canEdit: boolean
  onSaveAsNew: () => Promise<void>
  onDiscard: () => void
  onError: (error: unknown) => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostWords({ reason, canEdit, onSaveAsNew, onDiscard, onError }: LostWordsProps) {
  const { t } = useT()
  return (
    <div className="bm-stack">
      <Message tone="warn">{t(`composer.lost.${reason}`)}</Message>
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
