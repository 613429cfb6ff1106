import { canonicalJson } from '../../../../shared/merging.ts'
import type { T } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'

/**
 * The stored values that a save would overwrite although the member hasn't seen them. `before` has the values that the
 * member has seen. `known` has values that the member has tried to save before, or has agreed to replace.
 */
export function findRemoteChanges<Fields extends object>(
  stored: Fields,
  before: Partial<Fields>,
  changes: Partial<Fields>,
  known: Partial<Fields>[] = [],
): Partial<Fields> {
  const isKnown = (name: keyof Fields) =>
    [before, changes, ...known.filter((one) => name in one)].some((one) =>
      isSameContent(stored[name], one[name]),
    )
  return pickFields(stored, (name) => name in changes && !isKnown(name))
}

export const pickFields = <Fields extends object>(
  fields: Partial<Fields>,
  isPicked: (name: keyof Fields) => boolean,
): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(fields).filter(([name]) => isPicked(name as keyof Fields)),
  ) as Partial<Fields>

/** Saving may trim texts and collapse spaces, so differences in spaces don't count. */
const normalizeText = (value: unknown) =>
  canonicalJson(value ?? '')
    .replace(/ +/g, ' ')
    .replace(/(?<=") | (?=")/g, '')

export const isSameContent = (stored: unknown, written: unknown): boolean =>
  normalizeText(stored) === normalizeText(written)

/** `remoteValues` are the values that would be lost. */
export function askOverwrite(t: T, remoteValues: string[]): Promise<boolean> {
  const items = remoteValues.filter(Boolean)
  return askConfirm({
    message: t('editing.overwrite'),
    items: items.length > 0 ? items : [t('common.none')],
    confirmLabel: t('editing.replace'),
  })
}
