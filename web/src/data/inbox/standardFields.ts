import { type FieldDef, normalizeFieldKey } from '../../../../shared/inbox/fieldDef.ts'
import { STANDARD_FIELDS } from '../../../../shared/inbox/standardFields.ts'
import type { T } from '../../i18n/useT.ts'
import { createFieldDef } from './fieldDefs.ts'

/**
 * "Förnamn" becomes `first_name`, because it is the translated label of that standard field. Other labels become a key
 * of their own: "Min favorit" becomes `min_favorit`.
 */
export const buildFieldKey = (t: T, label: string): string =>
  STANDARD_FIELDS.find((key) => t(`contacts.field.${key}`).toLowerCase() === label.trim().toLowerCase()) ??
  normalizeFieldKey(label.trim())

export const findMissingStandardFields = (fieldDefs: readonly FieldDef[]) =>
  STANDARD_FIELDS.filter((key) => !fieldDefs.some(({ id }) => id === key))

export async function createStandardFields(
  wsId: string,
  keys: readonly (typeof STANDARD_FIELDS)[number][],
  uid: string,
  t: T,
): Promise<void> {
  const create = (key: (typeof keys)[number]) =>
    createFieldDef(wsId, { key, label: t(`contacts.field.${key}`), type: 'text' }, uid)
  await Promise.all(keys.map(create))
}
