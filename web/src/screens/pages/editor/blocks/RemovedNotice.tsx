import { Undo2 } from 'lucide-react'
import { useLayoutEffect, useRef } from 'react'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { useT } from '../../../../i18n/useT.ts'

export function RemovedNotice({ onUndo }: { onUndo: () => void }) {
  const { t } = useT()
  const button = useRef<HTMLButtonElement>(null)
  // The pressed button was removed with its block, so the undo button gets the focus. Runs after every render, since
  // the next removal may reuse this element.
  useLayoutEffect(() => recoverFocus(button.current, button.current?.closest('.bm-page-blocks') ?? null))
  return (
    <div className="bm-page-removed" role="status">
      <span>{t('pages.editor.removed')}</span>
      <button ref={button} type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={onUndo}>
        <Undo2 size={16} aria-hidden /> {t('pages.editor.undo')}
      </button>
    </div>
  )
}
