import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { IMPORT_SOURCES } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { oneOf } from '../../../../../shared/stored.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { helpPath } from '../../../components/ui/helpPath.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { PRODUCT_SITE } from '../../../config.ts'
import { useT } from '../../../i18n/useT.ts'
import { ApiSourcePanel } from './ApiSourcePanel.tsx'
import { ChooseFileButton } from './ChooseFileButton.tsx'
import { RecentImports } from './RecentImports.tsx'
import { sourceT } from './sourceT.ts'
import './SourceStep.css'

interface SourceStepProps {
  wsId: string
  zone: string
  /** A file is being read. */
  isReading: boolean
  onFile: (file: File) => void
  onOpen: (importId: string) => void
  onError: (error: unknown) => void
  clearError: () => void
}

/** Where the contacts come from, or an earlier import to go on with. */
export function SourceStep({ wsId, zone, isReading, onFile, onOpen, onError, clearError }: SourceStepProps) {
  const { t } = useT()
  const [query] = useSearchParams()
  const [source, setSource] = useState(() => oneOf(query.get('source'), IMPORT_SOURCES) ?? 'csv')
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
              setSource(name)
            }}
          >
            <BrandMark brand={name} size={28} />
            {t(`import.source.${name}`)}
          </button>
        ))}
      </div>
      {source === 'csv' ? (
        <FileChooser isReading={isReading} onFile={onFile} />
      ) : (
        <ApiSourcePanel
          key={source}
          wsId={wsId}
          source={source}
          onStarted={onOpen}
          onError={onError}
          clearError={clearError}
        />
      )}
      <RecentImports wsId={wsId} zone={zone} onOpen={onOpen} />
    </>
  )
}

function FileChooser({ isReading, onFile }: Pick<SourceStepProps, 'isReading' | 'onFile'>) {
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
