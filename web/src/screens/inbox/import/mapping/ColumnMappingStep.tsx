/*
 * Renders the button that starts the check of the column mapping.
 */
import type { WholeFileStatus } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { FieldTarget } from '../../../../../../shared/inbox/contactImport/importTargets.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import type { LocalImportCopy } from '../../../../data/inbox/contactImport/importRows.ts'
import { useT } from '../../../../i18n/useT.ts'

/**
 * Mapping and whole-file status belong to the parent, which gets changes through the setters and
 * sends both along with the check.
 */
export interface ColumnMappingStepProps {
  local: LocalImportCopy
  mapping: readonly string[]
  setMapping: (mapping: string[]) => void
  whole: WholeFileStatus
  setWhole: (whole: WholeFileStatus) => void
  /** The workspace's contact fields that a column can go into. */
  fields: readonly FieldTarget[]
  onCheck: () => Promise<void>
  onError: (error: unknown) => void
}

/** Which column holds what. */
export function ColumnMappingStep({ onCheck, onError }: ColumnMappingStepProps) {
  const { t } = useT()
  // The button gets the handlers as they are, so the check's promise and its errors are not
  // handled here.
  return (
    <BusyButton onClick={onCheck} onError={onError}>
      {t('import.map.check')}
    </BusyButton>
  )
}
