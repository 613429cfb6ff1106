/*
 * Shows how an import ended, in two forms: ImportDone takes the result of a run that has just
 * ended, ImportSummary the stored record of an earlier one. Both add created and merged contacts
 * into one number, link to the contacts and leave the failures to NotSaved.
 */
import { Link } from 'react-router'
import type { MailchimpImport, MailchimpImportResult } from '../../../../../shared/apps/mailchimp.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface ImportDoneProps {
  wsId: string
  result: MailchimpImportResult
  onClose: () => void
}

export function ImportDone({ wsId, result, onClose }: ImportDoneProps) {
  const { t } = useT()
  // With 40 created, 10 merged and 3 failed contacts, 50 are reported as moved and the 3 get their
  // own line.
  const moved = result.created + result.merged
  return (
    <>
      <div role="status" className="bm-mailchimp-done">
        <RuvoFace size={44} mood="done" animate />
        <div>
          <h4>{t('integrations.mcImport.doneTitle')}</h4>
          <p>{countText(t, 'integrations.mcImport.done', moved, { moved, consents: result.consents })}</p>
          <NotSaved n={result.failed} />
        </div>
      </div>
      <div className="bm-row">
        <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/contacts`}>
          {t('integrations.mcImport.seeContacts')}
        </Link>
        <BusyButton onClick={onClose}>{t('integrations.mcImport.close')}</BusyButton>
      </div>
    </>
  )
}

interface ImportSummaryProps {
  wsId: string
  run: MailchimpImport
  tz: string
  onImportAgain: () => void
}

export function ImportSummary({ wsId, run, tz, onImportAgain }: ImportSummaryProps) {
  const { t } = useT()
  // A record may lack its result. The zeros keep the sum below a number, and NotSaved then shows
  // nothing.
  const { created = 0, merged = 0, failed = 0 } = run.result ?? {}
  // Without an end time, the start time is shown.
  const when = formatDateTime(run.finishedAt ?? run.startedAt, tz)
  return (
    <>
      <div role="status" className="bm-mailchimp-summary">
        <p>
          <strong>{countText(t, 'integrations.mcImport.movedTitle', created + merged, { when })}</strong>
        </p>
        <NotSaved n={failed} />
        <p className="bm-secondary">{t('integrations.mcImport.movedText')}</p>
      </div>
      <div className="bm-row">
        <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/contacts`}>
          {t('integrations.mcImport.seeContacts')}
        </Link>
        <BusyButton onClick={onImportAgain}>{t('integrations.mcImport.getChanges')}</BusyButton>
      </div>
    </>
  )
}

function NotSaved({ n }: { n: number }) {
  const { t } = useT()
  // For zero this returns `false`, which React renders as nothing, so callers needn't check the
  // number themselves.
  return n > 0 && <p className="bm-hint-error">{countText(t, 'integrations.mcImport.failed', n)}</p>
}
