import { useEffect, useEffectEvent } from 'react'
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useFieldTargets } from '../../../data/inbox/contactImport/useFieldTargets.ts'
import { useT } from '../../../i18n/useT.ts'
import { ImportName } from './ImportName.tsx'
import type { ImportWork } from './importWork.ts'
import { ColumnMappingStep } from './mapping/ColumnMappingStep.tsx'
import { checkImport, guessFields, loadRows, sendFile } from './openImports.ts'
import { UploadProgress } from './UploadProgress.tsx'

interface MatchingStepProps {
  wsId: string
  imp: ContactImport
  work: ImportWork
  attempts: Attempts
}

/** Loads the rows or uploads the file, then shows the column mapping. */
export function MatchingStep({ wsId, imp, work, attempts }: MatchingStepProps) {
  const { t } = useT()
  const { local, reading, upload, mapping, whole, answered, isChecking = false, change } = work
  const fields = useFieldTargets(wsId)
  const isFile = imp.source === 'csv'
  const needsRows = !isFile && !local && !reading

  const load = () => attempts.attempt(() => loadRows(wsId))
  const loadAtOnce = useEffectEvent(load)
  useEffect(() => {
    if (needsRows) void loadAtOnce()
  }, [needsRows])

  useEffect(() => {
    if (local && fields && !isChecking) guessFields(wsId, fields)
  }, [wsId, local, fields, isChecking])

  if (!local && isFile) {
    return (
      <button type="button" className="bm-btn bm-btn-secondary" onClick={work.close}>
        {t('import.startOver')}
      </button>
    )
  }
  if (!local) {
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
        <Upload {...{ wsId, work, attempts }} />
      ) : (
        <ColumnMappingStep
          local={local}
          mapping={mapping}
          answered={answered}
          setColumns={change}
          whole={whole}
          setWhole={(whole) => change({ whole })}
          fields={fields}
          isChecking={isChecking}
          onCheck={() => attempts.attempt(() => checkImport(wsId))}
        />
      )}
    </>
  )
}

function Upload({ wsId, work, attempts }: Omit<MatchingStepProps, 'imp'>) {
  const { t } = useT()
  const { local, reading, progress = 0 } = work
  if (reading !== 'failed') return <UploadProgress fileName={local?.name} percent={progress} />
  return (
    <>
      {/* The error itself is gone if the member left the screen and came back. */}
      {!attempts.error && <p>{t('import.file.notSent')}</p>}
      <BusyButton onClick={() => attempts.attempt(() => sendFile(wsId))}>{t('common.tryAgain')}</BusyButton>
    </>
  )
}
