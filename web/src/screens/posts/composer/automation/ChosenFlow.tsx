/*
 * Shows the flow that is bound to a post as a row with its name and a link that opens it, plus a
 * badge when the flow is off. A flow that is gone gets only a warning with its name, because there
 * is nothing left to open. The state 'unknown' is drawn like 'on', so no warning flashes up before
 * the flows have loaded.
 */
import { Link } from 'react-router'
import { Message } from '../../../../components/ui/Message.tsx'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../../i18n/useT.ts'

interface ChosenFlowProps {
  wsId: string
  id: string
  name: string
  state: 'on' | 'off' | 'gone' | 'unknown'
}

export function ChosenFlow({ wsId, id, name, state }: ChosenFlowProps) {
  const { t } = useT()
  if (state === 'gone') {
    return <Message tone="warn">{formatNameAndValue(name, t('flows.err.notFound'))}</Message>
  }
  return (
    <div className="bm-row">
      <span>{t('composer.automation.bound', { name })}</span>
      {state === 'off' && <span className="bm-badge bm-badge-warn">{t('flows.off')}</span>}
      <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${wsId}/flows/${id}`}>
        {t('composer.automation.open')}
      </Link>
    </div>
  )
}
