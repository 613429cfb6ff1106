/*
 * Offers a way out when the written words can't be saved in their e-mail: discard them, or keep
 * them as a new campaign and go there. `keepAsNew` saves until nothing newer is left, then reverts
 * the old e-mail and navigates. If the reason is "role", keeping isn't offered.
 */
import { useNavigate } from 'react-router'
import { LostRecord } from '../../../components/editing/LostRecord.tsx'
import type { LostReason } from '../../../components/editing/useLostReason.ts'
import { useSameTry } from '../../../components/hooks/useSameTry.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { keepAsCampaign } from '../../../data/mail/campaigns.ts'
import { useT } from '../../../i18n/useT.ts'
import { isSame } from '../../../utils/isSame.ts'
import type { MailWriting } from './useMailEdit.ts'

interface LostMailProps {
  wsId: string
  /** Why the words can't be saved where they were written. */
  reason: LostReason
  writing: MailWriting
  onError: (error: unknown) => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostMail({ wsId, reason, writing, onError }: LostMailProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const sameTry = useSameTry()

  function readNewest() {
    writing.openText.current?.commit()
    return writing.latest.current
  }

  async function keepAsNew() {
    const id = await sameTry(async (newId) => {
      let kept: ReturnType<typeof readNewest>
      // Somebody may write on while it is saved.
      do {
        // Saves, then compares with the newest words. If a word was added during the save, the two
        // differ and the next round saves again under the same `newId`, so no second campaign is
        // made.
        kept = readNewest()
        await keepAsCampaign(wsId, newId, kept)
      } while (!isSame(kept, readNewest()))
      return newId
    })
    // Reached only when the save succeeded. An error leaves the function earlier, so the words are
    // still here for another try.
    writing.revert()
    // Replaces the history entry, so the back button doesn't return to the lost e-mail. Somebody
    // who has already left isn't pulled to the new one.
    if (isStillHere()) navigate(`/w/${wsId}/mail/${id}`, { replace: true })
  }

  return (
    <LostRecord reason={t(`newMail.lost.${reason}`)} writing={writing} discardLabel={t('newMail.discard')}>
      {reason !== 'role' && (
        <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={keepAsNew} onError={onError}>
          {t('newMail.keepAsNew')}
        </BusyButton>
      )}
    </LostRecord>
  )
}
