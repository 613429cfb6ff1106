import {
  customFieldTargets,
  type ImportField,
  newFieldTargets,
} from '../../../../shared/inbox/contactImport/importTargets.ts'
import { normalizeFieldDef } from '../../../../shared/inbox/fieldDef.ts'
import type { Records } from '../../../documents/records.ts'

/** A contact field that a column fills. */
export interface ColumnField extends ImportField {
  column: number
}

/** The contact fields that the columns fill, as they are now. A new one that exists already stays what it is. */
export function columnFields(
  records: Records,
  workspace: string,
  headers: readonly string[],
  mapping: readonly string[],
): ColumnField[] {
  const existing = customFieldTargets(
    records.list(`${workspace}/fieldDefs`).map((stored) => normalizeFieldDef(stored, stored.id)),
  )
  return Array.from(newFieldTargets(headers, mapping, existing), ([column, { key, type }]) => ({
    column,
    key,
    type: existing.find((field) => field.key === key)?.type ?? type,
  }))
}
