import { Undo2 } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { takeLostFocus } from '../../../../components/hooks/takeLostFocus.ts'
import { useT } from '../../../../i18n/useT.ts'

/** Stands where something was taken out, which comes back with one press. */
export function RemovedNote({ onUndo }: { onUndo: () => void }) {
  const { t } = useT()
  const button = useRef<HTMLButtonElement>(null)
  // The next one takes its place, with a focus of its own to give away.
  useEffect(() => takeLostFocus(button.current, button.current?.closest('.bm-page-blocks') ?? null))
  return (
    <div className="bm-page-removed" role="status">
      <span>{t('pages.editor.removed')}</span>
      <button ref={button} type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={onUndo}>
        <Undo2 size={16} aria-hidden /> {t('pages.editor.undo')}
      </button>
    </div>
  )
}
