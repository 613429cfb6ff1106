/*
 * Shows the import's status on a button that leads on to another import.
 */
import type { ContactImport } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type { LocalImportCopy } from '../../../../data/inbox/contactImport/importRows.ts'
import { useT } from '../../../../i18n/useT.ts'

export interface ImportResultPanelProps {
  wsId: string
  imp: ContactImport
  /** Missing once the page has been loaded anew. */
  local?: LocalImportCopy
  /**
   * Letting go of the current import is up to the parent: the panel only reports the click and
   * changes nothing itself.
   */
  onAnother: () => void
  onError: (error: unknown) => void
}

/** What became of an import. */
export function ImportResultPanel({ imp, onAnother }: ImportResultPanelProps) {
  const { t } = useT()
  return (
    <button type="button" className="bm-btn bm-btn-secondary" onClick={onAnother}>
      {t('import.result.another')} {imp.status}
    </button>
  )
}
