/*
 * Offers to remove the domain and says what happens afterwards. Both the question and the removal
 * run inside the `remove` action, so a failure in either is shown below the button.
 */
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { removeMailDomain } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm } from '../../../../services/confirm.ts'
import type { DomainPartProps } from './useDomainActions.tsx'

interface RemoveDomainRowProps extends DomainPartProps {
  /** The sender address after the removal. */
  sharedAddress: string
}

export function RemoveDomainRow({ wsId, domain, sharedAddress, actions }: RemoveDomainRowProps) {
  const { t } = useT()

  // If the user says no, the action ends without an error and nothing is removed. The call names
  // only the workspace, not the domain.
  async function remove() {
    const confirmLabel = t('mailDomain.remove')
    const message = t('mailDomain.removeConfirm', { domain: domain.display, shared: sharedAddress })
    if (await askConfirm({ message, confirmLabel, danger: true })) await removeMailDomain({ wsId })
  }

  return (
    <div className="bm-stack bm-card-part">
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small"
        onClick={() => actions.run('remove', remove)}
      >
        {t('mailDomain.remove')}
      </BusyButton>
      <p className="bm-hint">{t('mailDomain.removeAfter')}</p>
      {actions.errorOf('remove')}
    </div>
  )
}
