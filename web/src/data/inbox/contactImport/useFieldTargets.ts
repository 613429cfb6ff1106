import { useMemo } from 'react'
import {
  customFieldTargets,
  type FieldTarget,
} from '../../../../../shared/inbox/contactImport/importTargets.ts'
import { useFieldDefs } from '../fieldDefs.ts'

/** The workspace's contact fields that a column can go into; undefined until they are known. */
export function useFieldTargets(wsId: string): FieldTarget[] | undefined {
  const { items, isKnown } = useFieldDefs(wsId)
  return useMemo(() => (isKnown ? customFieldTargets(items) : undefined), [items, isKnown])
}
