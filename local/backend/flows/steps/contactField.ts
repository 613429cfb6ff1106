/*
 * Writes a value into a field of the contact, after converting it to the type that the workspace
 * defines for that field. `storeField` ignores keys that are not valid field keys, and commits a
 * change to that one field.
 */
import { tz } from '@date-fns/tz'
import { parseISO } from 'date-fns'
import type { FieldValue } from '../../../../shared/inbox/conversation.ts'
import { type FieldType, isFieldKey } from '../../../../shared/inbox/fieldDef.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { patchRecord } from '../../../documents/records.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { normalizeFieldValue } from '../../inbox/normalizeFieldValue.ts'
import type { RunContext } from '../runContext.ts'

/**
 * Undefined if the workspace has no definition for the key. `convertToType` then leaves the value
 * as it is.
 */
export const typeOfField = ({ services, workspace }: RunContext, key: string): FieldType | undefined =>
  services.records.readIn(workspace, 'fieldDefs', key)?.type

/** A `value` of null clears the field. */
export function storeField(context: RunContext, key: string, value: FieldValue | null): void {
  if (!isFieldKey(key)) return
  const stored = value === null ? null : convertToType(context, typeOfField(context, key), value)
  const change = { path: ['fields', key], value: normalizeFieldValue(key, stored) }
  context.services.records.commit([patchRecord(context.conversationPath, [change])])
}

const MAX_ENTRIES = 100

function convertToType(
  { services, workspace }: RunContext,
  type: FieldType | undefined,
  value: FieldValue,
): FieldValue | null {
  switch (type) {
    case 'list':
      // "a,b" becomes two entries. Entries beyond `MAX_ENTRIES` are dropped.
      return String(value).split(',', MAX_ENTRIES)
    case 'datetime':
      // A value without a time zone means the local time of the business.
      return (
        parseDate(
          parseISO(String(value), { in: tz(timeZoneOf(services.records, workspace)) }),
        )?.toISOString() ?? null
      )
    default:
      return value
  }
}
