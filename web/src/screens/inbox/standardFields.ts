import type { FieldDef } from '../../../../shared/inbox/fieldDef.ts'
import { createFieldDef } from '../../data/inbox/fieldDefs.ts'
import type { T } from '../../i18n/useT.ts'

/** What most businesses want to know of a person. */
const STANDARD_FIELDS = ['first_name', 'last_name', 'birthday', 'phone'] as const

/** The key of the field that a label means, whatever the language: filters and exports look for that one. */
export const standardFieldCalled = (t: T, label: string) =>
  STANDARD_FIELDS.find((key) => t(`contacts.field.${key}`).toLowerCase() === label.trim().toLowerCase())

export const missingStandardFields = (fieldDefs: readonly FieldDef[]) =>
  STANDARD_FIELDS.filter((key) => !fieldDefs.some(({ id }) => id === key))

export async function createStandardFields(
  wsId: string,
  keys: readonly (typeof STANDARD_FIELDS)[number][],
  uid: string,
  t: T,
): Promise<void> {
  const create = (key: (typeof keys)[number]) =>
    createFieldDef(wsId, { key, label: t(`contacts.field.${key}`), type: 'text' }, uid)
  // All at once: without a connection, each of them waits.
  await Promise.all(keys.map(create))
}
