/*
 * Asks for consent before an import: the button stays disabled until the box is ticked, and its
 * text contains the number of contacts.
 */
import { useState } from 'react'
import { Check } from '../../../components/forms/Check.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'

interface ConfirmImportProps {
  contactCount: number
  onImport: () => unknown
}

export function ConfirmImport({ contactCount, onImport }: ConfirmImportProps) {
  const { t } = useT()
  // Starts unticked on each mount, so the box must be ticked again after ImportSteps has removed
  // this step.
  const [isConfirmed, setIsConfirmed] = useState(false)
  return (
    <>
      <Check checked={isConfirmed} onChange={setIsConfirmed}>
        {t('integrations.mcImport.confirm')}
      </Check>
      <p className="bm-hint">{t('integrations.mcImport.how')}</p>
      <BusyButton className="bm-btn bm-btn-primary" disabled={!isConfirmed} onClick={onImport}>
        {countText(t, 'integrations.mcImport.run', contactCount)}
      </BusyButton>
    </>
  )
}
