/*
 * Lets the member match columns to fields once the rows are in the session, and until then shows
 * how to get them. Rows of a fetched import are loaded automatically, while a CSV without its rows
 * can only be started over. The mapping and the whole-file choice are written back through
 * `session.change`, so they are not lost when this component unmounts.
 */
import { useEffect, useEffectEvent } from 'react'
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useImportableFields } from '../../../data/inbox/contactImport/useImportableFields.ts'
import { useT } from '../../../i18n/useT.ts'
import { ImportName } from './ImportName.tsx'
import { checkImport, loadFetchedRows, mapCustomFields, uploadFile } from './importActions.ts'
import type { ImportSession } from './importSession.ts'
import { ColumnMappingStep } from './mapping/ColumnMappingStep.tsx'
import { UploadProgress } from './UploadProgress.tsx'

interface MatchingStepProps {
  wsId: string
  imp: ContactImport
  session: ImportSession
  attempts: Attempts
}

export function MatchingStep({ wsId, imp, session, attempts }: MatchingStepProps) {
  const { t } = useT()
  const { localCopy, reading, upload, mapping, wholeFile, isChecking = false, change } = session
  const fields = useImportableFields(wsId)
  const isFile = imp.source === 'csv'
  // A failed load leaves `reading` at 'failed', which keeps this false: there is no automatic
  // retry, and the member gets a button instead.
  const needsRows = !isFile && !localCopy && !reading

  const load = () => attempts.attempt(() => loadFetchedRows(wsId))
  // `load` is a new function on every render. As an effect event it stays out of the dependencies,
  // so a render alone does not start another load.
  const loadAtOnce = useEffectEvent(load)
  useEffect(() => {
    if (needsRows) void loadAtOnce()
  }, [needsRows])

  useEffect(() => {
    // Rows and fields can arrive in either order, so this runs when both are there. It is skipped
    // during a check.
    if (localCopy && fields && !isChecking) mapCustomFields(wsId, fields)
  }, [wsId, localCopy, fields, isChecking])

  if (!localCopy && isFile) {
    return (
      <button type="button" className="bm-btn bm-btn-secondary" onClick={session.close}>
        {t('import.startOver')}
      </button>
    )
  }
  if (!localCopy) {
    return reading === 'failed' ? (
      <BusyButton onClick={load}>{t('import.api.start')}</BusyButton>
    ) : (
      <Loading label={t('import.api.loading')} />
    )
  }
  return (
    <>
      <ImportName imp={imp} />
      {upload ? (
        <Upload {...{ wsId, session, attempts }} />
      ) : (
        <ColumnMappingStep
          local={localCopy}
          mapping={mapping}
          setMapping={(mapping) => change({ mapping })}
          whole={wholeFile}
          setWhole={(wholeFile) => change({ wholeFile })}
          fields={fields}
          isChecking={isChecking}
          onCheck={() => attempts.attempt(() => checkImport(wsId))}
        />
      )}
    </>
  )
}

function Upload({ wsId, session, attempts }: Omit<MatchingStepProps, 'imp'>) {
  const { t } = useT()
  const { localCopy, reading, progress = 0 } = session
  // Anything but 'failed' counts as an upload under way, at 0 percent until the first progress is
  // known.
  if (reading !== 'failed') return <UploadProgress fileName={localCopy?.name} percent={progress} />
  return (
    <>
      {/* The error itself is gone if the member left the screen and came back. */}
      {!attempts.error && <p>{t('import.file.notSent')}</p>}
      <BusyButton onClick={() => attempts.attempt(() => uploadFile(wsId))}>{t('common.tryAgain')}</BusyButton>
    </>
  )
}
