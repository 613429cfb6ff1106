import { documentNormalizer, idOf, oneOf, plainTextOf } from '../stored.ts'

/** The key of a custom contact field, wherever one is named: in contacts, merge tags and auto-replies. */
export const FIELD_KEY_PATTERN = /^[a-z0-9_]{1,30}$/

/** Whether a field can have the key: a record can hold it, and the database take it for an id. */
export const isFieldKey = (key: string): boolean =>
  FIELD_KEY_PATTERN.test(key) && !(key in {}) && idOf(key) !== undefined

/** The nearest key to what somebody types. It may still lack a letter or digit, and then names nothing. */
export const fieldKeyFrom = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .replace(/[^a-z0-9_]/g, '_')
    .slice(0, 30)

export const FIELD_LABEL_LENGTH = 40

export const FIELD_TYPES = ['text', 'number', 'date', 'datetime', 'boolean', 'list'] as const

export type FieldType = (typeof FIELD_TYPES)[number]

/** What a workspace notes of its contacts. The id is the field's key. */
export interface FieldDef {
  id: string
  label: string
  type: FieldType
}

export const fieldTypeOf = (value: unknown): FieldType => oneOf(value, FIELD_TYPES) ?? 'text'

export const normalizeFieldDef = (stored: unknown, id: string): FieldDef => {
  const definition = readFieldDef(stored, id)
  // Whoever made it: birthdays are texts, since many are known without their year.
  const type = id === 'birthday' ? 'text' : definition.type
  return { ...definition, type, label: definition.label || id }
}

const readFieldDef = documentNormalizer<FieldDef>({ label: plainTextOf, type: fieldTypeOf })
