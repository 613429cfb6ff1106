/*
 * Shows the button that starts a DNS check, and beside it the outcome of the last one: how many
 * required records were found, and when. These figures come from the `domain` prop and not from
 * the result of the call, so they change when new domain data is passed in.
 */
import type { DnsRecord } from '../../../../../../shared/mail/domain/domainRecords.ts'
import { zoneOf } from '../../../../../../shared/workspaces/workspaces.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { checkMailDomain } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import { formatDateTime } from '../../../../utils/time.ts'
import type { DomainPartProps } from './useDomainActions.tsx'

interface CheckRowProps extends DomainPartProps {
  required: readonly DnsRecord[]
}

export function CheckRow({ wsId, domain, required, actions }: CheckRowProps) {
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  const { status, dns, lastCheckedAt } = domain
  // Only the state 'found' counts. With three required records in the states found, wrong and
  // missing, the text gets `found` 1 and `n` 3.
  const found = required.filter(({ id }) => dns[id] === 'found').length
  return (
    <div className="bm-stack bm-card-part">
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-primary"
          onClick={() => actions.run('check', () => checkMailDomain({ wsId }))}
        >
          {t('mailDomain.check')}
        </BusyButton>
        {lastCheckedAt && (
          <div role="status" className="bm-hint">
            {required.length > 0 && <p>{t('mailDomain.progress', { found, n: required.length })}</p>}
            <p>{t('mailDomain.checked', { time: formatDateTime(lastCheckedAt, zone) })}</p>
          </div>
        )}
      </div>
      {status !== 'verified' && <p className="bm-hint">{t('mailDomain.autoCheck')}</p>}
      {actions.errorOf('check')}
    </div>
  )
}
