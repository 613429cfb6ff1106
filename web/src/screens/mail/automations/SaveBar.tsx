import { useEffect, useLayoutEffect, useRef } from 'react'
import { SavedBadge } from '../../../components/forms/SavedBadge.tsx'
import { UnsavedHint } from '../../../components/forms/UnsavedHint.tsx'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { useTemporaryFlag } from '../../../components/hooks/useTemporaryFlag.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { SequenceEdit } from './useSequenceEdit.ts'

interface SaveBarProps extends Attempts {
  edit: SequenceEdit
}

export function SaveBar({ edit, error, fail, attempt }: SaveBarProps) {
  const { t } = useT()
  const { hasChanges, save, undo } = edit
  const [isSaved, showSaved] = useTemporaryFlag(2000)

  // Clears the error once the changes are saved after all, or discarded.
  const latestFail = useRef(fail)
  useLayoutEffect(() => {
    latestFail.current = fail
  })
  useEffect(() => {
    if (!hasChanges) latestFail.current(null)
  }, [hasChanges])

  async function saveAndConfirm() {
    if (await save()) showSaved()
  }

  return (
    <footer ref={reserveBarSpace} className="bm-seq-foot">
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton
        className="bm-btn bm-btn-primary"
        disabled={!hasChanges}
        onClick={() => attempt(saveAndConfirm)}
      >
        {t('seq.editor.save')}
      </BusyButton>
      {hasChanges ? (
        <UnsavedHint text={t('seq.editor.unsaved')} onUndo={undo} />
      ) : (
        <SavedBadge isShown={isSaved} />
      )}
    </footer>
  )
}
