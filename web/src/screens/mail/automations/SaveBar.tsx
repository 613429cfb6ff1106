/*
 * Forms the editor's footer, with the save button, the error and either an undo hint or a short
 * confirmation. The edit state and `attempt` come from the editor, so saves started elsewhere also
 * disable the button here.
 */
import { SavedBadge } from '../../../components/forms/SavedBadge.tsx'
import { UnsavedHint } from '../../../components/forms/UnsavedHint.tsx'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { useTemporaryFlag } from '../../../components/hooks/useTemporaryFlag.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { SequenceEdit } from './useSequenceEdit.ts'

interface SaveBarProps extends Pick<Attempts, 'error' | 'attempt'> {
  edit: SequenceEdit
}

export function SaveBar({ edit, error, attempt }: SaveBarProps) {
  const { t } = useT()
  const { hasChanges, isSaving, save, undo } = edit
  // The confirmation stays for 2000 ms, but is rendered only while there are no unsaved changes.
  const [isSaved, showSaved] = useTemporaryFlag(2000)

  // If `save` rejects, `showSaved` is not reached and the error goes on to `attempt`, which puts
  // it into `error`.
  async function saveAndConfirm() {
    await save()
    showSaved()
  }

  return (
    <footer ref={reserveBarSpace} className="bm-seq-foot">
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton
        className="bm-btn bm-btn-primary"
        disabled={!hasChanges || isSaving}
        onClick={() => attempt(saveAndConfirm)}
      >
        {t('seq.editor.save')}
      </BusyButton>
      {hasChanges ? (
        // `attempt` also clears the error.
        <UnsavedHint text={t('seq.editor.unsaved')} onUndo={() => attempt(undo)} />
      ) : (
        <SavedBadge isShown={isSaved} />
      )}
    </footer>
  )
}
