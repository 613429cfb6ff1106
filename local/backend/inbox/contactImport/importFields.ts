/*
 * Works out which new contact fields the columns of an import need, and builds the writes that
 * define them. `resolveColumnFields` compares headers and mapping with the definitions that the
 * workspace already has. `buildFieldWrites` takes fields of that shape, finds a label for each and
 * leaves out keys that are already defined.
 */
import type { ImportSourceName } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { type ImportField, newFieldTargets } from '../../../../shared/inbox/contactImport/importTargets.ts'
import {
  findToolColumnKey,
  TOOL_COLUMN_TEXTS,
} from '../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { FIELD_LABEL_LENGTH, normalizeFieldDef } from '../../../../shared/inbox/fieldDef.ts'
import type { Locale } from '../../../../shared/locales.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { truncate } from '../../../../shared/truncate.ts'
import { type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { workspaceLocaleOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'

export interface ColumnField extends ImportField {
  column: number
}

const MAX_FIELDS = 1000

export function resolveColumnFields(
  records: Records,
  workspace: string,
  headers: readonly string[],
  mapping: readonly string[],
): ColumnField[] {
  const definitionsPath = collectionPath(workspace, 'fieldDefs')
  const read = (id: string, name: string) => records.field(`${definitionsPath}/${id}`, name)
  // Compares with at most 1000 definitions, the last ones in the order that `ids` returns.
  const definitions = records
    .ids(definitionsPath)
    .slice(-MAX_FIELDS)
    .map((id) => normalizeFieldDef({ label: read(id, 'label'), type: read(id, 'type') }, id))
  return Array.from(newFieldTargets(headers, mapping, definitions), ([column, field]) => ({
    column,
    ...field,
  }))
}

interface Columns {
  headers: readonly string[]
  source?: ImportSourceName
}

export function buildFieldWrites(
  { records, clock }: RecordServices,
  workspace: string,
  columns: Columns,
  fields: readonly ColumnField[],
  createdBy: string,
): Write[] {
  const createdAt = new Date(clock.now())
  const language = workspaceLocaleOf(records, workspace)
  return fields.flatMap(({ column, key, type }) => {
    const path = recordPath(workspace, 'fieldDefs', key)
    // An existing definition stays as it is, so running this again neither renames the field nor
    // resets its type and creation time.
    if (records.get(path)) return []
    return setRecord(path, { label: labelOf(columns, column, language), type, createdBy, createdAt })
  })
}

const UNNAMED_COLUMN = {
  en: 'Column',
  sv: 'Kolumn',
  de: 'Spalte',
  fr: 'Colonne',
  es: 'Columna',
  pt: 'Coluna',
}

function labelOf({ headers, source }: Columns, column: number, language: Locale): string {
  const header = headers[column] ?? ''
  // With the source `csv`, the header itself becomes the label, even if it equals a known tool
  // column. With another source, or none, a known column gets its text in the workspace's
  // language.
  const key = source !== 'csv' && findToolColumnKey(header)
  if (key) return TOOL_COLUMN_TEXTS[language][key]
  // An empty header falls back to the position, counted from 1: column 2 becomes `Column 3` in
  // English.
  return truncate(header, FIELD_LABEL_LENGTH) || `${UNNAMED_COLUMN[language]} ${column + 1}`
}
