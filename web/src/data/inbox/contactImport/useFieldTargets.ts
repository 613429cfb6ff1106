import { useMemo } from 'react'
import {
  customFieldTargets,
  type FieldTarget,
} from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { useFieldDefs } from '../fieldDefs.ts'

/** The workspace's contact fields that a column can go into. */
export function useFieldTargets(wsId: string): FieldTarget[] {
  const { items } = useFieldDefs(wsId)
  return useMemo(() => customFieldTargets(items), [items])
}
