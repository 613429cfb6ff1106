/*
 * Shows a contact import as four steps, driven by two things: the work that this page holds, and
 * the import's record, which is looked up with the work's import id. `wizardPosition` turns the
 * record's status and the work into one position, and that position alone decides which step is
 * active. The steps act by beginning, changing or closing the work, or by calls such as the
 * submit. Their errors meet in one message above the steps.
 */
import { useEffect, useEffectEvent, useMemo } from 'react'
import type { ImportStatus } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { customFieldTargets } from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { submitContactImport, useImportDoc } from '../../../data/inbox/contactImport/imports.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { useT } from '../../../i18n/useT.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import { ConsentStep } from './consent/ConsentStep.tsx'
import { ImportProgress } from './ImportProgress.tsx'
import { beginWork, type ImportWork, useImportWork } from './importWork.ts'
import { MatchingStep } from './MatchingStep.tsx'
import { cancelImport, importFile } from './openImports.ts'
import { ImportResultPanel } from './result/ImportResultPanel.tsx'
import { SourceStep } from './SourceStep.tsx'
import { sourceT } from './sourceT.ts'
import { WizardStep } from './WizardStep.tsx'
import { wizardPosition } from './wizardPosition.ts'

interface ImportWizardProps {
  wsId: string
  zone: string
}

/**
 * The import's progress is not in this component's own state: `wsId` finds the work again, which
 * `beginWork` can also change from outside.
 */
export function ImportWizard({ wsId, zone }: ImportWizardProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { error, fail, attempt } = useAttempt()
  const { items: definitions } = useFieldDefs(wsId)
  // Memoised, so that `fields` stays the same array until the definitions change.
  const fields = useMemo(() => customFieldTargets(definitions), [definitions])
  const work = useImportWork(wsId)
  const imp = useImportDoc(wsId, work?.importId ?? '')
  const position = wizardPosition(imp?.status, work)
  // Joined into a string because `WizardStep` compares it with the last one by `===`, which a new
  // array would never pass. For example, position 'map' with nothing being read and a local copy
  // gives 'map,,true'. A change within the active step lets its title take a lost focus.
  const stage = [position, work?.reading, Boolean(work?.local)].join()
  const text = sourceT(t, imp?.source)
  const clearError = () => fail('')
  useLettingGo(work, imp?.status)

  const check = work?.check
  // A check made on this page goes first. The record's counts serve when there is none, as after
  // work was begun with just an import id.
  const counts = check?.counts ?? imp?.counts
  // Used while fetching, matching and asking for consent. `WizardStep` renders the content of the
  // active step only, so one of them is seen at a time.
  const cancelButton = (
    <BusyButton onClick={() => attempt(() => cancelImport(wsId))}>{t('import.cancel')}</BusyButton>
  )
  return (
    <>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <WizardStep
        stage={stage}
        n={1}
        title={t('import.step.source')}
        active={position === 'file' || position === 'fetch'}
      >
        {imp && position === 'fetch' ? (
          <>
            <p role="status">{text('import.api.fetching', { n: imp.fetch.rows ?? 0 })}</p>
            <p className="bm-secondary">{t('import.api.fetchingHint')}</p>
            {cancelButton}
          </>
        ) : (
          <SourceStep
            wsId={wsId}
            zone={zone}
            isReading={work?.reading === 'now'}
            onFile={(file) => void attempt(() => importFile(wsId, file, fields))}
            onOpen={(importId) => {
              // The message belongs to what was tried before, not to the import that opens now.
              clearError()
              beginWork(wsId, { importId })
            }}
            onError={fail}
            clearError={clearError}
          />
        )}
      </WizardStep>
      <WizardStep stage={stage} n={2} title={t('import.step.map')} active={position === 'map'}>
        {imp && work && (
          <MatchingStep wsId={wsId} imp={imp} work={work} fields={fields} attempt={attempt} onError={fail} />
        )}
        {cancelButton}
      </WizardStep>
      <WizardStep stage={stage} n={3} title={t('import.step.consent')} active={position === 'consent'}>
        {imp && counts && (
          <ConsentStep
            key={imp.id}
            wsId={wsId}
            importId={imp.id}
            source={imp.source ?? 'csv'}
            counts={counts}
            spotRows={check?.spotCheck ?? imp.spotCheck.rows}
            isOwner={isOwner}
            onSubmit={async (basis) => {
              // An error from an earlier try goes first. If this submit fails, the rejection is
              // not caught here but reaches the caller of `onSubmit`.
              clearError()
              await undisturbed(() => submitContactImport({ wsId, importId: imp.id, ...basis }))
            }}
            onError={fail}
          />
        )}
        <div className="bm-row">
          {work?.local && (
            <button
              type="button"
              className="bm-btn bm-btn-secondary"
              onClick={() => work.change({ check: undefined })}
            >
              {t('import.step.map')}
            </button>
          )}
          {cancelButton}
        </div>
      </WizardStep>
      <WizardStep
        stage={stage}
        n={4}
        title={t('import.step.run')}
        active={position === 'run' || position === 'result'}
      >
        {imp && position === 'run' && <ImportProgress imp={imp} />}
        {imp && position === 'result' && (
          <ImportResultPanel
            wsId={wsId}
            imp={imp}
            local={work?.local}
            onAnother={() => {
              clearError()
              work?.close()
            }}
            onError={fail}
          />
        )}
      </WizardStep>
    </>
  )
}

/** What this page holds goes when nobody needs it: with an import that was given up, or written, and left. */
function useLettingGo(work: ImportWork | undefined, status: ImportStatus | undefined) {
  // These two let go at once. An import that was written keeps its work until the page is left, so
  // that the result can still use the local copy.
  const isGivenUp = status === 'cancelled' || status === 'expired'
  useEffect(() => {
    if (isGivenUp) work?.close()
  }, [isGivenUp, work])

  // The cleanup below is created once, on mount. The effect event lets it see the latest status
  // and work instead of those of the first render.
  const leave = useEffectEvent(() => {
    // At an earlier position the work stays open, so that leaving the page does not end an import
    // that is still being prepared.
    if (['run', 'result'].includes(wizardPosition(status, work))) work?.close()
  })
  // No dependencies, so that this runs on unmount and not after each change of status.
  useEffect(() => () => leave(), [])
}
