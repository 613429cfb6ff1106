import { startOf } from '../../../../shared/cutText.ts'
import {
  BUILTIN_FIELD_KEYS,
  customFieldTargets,
  type ImportField,
  newFieldTargets,
} from '../../../../shared/inbox/contactImport/importTargets.ts'
import { normalizeFieldDef } from '../../../../shared/inbox/fieldDef.ts'
import { type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'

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

const LABEL_LENGTH = 40

/** Defines the fields that the workspace does not have yet, called like their columns. */
export function newFieldWrites(
  { records, clock }: RecordServices,
  workspace: string,
  headers: readonly string[],
  fields: readonly ColumnField[],
  createdBy: string,
): Write[] {
  const createdAt = new Date(clock.now())
  return fields.flatMap(({ column, key, type }) => {
    const path = `${workspace}/fieldDefs/${key}`
    if (BUILTIN_FIELD_KEYS.includes(key) || records.get(path)) return []
    const label = startOf(headers[column] ?? '', LABEL_LENGTH) || key
    return setRecord(path, { label, type, createdBy, createdAt })
  })
}
