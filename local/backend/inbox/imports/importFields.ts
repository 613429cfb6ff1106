import { startOf } from '../../../../shared/cutText.ts'
import { type ImportField, newFieldTargets } from '../../../../shared/inbox/contactImport/importTargets.ts'
import { FIELD_LABEL_LENGTH, normalizeFieldDef } from '../../../../shared/inbox/fieldDef.ts'
import { type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'

/** A contact field that a column fills. */
export interface ColumnField extends ImportField {
  column: number
}

/** The contact fields that the columns fill, as the workspace's are now. */
export function columnFields(
  records: Records,
  workspace: string,
  headers: readonly string[],
  mapping: readonly string[],
): ColumnField[] {
  const definitions = records
    .list(`${workspace}/fieldDefs`)
    .map((stored) => normalizeFieldDef(stored, stored.id))
  return Array.from(newFieldTargets(headers, mapping, definitions), ([column, field]) => ({
    column,
    ...field,
  }))
}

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
    if (records.get(path)) return []
    const label = startOf(headers[column] ?? '', FIELD_LABEL_LENGTH) || key
    return setRecord(path, { label, type, createdBy, createdAt })
  })
}
