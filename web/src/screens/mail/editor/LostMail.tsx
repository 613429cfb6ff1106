import { useNavigate } from 'react-router'
import { LostRecord } from '../../../components/editing/together/LostRecord.tsx'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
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

  async function keepAsNew() {
    writing.openText.current?.commit()
    const { name, content } = writing.latest.current
    const id = await createCampaign(wsId, content, { name })
    writing.revert()
    if (isStillHere()) navigate(`/w/${wsId}/mail/${id}`, { replace: true })
  }

  return (
    <LostRecord
      reason={t(`newMail.lost.${reason}`)}
      discardLabel={t('newMail.discard')}
      onDiscard={writing.revert}
    >
      {reason !== 'role' && (
        <BusyButton className="bm-btn bm-btn-primary bm-btn-small" onClick={keepAsNew} onError={onError}>
          {t('newMail.keepAsNew')}
        </BusyButton>
      )}
    </LostRecord>
  )
}
