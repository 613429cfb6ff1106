import {
  type FieldTarget,
  fieldOfTarget,
} from '../../../../../../shared/inbox/contactImport/importTargets.ts'

/**
 * Finds the first column whose contact field has been deleted. Returns a problem code like those of `checkMapping`:
 * `target:3` for the column with the index 3. Null if there is none, or while `fields` is loading.
 */
export function findDeletedField(
  mapping: readonly string[],
  fields: readonly FieldTarget[] | undefined,
): string | null {
  if (!fields) return null
  const known = new Set<string | undefined>([undefined, ...fields.map(({ key }) => key)])
  const column = mapping.findIndex((target) => !known.has(fieldOfTarget(target)))
  return column < 0 ? null : `target:${column}`
}
