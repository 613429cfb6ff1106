/*
 * Asks for a reason code and an optional note, then takes one page down. The inputs live in local
 * state and are sent together when the operator confirms. `attempt` wraps the request and supplies
 * the error shown below the form. After a success the dialog reports to its parent, which decides
 * what to close and load again.
 */
import { useState } from 'react'
import type { PublishedPageListing } from '../../../../../shared/admin/pageModeration.ts'
import {
  MAX_TAKEDOWN_NOTE_LENGTH,
  type TakedownCode,
  takedownCodes,
} from '../../../../../shared/pages/takedown.ts'
import { TAKEDOWN_REASONS } from '../../../../../shared/pages/takedownReasons.ts'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { adminTakeDownPage } from '../../../data/admin/operations.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'

/** Only the automatic link check sets `link_flagged`, so operators can't choose it. */
const SELECTABLE_CODES = takedownCodes.filter((code) => code !== 'link_flagged')

interface TakeDownDialogProps {
  page: PublishedPageListing
  onClose: () => void
  /**
   * Runs only after the request has succeeded. The dialog does not call `onClose` in that case, so
   * the parent has to close it here.
   */
  onTakenDown: () => void
}

export function TakeDownDialog({ page, onClose, onTakenDown }: TakeDownDialogProps) {
  const { t } = useT()
  const { key, url } = page
  // The initial code has to be one of `SELECTABLE_CODES`; otherwise the state would hold a value
  // for which the list has no option.
  const [code, setCode] = useState<TakedownCode>('phishing')
  const [reason, setReason] = useState('')
  const { error, attempt } = useAttempt()

  const takeDown = () =>
    attempt(async () => {
      // If this rejects, `onTakenDown` is skipped, so the dialog stays open with the code and the
      // note as entered.
      await adminTakeDownPage({ key, down: true, code, reason })
      onTakenDown()
    })

  return (
    <Dialog
      title={t('pages.admin.takeDown')}
      onClose={onClose}
      action={
        <BusyButton className="bm-btn bm-btn-danger" onClick={takeDown}>
          {t('pages.admin.takeDown')}
        </BusyButton>
      }
    >
      <div className="bm-stack">
        <p className="bm-desk-words">{t('pages.admin.confirm', { url: url || key })}</p>
        <Field label={t('pages.admin.code')}>
          <select value={code} onChange={({ target }) => setCode(target.value as TakedownCode)}>
            {SELECTABLE_CODES.map((one) => (
              <option key={one} value={one}>
                {TAKEDOWN_REASONS[intlLocale()][one]}
              </option>
            ))}
          </select>
        </Field>
        <Field label={t('pages.admin.reason')}>
          <textarea
            rows={3}
            maxLength={MAX_TAKEDOWN_NOTE_LENGTH}
            value={reason}
            onChange={({ target }) => setReason(target.value)}
          />
        </Field>
        <p className="bm-small bm-muted">{t('pages.admin.ownerEmail')}</p>
        {error && <Message tone="danger">{error}</Message>}
      </div>
    </Dialog>
  )
}
