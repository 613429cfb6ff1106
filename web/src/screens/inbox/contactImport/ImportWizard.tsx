import { useEffect, useEffectEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import {
  type ContactImport,
  IMPORT_SOURCES,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useImportDoc, useRecentImports } from '../../../data/inbox/contactImport/imports.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { hasUnsavedWork, type ImportSession, startImportSession, useImportSession } from './importSession.ts'
import { SourceStep } from './SourceStep.tsx'
import { StepContent } from './StepContent.tsx'
import { useFileDrop } from './useFileDrop.ts'
import { WizardStep } from './WizardStep.tsx'
import { type WizardPosition, wizardPosition } from './wizardPosition.ts'

const STEPS: { title: MessageKey; positions: WizardPosition[] }[] = [
  { title: 'import.step.source', positions: ['file', 'fetch'] },
  { title: 'import.step.map', positions: ['map'] },
  { title: 'import.step.consent', positions: ['consent'] },
  { title: 'import.step.run', positions: ['run', 'result'] },
]

interface ImportWizardProps {
  wsId: string
  zone: string
}

export function ImportWizard({ wsId, zone }: ImportWizardProps) {
  const { t } = useT()
  const attempts = useAttempt()
  const session = useImportSession(wsId)
  const imports = useRecentImports(wsId)
  const importId = session?.importId ?? ''
  // The list of recent imports may have the record before `useImportDoc` has loaded it.
  const imp = useImportDoc(wsId, importId) ?? imports.find(({ id }) => id === importId)
  const endReason = useCloseEndedImport(session, imp)
  // In every step, a dropped file must not replace the app in the browser.
  useFileDrop()

  const [query] = useSearchParams()
  const [linkedSource] = useState(() => parseOption(query.get('source'), IMPORT_SOURCES))
  const [source, setSource] = useState(linkedSource ?? 'csv')
  // An import that is already open is hidden if `?source=` in the URL names another source. Its session is recognised
  // by its `signal`, because every change replaces the session object.
  const [signalSetAside, setSignalSetAside] = useState(linkedSource && session?.signal)
  const isSetAside =
    session !== undefined && session.signal === signalSetAside && imp?.source !== linkedSource
  const position = isSetAside ? 'file' : wizardPosition(imp?.status, session)

  // An error may be shown although the request succeeded and only its answer was lost. So clear it when the wizard
  // moves on.
  const clearError = useEffectEvent((_: WizardPosition) => attempts.fail(''))
  useEffect(() => clearError(position), [position])

  function open(id: string) {
    attempts.fail('')
    if (id === importId) setSignalSetAside(undefined)
    else startImportSession(wsId, { importId: id })
  }

  return (
    <>
      {attempts.error && (
        <Message tone="danger" reveal>
          {attempts.error}
        </Message>
      )}
      <div className="bm-wizard">
        {STEPS.map(({ title, positions }, index) => (
          <WizardStep
            key={title}
            n={index + 1}
            title={t(title)}
            active={positions.includes(position)}
            stage={[position, session?.reading, Boolean(session?.localCopy)].join()}
          >
            {imp && session && position !== 'file' ? (
              <StepContent {...{ wsId, imp, session, position, attempts }} />
            ) : (
              <>
                {endReason && <Message tone="accent">{t(`import.givenUp.${endReason}`)}</Message>}
                <SourceStep
                  {...{ wsId, zone, imports, source, attempts }}
                  setSource={setSource}
                  importSetAside={isSetAside && hasUnsavedWork(session) ? imp : undefined}
                  isReading={!isSetAside && session?.reading === 'now'}
                  onOpen={open}
                />
              </>
            )}
          </WizardStep>
        ))}
      </div>
    </>
  )
}

/**
 * Closes the session when the import is cancelled or expires, or when the member leaves the screen after the import was
 * submitted. Returns `cancelled` or `expired`, but undefined if this member cancelled the import.
 */
function useCloseEndedImport(
  session: ImportSession | undefined,
  { status, cancelledBy }: Partial<ContactImport> = {},
) {
  const uid = useAuth().user?.uid
  const [endReason, setEndReason] = useState<'cancelled' | 'expired'>()
  const end = status === 'cancelled' || status === 'expired' ? status : undefined
  const isCancelledByMe = cancelledBy === uid
  useEffect(() => {
    if (!session) return
    setEndReason(isCancelledByMe ? undefined : end)
    if (end) session.close()
  }, [end, isCancelledByMe, session])

  const isSubmitted = ['run', 'result'].includes(wizardPosition(status, session))
  const change = session?.change
  useEffect(() => {
    if (isSubmitted) change?.({ isSubmitted })
  }, [isSubmitted, change])

  const leave = useEffectEvent(() => {
    if (isSubmitted) session?.close()
  })
  useEffect(() => () => leave(), [])
  return endReason
}
