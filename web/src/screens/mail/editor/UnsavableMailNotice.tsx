/*
 * Tells that an e-mail can't be saved, and offers to discard the changes or to keep them as a new
 * e-mail. For the latter, `useSaveAsNew` supplies the edit and an id, and gets back the path of
 * the new e-mail.
 */
import { CannotSaveNotice } from '../../../components/editing/CannotSaveNotice.tsx'
import type { CannotSaveReason } from '../../../components/editing/useCannotSaveReason.ts'
import { useSaveAsNew } from '../../../components/editing/useSaveAsNew.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { saveAsNewCampaign } from '../../../data/mail/campaigns.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MailWriting } from './useMailWriting.ts'

interface UnsavableMailNoticeProps {
  wsId: string
  /**
   * Picks the message. For `role`, there is no offer to keep a new e-mail.
   */
  reason: CannotSaveReason
  writing: MailWriting
  onError: (error: unknown) => void
}

export function UnsavableMailNotice({ wsId, reason, writing, onError }: UnsavableMailNoticeProps) {
  const { t } = useT()
  // The callback commits the text of a field that is still open. If none is open, it does nothing.
  const saveAsNew = useSaveAsNew(writing, () => writing.openText.current?.commit())
  const handleSaveAsNew = () =>
    saveAsNew(async (edit, newId) => {
      // Awaited first, so a failed save rejects and no path to the new e-mail is returned.
      await saveAsNewCampaign(wsId, newId, edit)
      return `/w/${wsId}/mail/${newId}`
    })

  return (
    <CannotSaveNotice
      reason={t(`mail.editor.lost.${reason}`)}
      writing={writing}
      discardLabel={t('mail.editor.discard')}
    >
      {reason !== 'role' && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={handleSaveAsNew}
          onError={onError}
        >
          {t('mail.editor.keepAsNew')}
        </BusyButton>
      )}
    </CannotSaveNotice>
  )
}
