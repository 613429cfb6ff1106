import { createDocumentNormalizer, parseId, parseOption, parseTextOrEmpty } from '../stored.ts'

export const FIELD_KEY_PATTERN = /^[a-z0-9_]{1,30}$/

/** Also rejects names that every object has, such as `constructor`, and ids that the database refuses. */
export const isFieldKey = (key: string): boolean =>
  FIELD_KEY_PATTERN.test(key) && !(key in {}) && parseId(key) !== undefined

/** Converts a label to a key: "Hair-type 2" becomes `hair_type_2`. The result may have no letter or digit. */
export const normalizeFieldKey = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .replace(/[^a-z0-9_]/g, '_')
    .slice(0, 30)

export const FIELD_LABEL_LENGTH = 40

export const FIELD_TYPES = ['text', 'number', 'date', 'datetime', 'boolean', 'list'] as const

export type FieldType = (typeof FIELD_TYPES)[number]

/** A contact field of a workspace. The `id` is the key that merge tags use. */
export interface FieldDef {
  id: string
  label: string
  type: FieldType
}

export const fieldTypeOf = (value: unknown): FieldType => parseOption(value, FIELD_TYPES) ?? 'text'

export const normalizeFieldDef = (stored: unknown, id: string): FieldDef => {
  const definition = normalizeStoredDef(stored, id)
  // Birthdays are always texts, since many lack the year.
  const type = id === 'birthday' ? 'text' : definition.type
  return { ...definition, type, label: definition.label || id }
}

const normalizeStoredDef = createDocumentNormalizer<FieldDef>({ label: parseTextOrEmpty, type: fieldTypeOf })
