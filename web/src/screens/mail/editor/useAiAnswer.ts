/*
 * Applies an e-mail that the AI has written and can take that one change back later. `applyAnswer`
 * stores the content before and after the change together with the history count, and `undoAnswer`
 * compares the count to choose between a plain undo and a merge.
 */
import { useRef } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { mergeMail } from '../../../components/mail/merging/mergeMail.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import type { useMailActions } from './useMailActions.ts'
import type { useMailHistory } from './useMailHistory.ts'

export function useAiAnswer(
  history: ReturnType<typeof useMailHistory>,
  { editingId, applyContent }: Pick<ReturnType<typeof useMailActions>, 'editingId' | 'applyContent'>,
  readNewest: () => MailDocument,
) {
  const { t } = useT()
  const answer = useRef<{ before: MailDocument; after: MailDocument; count: number }>(null)

  return {
    applyAnswer(value: MailDocument) {
      const before = readNewest()
      // While the member edits a text, `applyContent` isn't used, because it would close that text.
      if (editingId) history.commitContent(() => normalizeMail(value))
      else applyContent(value)
      answer.current = { before, after: readNewest(), count: history.count() }
    },
    /** Undoes the AI's last change of the e-mail, but keeps later changes. */
    undoAnswer() {
      if (!answer.current) return
      const { before, after, count } = answer.current
      const now = readNewest()
      // An unchanged count means that the answer is still the newest step, so a plain undo takes
      // back exactly that.
      if (history.count() === count) {
        history.undo()
        return
      }
      // A plain undo would now revert a later step. So the way from `after` back to `before` is
      // merged with what the e-mail has become.
      const { content: undone, hasConflict } = mergeMail(after, before, now, 'remote')
      history.commitContent(() => undone)
      if (hasConflict) notify({ name: t('mail.say.done'), text: t('mail.editor.ai.missed'), isSuccess: true })
    },
  }
}
