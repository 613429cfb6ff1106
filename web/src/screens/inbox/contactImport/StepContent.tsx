/*
 * Renders the wizard step that belongs to `position`, from fetching and matching through consent
 * to progress and result. It decides nothing about the order: actions change the session or the
 * import record, the wizard derives a new position from them, and this component renders again.
 * Errors go to the shared `attempts`, which the wizard shows above the steps.
 */
import { ArrowLeft } from 'lucide-react'
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { submitContactImport } from '../../../data/inbox/contactImport/imports.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { ConsentStep } from './consent/ConsentStep.tsx'
import { ImportName } from './ImportName.tsx'
import { ImportProgress } from './ImportProgress.tsx'
import { cancelImport } from './importActions.ts'
import { getImportSession, type ImportSession } from './importSession.ts'
import { MatchingStep } from './MatchingStep.tsx'
import { ImportResultPanel } from './result/ImportResultPanel.tsx'
import { sourceT } from './sourceT.ts'
import type { WizardPosition } from './wizardPosition.ts'

interface StepContentProps {
  wsId: string
  imp: ContactImport
  session: ImportSession
  position: WizardPosition
  attempts: Attempts
}

export function StepContent(props: StepContentProps) {
  const { wsId, imp, session, position, attempts } = props
  const { t } = useT()
  // Shared by the steps before submission. 'run' and the result leave it out.
  const cancelButton = (
    <BusyButton onClick={() => attempts.attempt(() => cancelImport(wsId))}>{t('import.cancel')}</BusyButton>
  )
  switch (position) {
    case 'fetch':
      return (
        <>
          <p role="status">{sourceT(t, imp.source)('import.api.fetching', { n: imp.fetch.rows ?? 0 })}</p>
          <p className="bm-secondary">{t('import.api.fetchingHint')}</p>
          {cancelButton}
        </>
      )
    case 'map':
      return (
        <>
          <MatchingStep {...{ wsId, imp, session, attempts }} />
          {cancelButton}
        </>
      )
    case 'consent':
      return (
        <>
          <ImportName imp={imp} />
          <Questions {...props} />
          <div className="bm-row">
            {session.localCopy && (
              <button
                type="button"
                className="bm-btn bm-btn-secondary"
                onClick={() => session.change({ check: undefined })}
              >
                <ArrowLeft size={18} aria-hidden /> {t('import.step.map')}
              </button>
            )}
            {cancelButton}
          </div>
        </>
      )
    case 'run':
      return <ImportProgress imp={imp} />
    // Meant for 'result'. The wizard does not render this component at 'file', which would end up
    // here too.
    default:
      return (
        <ImportResultPanel
          wsId={wsId}
          imp={imp}
          rows={session.localCopy?.rows}
          onAnother={session.close}
          onError={attempts.fail}
        />
      )
  }
}

function Questions({ wsId, imp, session, attempts }: StepContentProps) {
  const { isOwner } = useWorkspace()
  // `onError` may run long after this render. Every change replaces the session object, so it
  // looks up the current session for `isSubmitted` instead of using this one, while `signal` stays
  // the same across changes.
  const { check, answers, signal, change } = session
  // A check made in this session takes precedence. Without one, for example when a draft is opened
  // from the recent imports, the counts and the sample rows come from the record.
  const counts = check?.counts ?? imp.counts
  // Nothing is asked until the counts are known.
  if (!counts) return null
  return (
    <ConsentStep
      wsId={wsId}
      source={imp.source ?? 'csv'}
      counts={counts}
      spotRows={check?.spotCheck ?? imp.spotCheck.rows}
      isOwner={isOwner}
      answers={answers}
      setAnswers={(answers) => change({ answers })}
      onSubmit={async (basis) => {
        // Otherwise the message of a failed try would stay on screen during the next one.
        attempts.fail('')
        // A rejection is not caught here but passed on to the caller.
        await runUninterrupted(() => submitContactImport({ wsId, importId: imp.id, ...basis }))
      }}
      // Shows no error if the import was cancelled or submitted meanwhile.
      onError={(failure) => signal.aborted || getImportSession(wsId)?.isSubmitted || attempts.fail(failure)}
    />
  )
}
