/*
 * Lets the person pick a source and shows what it needs: the file chooser for 'csv', a panel for
 * each other tool. Recent imports are listed below either of them. A chosen file goes to
 * `importFile`, while a started fetch and an earlier import both pass their id to `open`, which
 * begins the work with it. Errors go to the `attempts` that the parent hands in.
 */
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import {
  type ContactImport,
  IMPORT_SOURCES,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { oneOf } from '../../../../../shared/stored.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { helpPath } from '../../../components/ui/helpPath.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import type { Attempts } from '../../../components/ui/useAttempt.ts'
import { PRODUCT_SITE } from '../../../config.ts'
import { useFieldTargets } from '../../../data/inbox/contactImport/useFieldTargets.ts'
import { useT } from '../../../i18n/useT.ts'
import { ApiSourcePanel } from './ApiSourcePanel.tsx'
import { ChooseFileButton } from './ChooseFileButton.tsx'
import { beginWork } from './importWork.ts'
import { importFile } from './openImports.ts'
import { RecentImports } from './RecentImports.tsx'
import { sourceT } from './sourceT.ts'
import './SourceStep.css'

interface SourceStepProps {
  wsId: string
  zone: string
  imports: readonly ContactImport[]
  /** A file is being read. */
  isReading: boolean
  /**
   * `attempt` runs an action, and `fail` reports an error or clears it.
   */
  attempts: Attempts
}

/** Where the contacts come from, or an earlier import to go on with. */
export function SourceStep({ wsId, zone, imports, isReading, attempts }: SourceStepProps) {
  const { t } = useT()
  const [query] = useSearchParams()
  // The URL counts for the first render only: `?source=` with a name from `IMPORT_SOURCES`
  // preselects it, and 'csv' is the fallback. Later changes of the query leave the choice alone.
  const [source, setSource] = useState(() => oneOf(query.get('source'), IMPORT_SOURCES) ?? 'csv')
  const fields = useFieldTargets(wsId)
  const clearError = () => attempts.fail('')

  function open(importId: string) {
    // An error from the last try says nothing about the import that opens now.
    clearError()
    beginWork(wsId, { importId })
  }

  return (
    <>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would need a legend that is seen. */}
      <div role="group" aria-label={t('import.source.pick')} className="bm-import-sources">
        {IMPORT_SOURCES.map((name) => (
          <button
            key={name}
            type="button"
            className="bm-choice"
            aria-pressed={name === source}
            onClick={() => {
              clearError()
              // The source is also the panel's key, so switching from one tool to another mounts a
              // new panel, and no state of the old one is carried over.
              setSource(name)
            }}
          >
            <BrandMark brand={name} size={28} />
            {t(`import.source.${name}`)}
          </button>
        ))}
      </div>
      {source === 'csv' ? (
        <FileChooser
          isReading={isReading}
          onFile={(file) => void attempts.attempt(() => importFile(wsId, file, fields))}
        />
      ) : (
        <ApiSourcePanel
          key={source}
          wsId={wsId}
          source={source}
          onStarted={open}
          onError={attempts.fail}
          clearError={clearError}
        />
      )}
      <RecentImports imports={imports} zone={zone} onOpen={open} />
    </>
  )
}

interface FileChooserProps {
  isReading: boolean
  onFile: (file: File) => void
}

/**
 * Holds no state: the file goes up through `onFile`, and `isReading` comes back down. The limit in
 * the hint is read from `IMPORT_LIMITS`, so the two cannot drift apart, and `sourceT` writes it
 * for the locale, such as 1000 as 1,000 in English.
 */
function FileChooser({ isReading, onFile }: FileChooserProps) {
  const { t } = useT()
  return (
    <>
      <p>{t('import.file.text')}</p>
      <OutboundLink href={PRODUCT_SITE + helpPath('import-contacts')}>{t('import.file.how')}</OutboundLink>
      <ChooseFileButton isReading={isReading} onFile={onFile} />
      <p className="bm-hint">{sourceT(t, 'csv')('import.file.limits', { n: IMPORT_LIMITS.maxRows })}</p>
    </>
  )
}
