import { toPlainLowerCase } from '../../buildSlug.ts'
import { truncate } from '../../truncate.ts'
import { toText } from '../emailAddress.ts'
import { FIELD_KEY_PATTERN, FIELD_LABEL_LENGTH, type FieldDef, isFieldKey } from '../fieldDef.ts'
import { STANDARD_FIELDS } from '../standardFields.ts'
import { headerKey } from './headerKey.ts'

export const IMPORT_TARGETS = [
  'email',
  'first_name',
  'last_name',
  'name',
  'tags',
  'birthday',
  'phone',
  'status',
  // A "yes", a date or another mark means that the person gets no e-mails. "No" and empty cells are ignored.
  'blocklist',
  // When the person confirmed that they want e-mails.
  'optin_at',
  'signup_at',
  'optin_ip',
  'signup_ip',
  'ignore',
] as const

export type NamedTarget = (typeof IMPORT_TARGETS)[number]

/** `field:city` fills the contact field `city`. `new` finds or creates a field with the column's name. */
export type ImportTarget = NamedTarget | 'new' | `field:${string}`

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

export const BUILTIN_FIELD_KEYS: readonly string[] = STANDARD_FIELDS

const RESERVED_KEYS: readonly string[] = ['email', ...BUILTIN_FIELD_KEYS]

const FIELD_PREFIX = 'field:'

export const fieldOfTarget = (target: string): string | undefined =>
  target.startsWith(FIELD_PREFIX) ? target.slice(FIELD_PREFIX.length) : undefined

export function isValidTarget(target: unknown): target is ImportTarget {
  if (typeof target !== 'string') return false
  const isNamed = (IMPORT_TARGETS as readonly string[]).includes(target) || target === 'new'
  return isNamed || FIELD_KEY_PATTERN.test(fieldOfTarget(target) ?? '')
}

export interface ImportField {
  key: string
  type: 'text' | 'number' | 'date' | 'boolean'
}

export interface FieldTarget extends ImportField {
  label: string
}

const IMPORTABLE_TYPES: readonly string[] = [
  'text',
  'number',
  'date',
  'boolean',
] satisfies ImportField['type'][]

export const customFieldTargets = (definitions: readonly FieldDef[]): FieldTarget[] =>
  definitions.flatMap(({ id: key, label, type }) =>
    IMPORTABLE_TYPES.includes(type) && !RESERVED_KEYS.includes(key)
      ? [{ key, label: label || key, type: type as ImportField['type'] }]
      : [],
  )

/**
 * The custom contact field that each column fills, by column index. A column with the target `new` fills the existing
 * field of the same name. If there is none, or another column fills it, the column gets a new field.
 */
export function newFieldTargets(
  headers: readonly string[],
  mapping: readonly string[],
  definitions: readonly FieldDef[],
): Map<number, ImportField> {
  const existing = customFieldTargets(definitions).map((field) => ({
    ...field,
    names: [field.key, truncate(field.label, FIELD_LABEL_LENGTH)].map(normalizeName),
  }))
  const filled = new Set(mapping.map(fieldOfTarget))
  const taken = new Set([...RESERVED_KEYS, ...definitions.map(({ id }) => id)])

  function findOrCreateField(header: string, position: number): ImportField {
    const key = fieldKeyFromLabel(header) ?? `column_${position}`
    const name = normalizeName(truncate(header, FIELD_LABEL_LENGTH)) || normalizeName(key)
    const known = existing.find((field) => !filled.has(field.key) && field.names.includes(name))
    return known ?? { key: findFreeKey(key, taken), type: 'text' }
  }

  const fields = new Map<number, ImportField>()
  mapping.forEach((target, column) => {
    const field =
      target === 'new'
        ? findOrCreateField(headers[column] ?? '', column + 1)
        : existing.find(({ key }) => key === fieldOfTarget(target))
    if (!field) return
    fields.set(column, { key: field.key, type: field.type })
    filled.add(field.key)
    taken.add(field.key)
  })
  return fields
}

/** `headerKey` returns an empty text for non-Latin letters. */
const normalizeName = (text: string) => headerKey(text) || text.trim().toLowerCase()

function findFreeKey(key: string, taken: ReadonlySet<string>): string {
  let free = key
  for (let count = 2; taken.has(free); count++) {
    const ending = `_${count}`
    free = `${key.slice(0, KEY_LENGTH - ending.length)}${ending}`
  }
  return free
}

const KEY_LENGTH = 30

function fieldKeyFromLabel(label: unknown): string | null {
  const key = toPlainLowerCase(toText(label))
    .replace(/[^a-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')
    .slice(0, KEY_LENGTH)
  return isFieldKey(key) ? key : null
}
