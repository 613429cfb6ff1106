/*
 * Lets the member pick where the contacts come from, then shows the file chooser or the panel for
 * that source, with the recent imports below. A chosen file goes through `onImportFileChosen`,
 * while the banner, the API panel and the recent imports all lead to `onOpen`. The step keeps no
 * state of its own: the source and the error belong to the wizard, which passes them in.
 */
import {
  type ContactImport,
  IMPORT_SOURCES,
  type ImportSourceName,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { HelpLink } from '../../../components/ui/HelpLink.tsx'
import { useT } from '../../../i18n/useT.ts'
import { ApiSourcePanel } from './ApiSourcePanel.tsx'
import { ChooseFileButton } from './ChooseFileButton.tsx'
import { onImportFileChosen } from './importActions.ts'
import { importLabel, RecentImports } from './RecentImports.tsx'
import { sourceT } from './sourceT.ts'
import './SourceStep.css'

interface SourceStepProps {
  wsId: string
  zone: string
  imports: readonly ContactImport[]
  /**
   * Held by the wizard because this step unmounts while an import is open, and the choice must
   * still be there afterwards.
   */
  source: ImportSourceName
  setSource: (source: ImportSourceName) => void
  /**
   * The open import with unsaved work that is hidden because the link named another source. The
   * banner is the way back to it.
   */
  importSetAside?: ContactImport
  /**
   * The wizard passes false for an import that is set aside, even if its file is still being read,
   * so the chooser stays usable.
   */
  isReading: boolean
  attempts: Attempts
  onOpen: (importId: string) => void
}

export function SourceStep(props: SourceStepProps) {
  const { wsId, zone, imports, source, setSource, importSetAside, isReading, attempts, onOpen } = props
  const { t } = useT()
  // An empty message means no error, as the wizard renders only a non-empty one.
  const clearError = () => attempts.fail('')

  return (
    <>
      {importSetAside && (
        <div className="bm-banner" role="status">
          <span>
            {t('import.waiting', {
              name: importLabel(importSetAside, sourceT(t, importSetAside.source)),
            })}
          </span>
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => onOpen(importSetAside.id)}
          >
            {t('import.list.open')}
          </button>
        </div>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the styles of a form. */}
      <div
        role="group"
        aria-label={t('import.source.pick')}
        className="bm-choices bm-choices-equal bm-import-sources"
      >
        {IMPORT_SOURCES.map((name) => (
          <button
            key={name}
            type="button"
            className="bm-choice"
            aria-pressed={name === source}
            onClick={() => {
              // A message about the previous source would be misleading next to another one.
              clearError()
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
          onFile={(file) => void attempts.attempt(() => onImportFileChosen(wsId, file))}
        />
      ) : (
        <ApiSourcePanel
          key={source}
          wsId={wsId}
          source={source}
          onStarted={onOpen}
          onError={attempts.fail}
          clearError={clearError}
        />
      )}
      <RecentImports
        imports={imports}
        zone={zone}
        onOpen={({ id, source = 'csv' }) => {
          // Selects the source as well, so that it matches the import if the member comes back to
          // this step, for example after cancelling. A record without a source counts as CSV.
          setSource(source)
          onOpen(id)
        }}
      />
    </>
  )
}

interface FileChooserProps {
  isReading: boolean
  onFile: (file: File) => void
}

/**
 * The row limit in the hint is read from `IMPORT_LIMITS`, so the text follows when that number
 * changes.
 */
function FileChooser({ isReading, onFile }: FileChooserProps) {
  const { t } = useT()
  return (
    <>
      <p>{t('import.file.text')}</p>
      <HelpLink topic="import-contacts">{t('import.file.how')}</HelpLink>
      <ChooseFileButton isReading={isReading} onFile={onFile} />
      <p className="bm-hint">{sourceT(t, 'csv')('import.file.limits', { n: IMPORT_LIMITS.maxRows })}</p>
    </>
  )
}
