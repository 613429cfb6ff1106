import { useMemo } from 'react'
import {
  customFieldTargets,
  type FieldTarget,
} from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { useFieldDefs } from '../fieldDefs.ts'

/** The workspace's contact fields that a column can go into; undefined until they are known. */
export function useFieldTargets(wsId: string): FieldTarget[] | undefined {
  const { items, loading, error } = useFieldDefs(wsId)
  const areKnown = !loading && !error
  return useMemo(() => (areKnown ? customFieldTargets(items) : undefined), [items, areKnown])
}
