import { writtenOut } from '../emailAddress.ts'
import { FIELD_KEY_PATTERN, type FieldDef, isFieldKey } from '../fieldDef.ts'

/** Where a column can go. */
export const IMPORT_TARGETS = [
  'email',
  'first_name',
  'last_name',
  'name',
  'tags',
  'birthday',
  'phone',
  'status',
  'blocklist',
  'optin_at',
  'signup_at',
  'optin_ip',
  'signup_ip',
  'ignore',
] as const

export type NamedTarget = (typeof IMPORT_TARGETS)[number]

/** `new` makes a contact field of the column. */
export type ImportTarget = NamedTarget | 'new' | `field:${string}`

/** What only one column can say. */
export const SINGLE_TARGETS = [
  'email',
  'first_name',
  'last_name',
  'name',
  'birthday',
  'phone',
  'optin_at',
  'signup_at',
  'optin_ip',
  'signup_ip',
] as const satisfies NamedTarget[]

/** Contact fields that have a target of their own. */
export const BUILTIN_FIELD_KEYS: readonly string[] = ['first_name', 'last_name', 'phone', 'birthday']

const FIELD_PREFIX = 'field:'

/** The key of the contact field that a target names. */
export const fieldOfTarget = (target: string): string | undefined =>
  target.startsWith(FIELD_PREFIX) ? target.slice(FIELD_PREFIX.length) : undefined

export function isValidTarget(target: unknown): target is ImportTarget {
  if (typeof target !== 'string') return false
  const isNamed = (IMPORT_TARGETS as readonly string[]).includes(target) || target === 'new'
  return isNamed || FIELD_KEY_PATTERN.test(fieldOfTarget(target) ?? '')
}

/** What a column becomes in the contacts' fields. */
export interface ImportField {
  key: string
  type: 'text' | 'number' | 'date' | 'boolean'
}

/** A contact field that a column can go into. */
export interface FieldTarget extends ImportField {
  label: string
}

const OFFERED_TYPES: readonly string[] = ['text', 'number', 'date', 'boolean'] satisfies ImportField['type'][]

/** The contact fields that take what a file can hold. */
export const customFieldTargets = (definitions: readonly FieldDef[]): FieldTarget[] =>
  definitions.flatMap(({ id: key, label, type }) =>
    OFFERED_TYPES.includes(type) && key !== 'email' && !BUILTIN_FIELD_KEYS.includes(key)
      ? [{ key, label: label || key, type: type as ImportField['type'] }]
      : [],
  )

/** The contact field that each column fills, by the column's position. */
export function newFieldTargets(
  headers: readonly string[],
  mapping: readonly string[],
  fieldTargets: readonly FieldTarget[],
): Map<number, ImportField> {
  const fields = new Map<number, ImportField>()
  mapping.forEach((target, column) => {
    if (target === 'new') {
      fields.set(column, { key: fieldKeyFromLabel(headers[column]) ?? `column_${column + 1}`, type: 'text' })
      return
    }
    const field = fieldTargets.find(({ key }) => key === fieldOfTarget(target))
    if (field) fields.set(column, { key: field.key, type: field.type })
  })
  return fields
}

/** The key of a new contact field that is called like a column; null when nothing of the name can be one. */
export function fieldKeyFromLabel(label: unknown): string | null {
  const key = writtenOut(label)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')
    .slice(0, 30)
  return isFieldKey(key) ? key : null
}
