/*
 * Builds the writes that define a workspace's standard contact fields, limited to those that the
 * column mapping fills and that have no definition yet. It only reads records and returns the
 * writes, so the caller has to apply them.
 */
import { STANDARD_FIELD_TEXTS, STANDARD_FIELDS } from '../../../../shared/inbox/standardFields.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { workspaceLocaleOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'

/**
 * Defines the standard fields that an import fills, such as `phone`. Without a definition, the contact form would not
 * show them.
 */
export function buildStandardFieldWrites(
  { records, clock }: RecordServices,
  workspace: string,
  mapping: readonly string[],
  createdBy: string,
): Write[] {
  const createdAt = new Date(clock.now())
  const language = workspaceLocaleOf(records, workspace)
  // One `name` column fills two fields: `['email', 'name']` becomes `['email', 'first_name',
  // 'last_name']`.
  const filledKeys = mapping.flatMap((target) => (target === 'name' ? ['first_name', 'last_name'] : target))
  return STANDARD_FIELDS.flatMap((key) => {
    const path = recordPath(workspace, 'fieldDefs', key)
    // An existing definition is left alone, so a repeated import doesn't reset its label or
    // creator.
    if (!filledKeys.includes(key) || records.get(path)) return []
    const label = STANDARD_FIELD_TEXTS[language][`contacts.field.${key}`]
    return setRecord(path, { label, type: 'text', createdBy, createdAt })
  })
}
