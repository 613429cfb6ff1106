import { useMemo } from 'react'
import {
  customFieldTargets,
  type FieldTarget,
} from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { useFieldDefs } from '../fieldDefs.ts'

/** The workspace's custom contact fields that a column of an import can fill. Undefined until they have loaded. */
export function useImportableFields(wsId: string): FieldTarget[] | undefined {
  const { items, loading, error } = useFieldDefs(wsId)
  const isUnknown = loading || error !== null
  return useMemo(() => (isUnknown ? undefined : customFieldTargets(items)), [items, isUnknown])
}
