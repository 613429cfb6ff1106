/*
 * Leads an import through four steps: choosing a file, matching its columns, consent and result.
 * The file is read in the browser and registered, and the import id that comes back goes into
 * `local`, which is where `useImportDoc` gets it from. The status of that import's record makes
 * step 2 or 4 active, while step 3 waits for the answer of `previewContactImport`. Mapping,
 * whole-file status and check are state of this component, so they are gone once it unmounts.
 */
import { useState } from 'react'
import { autoMapColumns } from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import type { WholeFileStatus } from '../../../../../shared/inbox/contactImport/importStatus.ts'
import { customFieldTargets } from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type LocalImportCopy, readImportFile } from '../../../data/inbox/contactImport/importRows.ts'
import {
  type ImportCheck,
  previewContactImport,
  startContactImport,
  submitContactImport,
  useImportDoc,
} from '../../../data/inbox/contactImport/imports.ts'
import { uploadImportFile } from '../../../data/inbox/contactImport/uploadImportFile.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { useT } from '../../../i18n/useT.ts'
import { ConsentStep } from './consent/ConsentStep.tsx'
import { ColumnMappingStep } from './mapping/ColumnMappingStep.tsx'
import { ImportResultPanel } from './result/ImportResultPanel.tsx'
import { WizardStep } from './WizardStep.tsx'

/** Brings a business's list of contacts along from the tool that it used before. */
export function ContactImportScreen() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const fields = customFieldTargets(useFieldDefs(wsId).items)
  const [local, setLocal] = useState<LocalImportCopy>()
  const [mapping, setMapping] = useState<string[]>([])
  const [whole, setWhole] = useState<WholeFileStatus>('columns')
  // Filled by the check in step 2. Step 3 takes its counts and sample rows from here.
  const [check, setCheck] = useState<ImportCheck>()
  // Hooks have to run in each render, so this one is called even before there is an import.
  const imp = useImportDoc(wsId, local?.importId ?? '')
  const { importId = '' } = local ?? {}

  async function onImportFileChosen(file: File) {
    // Reading comes first, because the import is registered with its number of rows.
    const read = await readImportFile(file)
    if ('problem' in read) return
    const { rows } = read
    const opened = await startContactImport({ wsId, fileName: file.name, size: file.size, rows: rows.total })
    // From here on there is an import id, both for the record and for the preview and submit calls
    // below.
    setLocal({ importId: opened.importId, name: file.name, rows, platform: rows.platform, locked: [] })
    // A first proposal, made from the headers, the workspace's own fields and the sample rows. The
    // matching step gets `setMapping` to change it.
    setMapping(autoMapColumns(rows.headers, fields, rows.samples))
    // Comes after the state is set, so that the rows and the proposed mapping are at hand while
    // the file is still on its way.
    await uploadImportFile({ path: opened.path, file, onProgress: () => {} })
  }

  return (
    <>
      <PageHeader help="import-contacts" title={t('import.title')} subtitle={t('import.subtitle')} />
      <WizardStep n={1} title={t('import.step.source')} active={!imp}>
        <input
          type="file"
          aria-label={t('import.file.choose')}
          onChange={({ target }) => target.files?.[0] && onImportFileChosen(target.files[0])}
        />
      </WizardStep>
      <WizardStep n={2} title={t('import.step.map')} active={imp?.status === 'upload'}>
        {local && (
          <ColumnMappingStep
            {...{ local, mapping, setMapping, whole, setWhole, fields }}
            onCheck={async () =>
              setCheck(await previewContactImport({ wsId, importId, mapping, wholeFile: whole }))
            }
            onError={console.error}
          />
        )}
      </WizardStep>
      <WizardStep n={3} title={t('import.step.consent')} active={Boolean(check)}>
        {check && (
          <ConsentStep
            wsId={wsId}
            source="csv"
            counts={check.counts}
            spotRows={check.spotCheck}
            isOwner={isOwner}
            onSubmit={async (basis) => void (await submitContactImport({ wsId, importId, ...basis }))}
            onError={console.error}
          />
        )}
      </WizardStep>
      <WizardStep n={4} title={t('import.step.run')} active={imp?.status === 'done'}>
        {imp && (
          <ImportResultPanel
            wsId={wsId}
            imp={imp}
            onAnother={() => setLocal(undefined)}
            onError={console.error}
          />
        )}
      </WizardStep>
    </>
  )
}
