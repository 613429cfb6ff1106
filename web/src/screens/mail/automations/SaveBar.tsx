import { useEffect, useLayoutEffect, useRef } from 'react'
import { SavedNote } from '../../../components/forms/SavedNote.tsx'
import { UnsavedNote } from '../../../components/forms/UnsavedNote.tsx'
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

  // Without unsaved changes, an earlier error is outdated: they were saved after all, or discarded.
  const clear = useRef(fail)
  useLayoutEffect(() => {
    clear.current = fail
  })
  useEffect(() => {
    if (!hasChanges) clear.current(null)
  }, [hasChanges])

  async function run() {
    if (await save()) showSaved()
  }

  return (
    <footer ref={reserveBarSpace} className="bm-seq-foot">
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton className="bm-btn bm-btn-primary" disabled={!hasChanges} onClick={() => attempt(run)}>
        {t('seq.editor.save')}
      </BusyButton>
      {hasChanges ? (
        <UnsavedNote text={t('seq.editor.unsaved')} onUndo={undo} />
      ) : (
        <SavedNote isShown={isSaved} />
      )}
    </footer>
  )
}
