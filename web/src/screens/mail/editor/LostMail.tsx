import { useEffect, useRef } from 'react'
import { useNavigate } from 'react-router'
import { takeLostFocus } from '../../../components/hooks/takeLostFocus.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { createCampaign } from '../../../data/mail/campaigns.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MailWriting } from './useMailEdit.ts'

interface LostMailProps {
  wsId: string
  /** Why the words can't be saved where they were written. */
  reason: 'gone' | 'role' | 'locked' | 'contested'
  writing: MailWriting
  onError: (error: unknown) => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostMail({ wsId, reason, writing, onError }: LostMailProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const choices = useRef<HTMLDivElement>(null)
  // It closes the dialog that somebody was about to send it in.
  useEffect(() => takeLostFocus(choices.current, document.body), [])

  async function keepAsNew() {
    writing.openText.current?.commit()
    const { name, content } = writing.latest.current
    const id = await createCampaign(wsId, content, { name })
    writing.revert()
    if (isStillHere()) navigate(`/w/${wsId}/mail/${id}`, { replace: true })
  }

  return (
    <div ref={choices} className="bm-mail-lost" tabIndex={-1}>
      <Message tone="warn">{t(`newMail.lost.${reason}`)}</Message>
      <div className="bm-row">
        {reason !== 'role' && (
          <BusyButton className="bm-btn bm-btn-primary bm-btn-small" onClick={keepAsNew} onError={onError}>
            {t('newMail.keepAsNew')}
          </BusyButton>
        )}
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={writing.revert}>
          {t('newMail.discard')}
        </button>
      </div>
    </div>
  )
}
