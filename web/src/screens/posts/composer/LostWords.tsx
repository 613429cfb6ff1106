/*
 * Warns that written text can't be saved where it belongs, and lets the member rescue or drop it.
 * It works from the plain `text` and needs no open edit. The way to rescue it depends on
 * `canEdit`, not on `reason`: with the right to edit it becomes a new post, without it the text
 * can be copied.
 */
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LostWordsProps {
  /** Why the words can't simply be saved where they were written. */
  reason: 'gone' | 'role' | 'out' | 'failed' | 'contested'
  /**
   * Used only for copying. `onSaveAsNew` gets no arguments, so the parent must know by itself what
   * to save.
   */
  text: string
  canEdit: boolean
  onSaveAsNew: () => Promise<void>
  /**
   * Called at once on a click, without a question in between. If one is wanted, the parent has to
   * ask it.
   */
  onDiscard: () => void
  onError: (error: unknown) => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostWords({ reason, text, canEdit, onSaveAsNew, onDiscard, onError }: LostWordsProps) {
  const { t } = useT()
  return (
    <div className="bm-stack">
      <Message tone="warn">{t(`composer.lost.${reason}`)}</Message>
      <div className="bm-row">
        {canEdit ? (
          <BusyButton className="bm-btn bm-btn-primary" onClick={onSaveAsNew} onError={onError}>
            {t('composer.saveAsNew')}
          </BusyButton>
        ) : (
          <CopyButton
            className="bm-btn bm-btn-primary"
            text={text}
            label={t('error.copyWords')}
            copiedLabel={t('review.copied')}
          />
        )}
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onDiscard}>
          {t('composer.discard')}
        </button>
      </div>
    </div>
  )
}
